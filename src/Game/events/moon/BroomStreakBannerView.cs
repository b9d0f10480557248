using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>After a win: the way between two flags, on which the cat goes a step on.</summary>
public class BroomStreakBannerView : LevelEndStrip
{
    private const float Width = 10, Height = 2.7f, HalfWay = 3.45f, TrackY = -0.72f;
    private const float IncreaseAnimDelay = 0.1f, MoveSeconds = 0.6f;

    private readonly Dictionary<int, IBroomStreakStepView> _allSteps = [];
    private readonly Image _fill = Kit.Sliced("ui/progress-fill", 1, 0.44f);
    private readonly GameObject _cat = new GameObject("Place").Scaled(0.33f);
    private readonly ClimbingCat _catView;
    private readonly int _low, _high, _wins;

    public BroomStreakBannerView(BroomStreakService streak)
        : this(streak.GetLastSeenViewModels(), streak.GetWinCount(), new BroomStreakCatView(catSize: 1.5f))
    {
    }

    /// <summary>For any climb.</summary>
    protected BroomStreakBannerView(List<BroomStreakStepViewModel> steps, int winCount, ClimbingCat cat)
    {
        _catView = cat;
        _wins = Math.Clamp(winCount, 1, steps.Count - 1);
        (_low, _high) = (steps[_wins].LowerCheckPointStep, steps[_wins].UpperCheckPointStep);
        new GameObject("Moon Ride")
            .Add(Kit.Sliced("events/moon/strip", Width, Height), Kit.Sliced("ui/progress-track", 2 * HalfWay + 0.7f, 0.7f).Object.At(0, TrackY), _fill)
            .Add(this);
        foreach (var step in steps.GetRange(_low, _high - _low + 1))
            Add(step);
        Object.Add(_cat.At(PlaceOf(_wins - 1), TrackY + 0.3f).With(cat));
        MoveTo(_wins - 1);
    }

    public override Vector2 Size => new(Width, Height);

    protected override void Play() => Sequence.On(Object)
        .Insert(IncreaseAnimDelay, Tween.Number(_wins - 1, _wins, MoveSeconds, MoveTo, Object).With(Ease.InOutSine))
        .Insert(IncreaseAnimDelay, MoveCat(_cat, PlaceOf(_wins), MoveSeconds))
        .InsertCall(IncreaseAnimDelay, () => MakeRoom(_wins - 1, false))
        .InsertCall(IncreaseAnimDelay, _catView.PlaySkyLiftBannerIdle)
        .InsertCall(IncreaseAnimDelay + MoveSeconds / 2, () => MakeRoom(_wins, true))
        .AppendCall(() => _allSteps[_wins].UnlockWithAnimation());

    /// <summary>Together with the bar.</summary>
    protected virtual Tween MoveCat(GameObject cat, float x, float seconds) => cat.MoveLocalXTo(x, seconds).With(Ease.InOutSine);

    private void Add(BroomStreakStepViewModel model)
    {
        Component step = model.IsIntermediateStep ? new BroomStreakIntermediateStepView() : new BroomStreakBannerMainStep(model);
        var view = _allSteps[model.Step] = (IBroomStreakStepView)step;
        if (model.Step < _wins)
            view.Unlock();
        if (model.Step == _wins - 1)
            MakeRoom(model.Step, true);
        Object.Add(step.Object.At(PlaceOf(model.Step), TrackY));
    }

    private void MakeRoom(int step, bool isNeeded) => (_allSteps.GetValueOrDefault(step) as BroomStreakBannerMainStep)?.MakeRoom(isNeeded);

    private float PlaceOf(float wins) => HalfWay * (2 * (wins - _low) / (_high - _low) - 1);

    private void MoveTo(float wins)
    {
        const float Beginning = -HalfWay - 0.2f;
        float x = PlaceOf(wins);
        _fill.SpriteRenderer.Size = new Vector2(x - Beginning, 0.44f);
        _fill.Object.At((x + Beginning) / 2, TrackY);
    }
}

/// <summary>A stop on the strip: a disc, with its chest above.</summary>
public sealed class BroomStreakBannerMainStep : Component, IBroomStreakStepView
{
    private const float ChestY = 0.95f, Aside = -0.95f, AsideSeconds = 0.25f;

    private readonly BroomStreakStepViewModel _step;
    private readonly Image _disc;
    private readonly Label _text;
    private readonly Image? _chest, _tick;
    private readonly ParticleEmitter _sparks = Kit.Sparks(2);

    public BroomStreakBannerMainStep(BroomStreakStepViewModel step)
    {
        _step = step;
        _disc = Kit.Picture(DiscOf(step, isReached: false), 0.86f);
        var stop = new GameObject("Stop").With(this);
        if (step.Step > 0)
        {
            _tick = Kit.Icon("icons/check", 0.45f);
            _tick.Object.SetActive(false);
            _chest = Kit.Icon(ChestSpriteConfig.Default.GetSprite(step.ChestType), 0.9f).With(_tick, 0.3f, -0.25f);
            stop.Add(_chest.Object.At(0, ChestY));
        }

        _text = Kit.Text($"{step.Step}", TextLook.Badge with { Size = 0.5f });
        stop.Add(_disc.With(_text, 0, 0.03f).Object, _sparks.Object);
    }

    public static string DiscOf(BroomStreakStepViewModel step, bool isReached) => step.IsCheckpoint
        ? isReached ? "events/moon/disc-safe-reached" : "events/moon/disc-safe"
        : isReached ? "events/moon/disc-reached" : "ui/milestone";

    /// <summary>The chest moves aside for the cat.</summary>
    public void MakeRoom(bool isNeeded) => _chest?.Object.MoveLocalXTo(isNeeded ? Aside : 0, AsideSeconds).With(Ease.OutQuad);

    public void Unlock()
    {
        _disc.Sprite = Art.Get(DiscOf(_step, isReached: true));
        _text.Text = "";
        _tick?.Object.SetActive(true);
    }

    public void Lock()
    {
    }

    public Sequence UnlockWithAnimation()
    {
        Unlock();
        _sparks.Play();
        _tick?.Object.ScaleTo(1, 0.3f).From(0).With(Ease.OutBack);
        return Sequence.On(Object).Append(_disc.Object.ScaleTo(1, 0.35f).From(1.4f).With(Ease.OutBack));
    }
}
