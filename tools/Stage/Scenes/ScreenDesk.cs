using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Loading;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.GamePlay.Board;
using Modules.Infrastructure;

namespace Stage.Scenes;

/// <summary>What a piece of interface needs of the game to be looked at alone: a camera, a wall, services, touches and pop-ups.</summary>
internal sealed class ScreenDesk
{
    public ScreenDesk(Scene scene)
    {
        var camera = new Camera();
        Root = new GameObject("Root").With(new SpriteRenderer
        {
            Sprite = Art.Get("scene/wall-tile"), Mode = SpriteMode.Tiled, Layer = Layers.Ground, Size = new Vector2(72, 36),
        });
        Context.Container.RegisterSingletonUsingInstance<IUIRoot>(Root.Add(new OrthoUIRoot { Camera = camera }));
        Context.Container.RegisterSingletonUsingInstance<ILoadingView>(new GameObject("Splash").Add(new SplashView { Text = new TextRenderer() }));
        Context.Container.RegisterSingletonUsingInstance(Root.Add(new CustomUpdater()));
        Context.Container.RegisterSingletonUsingInstance(new RemoteConfigs
        {
            FirebaseRemoteConfigs = new FirebaseRemoteConfigs { FeelingABTestConfig = FeelingABTestConfig.CreateMockConfig() },
        });
        ContextsContainer.CurrentContext = Context;

        var cameras = new CameraService { HomeContextCamera = camera };
        var input = new InputService(cameras, new UIRaycaster(), PopUps);
        input.Initialize();
        PopUps.Initialize();
        scene.Add(new GameObject("Camera").At(0, 0, -50).With(camera));
        scene.Add(Root);
        scene.Add(new GameObject("Desk").With(Context).With(new Hand(cameras, input)));
    }

    public GameObject Root { get; }

    public SceneContext Context { get; } = new();

    public PopUpService PopUps { get; } = new();

    private sealed class Hand(CameraService cameras, InputService input) : Component, IFrameHook
    {
        public void OnFrame(float seconds) => input.FrameUpdate(seconds);

        protected override void OnStarted() => cameras.ShowHomeCameraAndEnableInput();
    }
}

/// <summary>The arrow keys turn the pages.</summary>
internal sealed class PageTurner(int count, Action<int> show) : Component, IFrameHook
{
    private int _page;

    public void OnFrame(float seconds)
    {
        var keys = Engine.Hosting.World.Current.Keys;
        if (keys.Focus is not null)
            return;
        if (keys.IsPressed(Engine.Input.Key.Right))
            Turn(1);
        else if (keys.IsPressed(Engine.Input.Key.Left))
            Turn(-1);
    }

    protected override void OnStarted() => Turn(0);

    private void Turn(int by) => show(_page = (_page + by + count) % count);
}
