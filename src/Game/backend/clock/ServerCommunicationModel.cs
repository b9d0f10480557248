namespace Modules.Contexts.Application.Backend;

public sealed class ServerCommunicationModel
{
    /// <summary>Between two questions of the features that ask for news all the time.</summary>
    public int CommunicationIntervalInSeconds { get; set; } = 60;
}
