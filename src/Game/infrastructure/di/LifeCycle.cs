namespace Modules.Infrastructure;

/// <summary>Set-up of a service, after all services of its container exist and know each other.</summary>
public interface IInitializable
{
    void Initialize();
}

/// <summary>Set-up that waits for something. All services of a container wait side by side.</summary>
public interface IAsyncInitializable
{
    Task InitializeAsync();
}

/// <summary>Set-up that needs the saved models, after cloud data was merged into them.</summary>
public interface IDataInitializable
{
    void InitializeData();
}

/// <summary>Runs on the very first launch after an installation only.</summary>
public interface IInitializeForNewDownload
{
    void InitializeForNewDownload();
}

/// <summary>Begins and ends with its container. Most services need only one of the two.</summary>
public interface IService : IInitializable, IDisposable
{
    void IInitializable.Initialize()
    {
    }

    void IDisposable.Dispose()
    {
    }
}

/// <summary>A service that is disposed and initialised again when the player restarts the game.</summary>
public interface IRestartableService : IService;

/// <summary>A scene component that fetches its dependencies itself once its scene's container has started.</summary>
public interface IInjectable
{
    void Resolve(Container container);
}

public interface IInstaller
{
    void Install();
}

public interface IAsyncInstaller
{
    Task InstallAsync();
}
