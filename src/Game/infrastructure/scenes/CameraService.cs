using System.Numerics;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>Stands beside the camera of a scene.</summary>
public sealed class CameraController : Component
{
    public Camera GetCamera() => Object.Get<Camera>() ?? throw new InvalidOperationException($"\"{Object.Name}\" has no camera.");
}

/// <summary>Knows how far a perspective camera is from the plane on which its interface stands.</summary>
public interface IUIDepth
{
    float GetZDepthForUI();
}

/// <summary>Covers the screen while no camera has anything to show.</summary>
public interface ILoadingView
{
    void Show();

    void RequestHiding();
}

/// <summary>Knows each scene's camera and shows one of them at a time.</summary>
public sealed class CameraService : IService
{
    public Camera? ApplicationContextCamera { get; set; }

    public Camera? HomeContextCamera { get; set; }

    public Camera? GamePlayContextCamera { get; set; }

    public IUIDepth? GamePlayContextPerspectiveCameraDistanceController { get; set; }

    public Camera? EditorContextCamera { get; set; }

    public Camera? CurrentCamera { get; private set; }

    public void ShowApplicationCameraAndShowLoadingView()
    {
        Show(ApplicationContextCamera);
        ContextsContainer.Get<ILoadingView>().Show();
    }

    public void ShowHomeCameraAndEnableInput() => ShowAndEnableInput(HomeContextCamera);

    public void ShowGameplayCameraAndEnableInput() => ShowAndEnableInput(GamePlayContextCamera);

    public void ShowEditorCameraAndEnableInput() => ShowAndEnableInput(EditorContextCamera);

    public bool IsCurrentCameraPerspective() => CurrentCamera is { IsOrthographic: false };

    /// <summary>Puts a place on the screen at the depth of the interface, ready to be turned into a place in the world.</summary>
    public Vector3 SetUIZDepthForPerspectiveCamera(Vector3 screenPosition) =>
        IsCurrentCameraPerspective() && GamePlayContextPerspectiveCameraDistanceController is { } plane
            ? screenPosition with { Z = plane.GetZDepthForUI() }
            : screenPosition;

    /// <summary>What a point of the screen meets on the plane of the interface.</summary>
    public Vector3 InterfacePoint(Vector2 screenPosition) =>
        CurrentCamera!.ScreenToWorld(screenPosition, SetUIZDepthForPerspectiveCamera(new Vector3(screenPosition, 0)).Z);

    /// <summary>Half the width that the gameplay camera sees.</summary>
    public float GetWidth() => GamePlayContextCamera is { } camera ? camera.OrthographicSize * camera.Aspect : 0;

    public Camera? GetGameplayContextCamera() => GamePlayContextCamera;

    private void ShowAndEnableInput(Camera? camera)
    {
        Show(camera);
        ContextsContainer.Get<ILoadingView>().RequestHiding();
        SignalBus.Get<EnableInputSignal>().Invoke();
        World.Current.Backstage.IsHurrying = false;
    }

    private void Show(Camera? camera)
    {
        ReadOnlySpan<Camera?> all = [ApplicationContextCamera, HomeContextCamera, GamePlayContextCamera, EditorContextCamera];
        foreach (var other in all)
            other?.IsEnabled = other == camera;
        CurrentCamera = camera;
    }
}
