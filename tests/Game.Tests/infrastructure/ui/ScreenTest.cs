using System.Numerics;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Loading;
using Modules.Infrastructure;

namespace Game.Tests.Infrastructure.UI;

/// <summary>A screen with touch input, a pop-up service and a finger, in a window of 1080 x 1920 pixels (100 a unit).</summary>
public abstract class ScreenTest : GameTest
{
    protected ScreenTest()
        : base(new WorldOptions { Width = 1080, Height = 1920 })
    {
        PopUps = new PopUpService();
        Input = new InputService(Cameras, new UIRaycaster(), PopUps, Tutorial) { HasInternetConnection = () =>
            IsOnline, PlayButton = typeof(Modules.Contexts.Home.Play.PlayButton) };
        Input.Initialize();
        PopUps.Initialize();
        Build(Scene);
        Cameras.ShowHomeCameraAndEnableInput();
    }

    protected CameraService Cameras { get; } = new();

    protected InputService Input { get; }

    protected PopUpService PopUps { get; }

    protected TutorialStandIn Tutorial { get; } = new();

    protected bool IsOnline { get; set; } = true;

    protected GameObject Root { get; private set; } = null!;

    protected void Run(double seconds) => Host.Run(seconds);

    protected void Resize(int width, int height) => World.Screen.Resize(width, height);

    protected void Press(float x, float y) => Point(x, y, World.Pointer.Press);

    protected void MoveTo(float x, float y) => Point(x, y, World.Pointer.Move);

    protected void Release(float x, float y) => Point(x, y, World.Pointer.Release);

    protected void Tap(float x, float y)
    {
        Press(x, y);
        Release(x, y);
    }

    protected void Tap(UIElement element)
    {
        var place = Cameras.CurrentCamera!.WorldToScreen(element.Transform.Position);
        World.Pointer.Press(new Vector2(place.X, place.Y));
        Run(0.05);
        World.Pointer.Release(new Vector2(place.X, place.Y));
        Run(0.05);
    }

    private void Point(float x, float y, Action<Vector2> act)
    {
        var place = Cameras.CurrentCamera!.WorldToScreen(new Vector3(x, y, 0));
        act(new Vector2(place.X, place.Y));
        Run(0.05);
    }

    private void Build(Scene scene)
    {
        var camera = new Camera();
        Root = new GameObject("Root");
        var root = Root.Add(new OrthoUIRoot { Camera = camera });
        var context = new SceneContext();
        context.Container.RegisterSingletonUsingInstance<IUIRoot>(root);
        context.Container.RegisterSingletonUsingInstance(Cameras);
        context.Container.RegisterSingletonUsingInstance<ILoadingView>(
            new GameObject("Splash").Add(new SplashView { Text = new TextRenderer() }));
        ContextsContainer.CurrentContext = context;
        Cameras.HomeContextCamera = camera;
        scene.Add(new GameObject("Camera").At(0, 0, -10).With(camera));
        scene.Add(new GameObject("Input").With(new FrameOfInput(Input)).With(context));
        scene.Add(Root);
    }

    private sealed class FrameOfInput(InputService input) : Component, IFrameHook
    {
        public void OnFrame(float seconds) => input.FrameUpdate(seconds);
    }

    protected sealed class TutorialStandIn : IBoardTutorial
    {
        public bool IsTutorialActive { get; set; }

        public int Clicks { get; private set; }

        public void HandleBoardClick(Engine.Input.Ray ray) => Clicks++;
    }
}
