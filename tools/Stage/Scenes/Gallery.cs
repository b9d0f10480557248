using System.Numerics;
using Engine.Content;
using Engine.Hosting;
using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Loading;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;

namespace Stage.Scenes;

/// <summary>
/// Every piece of the interface kit in every state, on pop-ups as the game has them. The arrow keys turn the pages, and all of it can
/// be pressed.
/// </summary>
public sealed partial class Gallery : IStageScene
{
    private static readonly (string Name, Func<UIElement> Build)[] Pages =
    [
        ("Won", Won), ("NoSpace", NoSpace), ("GiveUp", GiveUp), ("Lost", Lost), ("SuperHard", SuperHard), ("Pause", Pause),
        ("Lives", Lives), ("Missions", Missions), ("Buttons", Buttons), ("Rows", Rows), ("Rewards", Rewards),
        ("Small", Small), ("Ranks", Ranks), ("Banner", Banner),
    ];

    private static readonly BoardItemType[] Blockers =
        [BoardItemType.QuestionMark, BoardItemType.Tunnel, BoardItemType.Elevator, BoardItemType.TunnelCurtain, BoardItemType.Crossroad];

    public void Build(Scene scene)
    {
        var camera = new Camera();
        var root = new GameObject("Root").With(new SpriteRenderer
        {
            Sprite = Art.Get("scene/wall-tile"), Mode = SpriteMode.Tiled, Layer = Layers.Ground, Size = new Vector2(72, 36),
        });
        var context = new SceneContext();
        context.Container.RegisterSingletonUsingInstance<IUIRoot>(root.Add(new OrthoUIRoot { Camera = camera }));
        context.Container.RegisterSingletonUsingInstance(new GameObject("Splash").Add(new SplashView { Text = new TextRenderer() }));
        ContextsContainer.CurrentContext = context;

        var cameras = new CameraService { HomeContextCamera = camera };
        var popUps = new PopUpService();
        var input = new InputService(cameras, new UIRaycaster(), popUps);
        input.Initialize();
        popUps.Initialize();
        foreach (var (name, build) in Pages)
            PopUpTemplates.Register(name, () => new GameObject().With(new Page(build)));
        PopUpTemplates.Register(nameof(Information), () => new GameObject().With(new Information()));

        scene.Add(new GameObject("Camera").At(0, 0, -50).With(camera));
        scene.Add(root);
        scene.Add(new GameObject("Pages").With(context).With(new Turner(cameras, input, popUps)));
    }

    private sealed class Page(Func<UIElement> build) : PopUp
    {
        protected override UIElement Build() => build();
    }

    private sealed class Information : InformationPopUp
    {
        protected override string Title => "Hat Parade";

        protected override InformationCard[] Cards =>
        [
            new(Kit.Stage(2.6f, Mood.Normal, Kit.HeroCar("red", 2)), "Each win brings hats."),
            new(Kit.Stage(2.6f, Mood.Hard, Kit.HeroCar("yellow", 2)), "Wins in a row bring more."),
            new(Kit.Stage(2.6f, Mood.SuperHard, Kit.HeroCar("blue", 2)), "The most hats win coins."),
        ];
    }

    private sealed class Turner(CameraService cameras, InputService input, PopUpService popUps) : Component, IFrameHook
    {
        private int _page;

        public void OnFrame(float seconds)
        {
            input.FrameUpdate(seconds);
            if (World.Current.Keys.Focus is not null)
                return;
            if (World.Current.Keys.IsPressed(Key.Right))
                Turn(1);
            else if (World.Current.Keys.IsPressed(Key.Left))
                Turn(-1);
        }

        protected override void OnStarted()
        {
            cameras.ShowHomeCameraAndEnableInput();
            Turn(0);
        }

        private void Turn(int by)
        {
            int count = Pages.Length + Blockers.Length + 1;
            _page = (_page + by + count) % count;
            popUps.ClosePopUp();
            popUps.OpenPopUp(_page < Pages.Length
                ? new PopUpArguments { Name = Pages[_page].Name }
                : _page == count - 1
                    ? new PopUpArguments { Name = nameof(Information) }
                    : new NewBlockerIntroPopUpArguments(Blockers[_page - Pages.Length]));
        }
    }
}
