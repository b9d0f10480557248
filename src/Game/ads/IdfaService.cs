namespace Modules.Contexts.Application.Ads;

/// <summary>The advertising id of the machine. A desktop has none, so everybody has the same empty one.</summary>
public sealed class IdfaService
{
    public string GetIdfa() => Guid.Empty.ToString();

    public bool IsIdfaCached() => false;

    public Task RequestATTAndCacheIdfa() => Task.CompletedTask;
}
