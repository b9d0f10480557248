using Engine.Scenes;

namespace Engine.Tests.Scenes;

/// <summary>Writes down which of its hooks ran, and may do something in one of them.</summary>
internal class Recorder(string name, List<string> log) : Component, IFrameHook, ILateFrameHook
{
    public Action? WhenCreated { get; init; }

    public Action? WhenDisabled { get; init; }

    public void OnFrame(float seconds) => log.Add($"{name} frame");

    public void OnLateFrame(float seconds) => log.Add($"{name} late");

    protected override void OnCreated()
    {
        log.Add($"{name} created");
        WhenCreated?.Invoke();
    }

    protected override void OnEnabled() => log.Add($"{name} enabled");

    protected override void OnStarted() => log.Add($"{name} started");

    protected override void OnDisabled()
    {
        log.Add($"{name} disabled");
        WhenDisabled?.Invoke();
    }

    protected override void OnDestroyed() => log.Add($"{name} destroyed");
}

internal sealed class InstallerRecorder(string name, List<string> log) : Recorder(name, log), ISceneInstaller;
