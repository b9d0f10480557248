using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.Application.Tooltips;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>
/// The climb: a stop or a bead for each win, the cat beside them, and the sky behind. One height moves fill, marker and cat, and wakes the
/// steps that it passes.
/// </summary>
public sealed class BroomStreakView : Component, ILateFrameHook, IScalable
{
    private const float HighestInSight = 5;

    private readonly BroomStreakAnimationsConfig _config;
    private readonly List<BroomStreakStepViewModel> _models;
    private readonly List<float> _heights = [];
    private readonly List<IBroomStreakStepView> _allSteps = [];
    private readonly ClimbingCat _catView;
    private readonly BroomStreakProgressBar _mainProgressBar;
    private readonly SimpleScrollBar _scrollBar;
    private readonly GameObject _content = new("Content");
    private readonly BoxCollider2D _window = new();
    private readonly SpriteMask _opening = new() { Sprite = Art.Get("ui/white") };
    private BroomStreakSky? _sky;
    private int _reached;
    private float _seenAt = float.NaN;

    /// <param name="models">One for each win, from the ground to the top.</param>
    /// <param name="hasTooltips">Chests tell what they hold.</param>
    public BroomStreakView(
        List<BroomStreakStepViewModel> models, bool hasTooltips, BroomStreakAnimationsConfig? config = null, ClimbingCat? cat = null)
    {
        (_models, _config, _catView) = (models, config ?? BroomStreakAnimationsConfig.Default, cat ?? new BroomStreakCatView());
        PlaceSteps();
        _mainProgressBar = new BroomStreakProgressBar(_heights[^1]);
        _content.Add(_mainProgressBar.Object.At(_config.TrackX, 0));
        foreach (var model in models)
            AddStep(model, hasTooltips);
        _content.Add(_catView.Object, _mainProgressBar.Marker.At(_config.TrackX, 0));
        _scrollBar = new SimpleScrollBar { ContentTransform = _content.Transform, ElementPlacementDirection = Direction.Up };
        new GameObject("Climb").With(this).Add(new GameObject("Window")
            .With(new MaskGroup()).With(_window).With(_scrollBar).Add(new GameObject("Opening").With(_opening), _content));
        Scale(Vector3.One);
    }

    public bool IsScalable => true;

    /// <summary>Lies behind the climb and rises with it.</summary>
    public BroomStreakSky Sky => _sky ??= new BroomStreakSky(_heights[^1] + _config.AboveTop + _config.LowestY - Kit.View.Y / 2);

    /// <summary>The whole ladder is higher than the window: what stands above must not be seen while the screen comes from below.</summary>
    public void Scale(Vector3 scaleRatio)
    {
        _opening.Size = Kit.View * new Vector2(scaleRatio.X, scaleRatio.Y);
        _window.Size = Kit.View with { X = _opening.Size.Value.X }; // its height decides how far the climb can be pushed
    }

    /// <summary>The ladder as somebody left it who saw the cat there.</summary>
    public void Initialize(int lastSeenStep, bool resultsView = false)
    {
        _scrollBar.SetContentLocalLimits(new MaxMin(_heights[^1] + _config.AboveTop, -Kit.View.Y / 2 - _config.LowestY));
        for (int i = 0; i < _allSteps.Count; i++)
            if (i <= lastSeenStep)
                _allSteps[i].Unlock();
            else
                _allSteps[i].Lock();
        _reached = lastSeenStep;
        _catView.Initialize();
        MoveTo(_heights[lastSeenStep]);
        _scrollBar.MoveTo(resultsView ? _heights[lastSeenStep] : IntervalMiddle(lastSeenStep));
    }

