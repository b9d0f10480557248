using Engine.Animation;
using Engine.Hosting;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>A loss would drop the cat: her balloon bursts, again and again.</summary>
public sealed class BroomStreakAreYouSureContainer : AreYouSureContainer
{
    private const float CatSize = 0.62f, HangsAt = -1.6f, FallsBy = 7;
    private const float Hangs = 0.7f, Falls = 0.6f, Rests = 0.6f;

    private readonly BroomStreakService _streak = ContextsContainer.Get<BroomStreakService>();
    private readonly GameObject _place = new GameObject("Place").At(-1.7f, HangsAt).Scaled(CatSize);
    private BroomStreakCatView _catView = null!;
    private Sequence? _scene;

    public override string Title => "Height lost?";

    public override bool ShouldShow() => _streak.BroomStreakStateService.ShouldShowOnAreYouSure();

    public override Flow Build(Mood mood)
    {
        _catView = new BroomStreakCatView(catSize: 1.35f);
        var cloud = new GameObject("Cloud").At(2.1f, -1.1f).Scaled(0.62f).Add(
            Picture("events/moon/stop"), Icon("chests/chest-2", 1.6f).Object.At(0, 1.25f));
        var picture = BroomStreakPicture.Create("middle", ContentWidth, PictureHeight, cloud, _place.With(_catView));
        var count = Sliced("ui/plate", 2.9f, 1.5f).With(
            Text($"{_streak.GetWinCount()}/{_streak.GetNextMainStepButReturnMaxIfPlayerReached()}", TextLook.Title with { Size = 0.95f }), 0, 0.06f);
        picture.Object.Add(count.Object.At(2.8f, 1.2f).Scaled(0.64f));
        return Column(picture, Text($"The cat will fall to {(_streak.GetCheckPointWinCount() > 0 ? "her last flag" : "the ground")}."));
    }

    /// <summary>The climb is made ready while the player thinks: after a loss it follows at once.</summary>
    public override void Initialize()
    {
        if (!ShouldShow())
            return;
        var climb = new BroomStreakView(_streak.GetLastSeenViewModels(), hasTooltips: false);
        World.Current.Backstage.Prepare(new GameObject("Climb").Add(climb.Sky.Object, climb.Object)).Forget();
    }

    public override async Task<bool> Show()
    {
        var answer = base.Show();
        PlayAreYouSureAnim();
        bool isConfirmed = await answer;
        _scene!.Kill(); // the balloon would burst over the board while the panel fades
        return isConfirmed;
    }

    private void PlayAreYouSureAnim()
    {
        _place.At(_place.Transform.LocalPosition.X, HangsAt);
        _catView.Initialize();
        _catView.PlayAreYouSureCarFallStart();
        var burst = _catView.LoseHold();
        _scene = Sequence.On(_place)
            .AppendInterval(Hangs)
            .Append(burst)
            .Append(_place.MoveLocalYTo(HangsAt - FallsBy, Falls).With(Ease.InQuad))
            .AppendInterval(Rests)
            .OnComplete(PlayAreYouSureAnim);
    }
}
