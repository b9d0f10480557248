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
        var desk = new ScreenDesk(scene);
        foreach (var (name, build) in Pages)
            PopUpTemplates.Register(name, () => new GameObject().With(new Page(build)));
        PopUpTemplates.Register(nameof(Information), () => new GameObject().With(new Information()));
        scene.Add(new GameObject("Pages").With(new PageTurner(Pages.Length + Blockers.Length + 1, Show)));

        void Show(int page)
        {
            desk.PopUps.ClosePopUp();
            desk.PopUps.OpenPopUp(page < Pages.Length
                ? new PopUpArguments { Name = Pages[page].Name }
                : page == Pages.Length + Blockers.Length
                    ? new PopUpArguments { Name = nameof(Information) }
                    : new NewBlockerIntroPopUpArguments(Blockers[page - Pages.Length]));
        }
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
}
