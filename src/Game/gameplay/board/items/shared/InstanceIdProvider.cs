using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>Numbers all that is made for the board; numbers keep growing until the play scene is left.</summary>
public sealed class InstanceIdProvider : IService
{
    private int _next;

    public int GetNextInstanceId() => _next++;

    public void Initialize() => _next = 0;

    public void Dispose() => _next = 0;
}
