namespace Modules.Infrastructure;

public interface IFrameUpdate
{
    void FrameUpdate(float elapsedSeconds);
}

/// <summary>Called once a second, the last registered first.</summary>
public interface ISecondUpdate
{
    void SecondUpdate();
}

/// <summary>Called at the period given with <see cref="CustomUpdater.AddIntervalUpdate"/>.</summary>
public interface IIntervalUpdate
{
    void IntervalUpdate();
}

/// <summary>Called at the end of every frame.</summary>
public interface ILateUpdate
{
    void LateFrameUpdate();
}

/// <summary>Asks the backend for news each time the frame loop says so.</summary>
public interface IBackendTick
{
    void CommunicateWithBackend();
}
