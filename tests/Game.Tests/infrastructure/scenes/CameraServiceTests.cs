using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Loading;
using Modules.Infrastructure;

namespace Game.Tests.Infrastructure;

public sealed class CameraServiceTests : GameTest
{
    private readonly CameraService _cameras = new();
    private readonly GameObject _loading = new GameObject("Loading").With(new SplashView { Text = new TextRenderer() });
    private int _inputOn;

    private sealed class Plane : IUIDepth
    {
        public float GetZDepthForUI() => 65;
    }

    public CameraServiceTests()
    {
        var context = new SceneContext();
        context.Container.RegisterSingletonUsingInstance<ILoadingView>(_loading.Get<SplashView>());
        ContextsContainer.CurrentContext = context;
        Scene.Add(_loading);
        SignalBus.Get<EnableInputSignal>().Subscribe(() => _inputOn++);
        _cameras.ApplicationContextCamera = MakeCamera();
    }

    private Camera MakeCamera(bool isOrthographic = true)
    {
        var camera = new Camera { IsOrthographic = isOrthographic };
        Scene.Add(new GameObject("Camera").With(camera));
        return camera;
    }

    [Fact]
    public void One_camera_shows_and_the_loading_view_goes_with_the_first()
    {
        _cameras.ShowApplicationCameraAndShowLoadingView();
        Assert.True(_loading.IsActive);
        Assert.Equal(0, _inputOn);

        _cameras.HomeContextCamera = MakeCamera();
        _cameras.ShowHomeCameraAndEnableInput();

        Assert.False(_loading.IsActive);
        Assert.Equal(1, _inputOn);
        Assert.Same(_cameras.HomeContextCamera, World.Camera);
        Assert.False(_cameras.ApplicationContextCamera!.IsEnabled);
    }

    [Fact]
    public void Touches_get_the_depth_of_the_interface_only_under_a_perspective_camera()
    {
        var touch = new Vector3(1, 2, 3);
        _cameras.GamePlayContextPerspectiveCameraDistanceController = new Plane();
        _cameras.GamePlayContextCamera = MakeCamera(isOrthographic: false);

        _cameras.ShowApplicationCameraAndShowLoadingView();
        Assert.Equal(touch, _cameras.SetUIZDepthForPerspectiveCamera(touch));
        _cameras.ShowGameplayCameraAndEnableInput();
        Assert.Equal(new(1, 2, 65), _cameras.SetUIZDepthForPerspectiveCamera(touch));
    }
}
