namespace Modules.Contexts.Application.Player;

/// <summary>What all may know of the level that is being played.</summary>
public interface ILevelInPlay
{
    /// <summary>Neither won, lost nor quit.</summary>
    bool IsUndecided { get; }
}
