using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.GamePlay.UI;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.TowerWinStreak;

/// <summary>A loss would drop the cat to the ground: her broom first, again and again.</summary>
public sealed class TowerWinStreakAreYouSureContainer : AreYouSureContainer
{
    private const float FliesAt = -1.4f, FallsBy = 5;
    private const float Hovers = 0.7f, Rests = 0.6f;

    private readonly TowerWinStreakService _streak = ContextsContainer.Get<TowerWinStreakService>();
    private readonly TowerCatView _catView = new();
    private readonly GameObject _place = new GameObject("Place").At(0, FliesAt);
    private Sequence? _scene;

    public override string Title => "Height lost?";

    public override bool ShouldShow() => _streak.StateService.ShouldShowOnAreYouSure();

    public override Flow Build(Mood mood)
    {
        var count = Sliced("ui/plate", 1.9f, 1).With(
            Text($"{_streak.GetWinCount()}/{_streak.GetNextMainStepButReturnMaxIfPlayerReached()}", TextLook.Title with { Size = 0.6f }), 0, 0.04f);
        return Column(
            SceneryWindow.Create("events/tower/tower", new Vector2(ContentWidth, PictureHeight), -1, _place.With(_catView), count.Object.At(2.8f, 1.5f)),
            Text("The cat will fall to the ground."));
    }

    public override void Hide()
    {
        _scene?.Kill();
        base.Hide();
    }

    protected override void OnEnabled() => PlayAreYouSureAnim();

    private void PlayAreYouSureAnim()
    {
        _catView.Initialize();
        _scene = Sequence.On(_place)
            .AppendInterval(Hovers)
            .Append(_catView.LoseHold())
            .Append(_catView.FallBehindBroom(FallsBy))
            .AppendInterval(Rests)
            .OnComplete(PlayAreYouSureAnim);
    }
}