    /// <summary>The cat rises past beads and chests. The sequence ends when she has arrived; the view may still go on to the next flag.</summary>
    public Sequence MainRaiseAnimation(int to, bool resultsView)
    {
        float from = _heights[_reached], way = _heights[to] - from;
        float seconds = Math.Clamp(_config.ProgressDuration * MathF.Sqrt(way / _config.BetweenStops), _config.ProgressDuration,
            _config.LongestProgressDuration);
        bool endsAtFlag = !resultsView && _models[to].IsCheckpoint;
        var rise = Sequence.On(Object)
            .InsertCall(_config.RiseDelayAfterStart, () =>
            {
                _catView.IsRising = true;
                _mainProgressBar.ToggleParticle(!endsAtFlag || to == _models.Count - 1); // a flag on the way has a show of its own
                Scroll(resultsView || endsAtFlag ? _heights[to] : IntervalMiddle(to - 1), seconds); // a flag's gifts need room above it
                SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorElevatorRise);
            })
            .Insert(_config.RiseDelayAfterStart, Tween.Number(from, _heights[to], seconds, MoveTo, Object).With(Ease.InOutSine))
            .AppendCall(() => _catView.IsRising = false)
            .AppendCall(() => _mainProgressBar.ToggleParticle(false));
        if (endsAtFlag)
            Tween.Delay(_config.RiseDelayAfterStart + seconds + _config.MoveToNextCheckPointIntervalTime, () => MoveOn(to), Object);
        return rise;
    }

    /// <summary>Chests that she has reached while nobody looked. Ends when they were looked at.</summary>
    public Sequence OpenMissedChests()
    {
        var opens = Sequence.On(Object);
        var missed = _allSteps.Take(_reached + 1).OfType<BroomStreakBasicStepView>().Where(step => step.IsNews).ToList();
        if (missed.Count == 0)
            return opens;
        missed.ForEach(step => step.ShutChest());
        return opens.AppendInterval(_config.MissedChestsDelay)
            .AppendCall(() => missed.ForEach(step => step.RevealRewards()))
            .AppendInterval(_config.MissedChestsDuration);
    }

    /// <summary>A loss: the balloon bursts, and she falls to her last flag.</summary>
    public Sequence FallToStep(int to)
    {
        float from = _heights[_reached], way = from - _heights[to];
        float seconds = Math.Clamp(way * _config.CatFallDurationMultiplier, _config.CatFallDurationMinMax.Min, _config.CatFallDurationMinMax.Max);
        var burst = _catView.LoseHold();
        float falls = _config.CatFallDelay + burst.Length;
        return Sequence.On(Object)
            .InsertCall(_config.CatFallDelay, _catView.PlayCarFallStart)
            .Insert(_config.CatFallDelay, burst)
            .Insert(falls, Tween.Number(from, _heights[to], seconds, MoveTo, Object).With(Ease.InQuad))
            .Insert(falls, _catView.CatFallSequence(seconds))
            .AppendInterval(0.4f)
            .AppendCall(_catView.Recover)
            .AppendInterval(0.5f);
    }

    /// <summary>From the moon down to the lawn, where it begins.</summary>
    public Sequence PlayFirstShowEverAnimations()
    {
        _scrollBar.MoveTo(_heights[^1] + _config.AboveTop);
        return Sequence.On(Object)
            .InsertCall(_config.RiseDelayAfterStart / 2, () => OpenTopChestToolbar(_models.Count - 1))
            .AppendInterval(_config.FallProgressBarDelayForFirstEverShow)
            .AppendCall(CloseToolbar)
            .Append(_scrollBar.MoveToTween(0, _config.FallProgressBarDurationForFirstEverShow, Curve.EaseInOut))
            .AppendInterval(_config.FallEndWaitDurationFirstEverShow);
    }

    public bool IsInSight(int step) => _heights[step] + _content.Transform.LocalPosition.Y < HighestInSight;

    /// <summary>Nothing happens where there is no chest.</summary>
    public void OpenTopChestToolbar(int step) => (_allSteps[step] as BroomStreakBasicStepView)?.OpenToolbar();

    private static void CloseToolbar() => ContextsContainer.CurrentContext?.Container.GetInstance<ToolbarService>()?.CloseToolBar();

    public void OnLateFrame(float seconds)
    {
        float y = _content.Transform.LocalPosition.Y;
        if (y == _seenAt)
            return;
        _seenAt = y;
        _sky?.Show(_config.LowestY - y);
    }

    private void PlaceSteps()
    {
        int stops = -1;
        foreach (var model in _models)
        {
            if (!model.IsIntermediateStep)
                stops++;
            float way = model.IsIntermediateStep ? (model.Step - model.LowerMainStep) / (float)(model.UpperMainStep - model.LowerMainStep) : 0;
            _heights.Add((stops + way) * _config.BetweenStops);
        }
    }

    private void AddStep(BroomStreakStepViewModel model, bool hasTooltip)
    {
        Component step = model.IsIntermediateStep
            ? new BroomStreakIntermediateStepView()
            : new BroomStreakBasicStepView(model, _config, isLast: model == _models[^1], hasTooltip);
        _allSteps.Add((IBroomStreakStepView)step);
        _content.Add(step.Object.At(model.IsIntermediateStep ? _config.TrackX : 0, _heights[model.Step]));
    }

    /// <summary>A slow frame may pass several steps: each answers once, in order.</summary>
    private void MoveTo(float height)
    {
        const float Nearly = 0.001f;
        while (_reached + 1 < _heights.Count && _heights[_reached + 1] <= height + Nearly)
            _allSteps[++_reached].UnlockWithAnimation();
        while (_heights[_reached] > height + Nearly)
            _allSteps[_reached--].Lock();
        _mainProgressBar.SetProgress(height);
        _mainProgressBar.SetPivotText(_reached);
        _catView.Object.At(_config.CatX, height);
    }

    private void MoveOn(int step)
    {
        if (!_scrollBar.IsMoving)
            Scroll(IntervalMiddle(step), _config.ScrollTweenDuration);
    }

    private void Scroll(float height, float seconds) => _scrollBar.MoveToTween(height, seconds, Curve.EaseInOut);

    /// <summary>Where the view stands so that it begins with the last flag below this step.</summary>
    private float IntervalMiddle(int step) =>
        _heights[Math.Max(0, _models.FindLastIndex(Math.Max(0, step), model => model.IsCheckpoint))] - _config.LowestY;
}
