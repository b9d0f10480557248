namespace Modules.Infrastructure;

/// <summary>Set-up that its owner awaits; no container runs it.</summary>
public interface IInitializeAsync
{
    Task Initialize();
}
