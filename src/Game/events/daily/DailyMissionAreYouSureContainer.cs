using Engine.Animation;
using Engine.Content;
using Engine.Scenes;
using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.DailyMission;

/// <summary>A lost level ends the row of wins for the chest.</summary>
public sealed class DailyMissionAreYouSureContainer : AreYouSureContainer
{
    private readonly DailyMissionAreYouSureAnimationView _animationView = DailyMissionAreYouSureAnimationView.Create();

    private static DailyMissionService Missions => ContextsContainer.Get<DailyMissionService>();

    public override string Title => "Bonus lost?";

    public override Flow Build(Mood mood) => Column(
        Stage(PictureHeight, mood, Picture(BonusTaskView.ChestOf(Missions.GetBonusReward()), 3.2f)).With(_animationView.Bar, 0, BonusTaskView.BarY),
        Text("Your bonus streak starts again."));

    public override bool ShouldShow() => Missions.ShouldShowAreYouSure();

    public override Task<bool> Show()
    {
        int wins = ContextsContainer.Get<DailyMissionDataService>().GetBonusWinCount();
        _animationView.PlayAreYouSureAnimation(Math.Min(wins, Missions.GetWinCountNeededForBonusStep()));
        return base.Show();
    }

    public override void Hide()
    {
        _animationView.Dispose();
        base.Hide();
    }
}

/// <summary>A bar whose fill blinks: it is about to be lost.</summary>
public sealed class DailyMissionAreYouSureAnimationView : Component, IDisposable
{
    private const int Steps = 7;
    private const int BelowText = 2;
    private const float FadeDuration = 0.5f;

    private readonly Image[] _separators = new Image[Steps - 1];
    private Tween? _tween;

    public required ProgressBar Bar { get; init; }

    public static DailyMissionAreYouSureAnimationView Create()
    {
        var bar = Progress(BonusTaskView.BarWidth, 0);
        bar.Fill.Sprite = Art.Get("events/daily/fill-lost");
        var view = new DailyMissionAreYouSureAnimationView { Bar = bar };
        for (int i = 0; i < view._separators.Length; i++)
        {
            view._separators[i] = Picture("events/daily/notch-open");
            var place = new GameObject("Notch").At(bar.PlaceOf((i + 1f) / Steps), bar.Fill.Transform.LocalPosition.Y).With(view._separators[i]);
            bar.Object.Add(place);
            place.SetSiblingIndex(BelowText);
        }

        return bar.Object.Add(view);
    }

    public void PlayAreYouSureAnimation(int current)
    {
        Dispose();
        Bar.Value = (float)current / Steps;
        Bar.Label.Text = FormattableString.Invariant($"{current}/{Steps}");
        for (int i = 0; i < _separators.Length; i++)
            _separators[i].Sprite = Art.Get(i + 1 < current ? "events/daily/notch-lost" : "events/daily/notch-open");
        Bar.Fill.Alpha = 1;
        _tween = Bar.Fill.FadeTo(0, FadeDuration).With(Ease.InOutSine).Loop(-1, LoopMode.BackAndForth);
    }

    public void Dispose() => _tween?.Kill();
}
