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
        PopUpTemplates.Register(nameof(Parade), () => new GameObject().With(new Parade()));
        PopUpArguments[] all =
        [
            .. Pages.Select(page => new PopUpArguments { Name = page.Name }),
            .. Blockers.Select(blocker => new NewBlockerIntroPopUpArguments(blocker)),
            new() { Name = nameof(Information) },
            new() { Name = nameof(Parade) },
        ];
        scene.Add(new GameObject("Pages").With(new PageTurner(all.Length, Show)));

        void Show(int page)
        {
            desk.PopUps.ClosePopUp();
            desk.PopUps.OpenPopUp(all[page]);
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

    private sealed class Parade : ScreenPopUp
    {
        protected override string Title => "Hat Parade";

        protected override string Scenery => "events/hats/beach";

        protected override string Information => nameof(Gallery.Information);

        protected override GameObject Content() => new GameObject("Buttons").At(0, -4).With(Kit.MainButton("Continue", Close));

        protected override void OnShow() => Head.CountDown(Modules.Infrastructure.TimeProvider.UtcNow.AddHours(28), () => { });
    }
}
