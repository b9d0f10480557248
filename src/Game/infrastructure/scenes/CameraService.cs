using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>Marks the camera of a scene.</summary>
public sealed class CameraController : Component
{
    public Camera GetCamera() => Object.Get<Camera>() ?? throw new InvalidOperationException($"\"{Object.Name}\" has no camera.");
}

/// <summary>The view that hides the game while it loads.</summary>
public interface ISplashView
{
    void Show();

    void RequestHiding();
}

/// <summary>Knows the camera of each scene and switches between them.</summary>
public sealed class CameraService : IService
{
    public Camera? ApplicationContextCamera { get; set; }

    public Camera? HomeContextCamera { get; set; }

    public Camera? GamePlayContextCamera { get; set; }

    public PerspectiveCameraDistanceController? GamePlayContextPerspectiveCameraDistanceController { get; set; }

    public Camera? EditorContextCamera { get; set; }

    public Camera? CurrentCamera { get; private set; }

    private static ISplashView? SplashView => ContextsContainer.CurrentContext?.Container.GetInstance<ISplashView>();

    public void Initialize()
    {
    }

    public void Dispose()
    {
    }

    /// <summary>Leaves input as it is.</summary>
    public void ShowApplicationCameraAndShowLoadingView()
    {
        Switch(ApplicationContextCamera);
        SplashView?.Show();
    }

    public void ShowHomeCameraAndEnableInput() => ShowAndEnableInput(HomeContextCamera);

    public void ShowGameplayCameraAndEnableInput() => ShowAndEnableInput(GamePlayContextCamera);

    public void ShowEditorCameraAndEnableInput() => ShowAndEnableInput(EditorContextCamera);

    public bool IsCurrentCameraPerspective() => CurrentCamera is { IsOrthographic: false };

    /// <summary>Puts the distance of the interface into z, where a perspective camera needs one.</summary>
    public Vector3 SetUIZDepthForPerspectiveCamera(Vector3 screenPosition) =>
        IsCurrentCameraPerspective() && GamePlayContextPerspectiveCameraDistanceController is { } controller
            ? screenPosition with { Z = controller.GetZDepthForUI() }
            : screenPosition;

    public float GetWidth() => GamePlayContextCamera is { } camera ? camera.OrthographicSize * camera.Aspect : 0;

    public Camera? GetGameplayContextCamera() => GamePlayContextCamera;

    private void ShowAndEnableInput(Camera? camera)
    {
        Switch(camera);
        SplashView?.RequestHiding();
        SignalBus.Get<EnableInputSignal>().Invoke();
    }

    private void Switch(Camera? shown)
    {
        foreach (var camera in (ReadOnlySpan<Camera?>)[ApplicationContextCamera, HomeContextCamera, GamePlayContextCamera, EditorContextCamera])
            if (camera is not null)
                camera.IsEnabled = camera == shown;
        CurrentCamera = shown;
    }
}
