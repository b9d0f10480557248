using System.Numerics;
using Engine.Animation;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.Application.Vibration;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.CanyonRoad;

/// <summary>The rocks that are left, and who sits on the player's. A climb is one sequence, in which everybody's time is set from the start.</summary>
public sealed class CanyonRoadView : Component
{
    private const int Last = CanyonRoadService.TopStep, Water = -20;
    private const string Task = "Beat 10 levels to complete the challenge!";

    private readonly CanyonRoadAnimationConfig _animationConfig = CanyonRoadAnimationConfig.Default;
    private readonly CanyonRoadService _service;
    private readonly List<CanyonRoadUserView> _userViews = [];
    private readonly CanyonRoadStepView?[] _stepViews = new CanyonRoadStepView?[Last + 1];
    private readonly GameObject?[] _foams = new GameObject?[Last + 1];
    private bool _didUserFall;

    public CanyonRoadView(CanyonRoadService service)
    {
        _service = service;
        new GameObject("Road").With(new SortingGroup { Layer = Layers.Flat }).With(this).Add(
            Cloud(-3.9f, 5.9f, 2.6f, 0.21f, 0), Cloud(3.6f, 4.7f, 2.1f, 0.16f, 2)).Add(Foot.Object);
        Foot.Object.Add(new SortingGroup { Layer = Layers.Flat, Order = 200 });
    }

    public CanyonRoadFoot Foot { get; } = new();

    /// <summary>The player's own hop or fall is over; the others may still be under way.</summary>
    public event Action? PlayerHasLanded;

    /// <summary>Everybody sits.</summary>
    public void InitializeForIdle(List<CanyonRoadLeaderboardPlayerViewModel> players, int step)
    {
        SetUp(players, players, step, current: step);
        Foot.Info = Task;
    }

    public Sequence InitializeForStepIncrease(
        List<CanyonRoadLeaderboardPlayerViewModel> previous, List<CanyonRoadLeaderboardPlayerViewModel> passed, int previousStep)
    {
        SetUp(previous, passed, previousStep, previousStep + 1);
        Foot.Info = Task;
        return PlayStepAnimations(previousStep, previousStep + 1);
    }

    public Sequence InitializeForWin(
        List<CanyonRoadLeaderboardPlayerViewModel> previous, List<CanyonRoadLeaderboardPlayerViewModel> passed, int previousStep)
    {
        SetUp(previous, passed, previousStep, previousStep + 1);
        Foot.Info = Task;
        PlayerHasLanded += () => Foot.Info = "Congratulations, you’ve finished the challenge!";
        return PlayStepAnimations(previousStep, previousStep + 1);
    }

    public Sequence InitializeForLose(
        List<CanyonRoadLeaderboardPlayerViewModel> previous, List<CanyonRoadLeaderboardPlayerViewModel> passed, int previousStep)
    {
        _didUserFall = true;
        SetUp(previous, passed, previousStep, previousStep + 1);
        Foot.HasCounters = false;
        Foot.Info = Task;
        PlayerHasLanded += () => Foot.Info = previousStep > 0 ? $"Splash! You reached step {previousStep}." : "Splash! The first hop was too far.";
        return PlayStepAnimations(previousStep, previousStep + 1);
    }

    private static GameObject Cloud(float x, float y, float width, float frequency, float phase)
    {
        var cloud = Kit.Picture("scene/cloud", width);
        cloud.SpriteRenderer.Alpha = 0.75f;
        cloud.SpriteRenderer.Order = Water;
        cloud.Object.At(x, y).Add(new CanyonRoadCloudAnimationView
        {
            StartPoint = new Vector3(-0.9f, 0, 0), EndPoint = new Vector3(0.9f, 0.1f, 0), Frequency = frequency, PhaseOffset = phase,
        });
        return cloud.Object;
    }

    private void SetUp(List<CanyonRoadLeaderboardPlayerViewModel> players, List<CanyonRoadLeaderboardPlayerViewModel> passed, int step, int current)
    {
        for (int i = 1; i <= Last; i++)
            if (i < step)
                Object.Add(Sunken(i).Object);
            else
                Object.Add(_foams[i] = Foam(i).Object);
        for (int i = step; i <= Last; i++)
        {
            var view = _stepViews[i] = new CanyonRoadStepView(i, hasTooltip: ContextsContainer.IsHomeContext);
            if (i == current)
                view.MarkAsCurrentStep(_service.GetUserCountInStep(i));
            else if (i == Last)
                view.MarkAsFinalStep();
            else
                view.MarkAsOtherStep();
            Object.Add(view.Object);
        }

        if (current != step)
            _stepViews[step]!.LockTooltip();
        SeatUsers(players, passed, _stepViews[step]!);
        Foot.Show(step, _service.GetUserCountInStep(step));
    }

    /// <summary>More than have a seat stay unseen.</summary>
    private void SeatUsers(
        List<CanyonRoadLeaderboardPlayerViewModel> players, List<CanyonRoadLeaderboardPlayerViewModel> passed, CanyonRoadStepView step)
    {
        var seats = _animationConfig.AnchorOffsets;
        foreach (var player in players.OrderByDescending(player => player.IsMe).Take(seats.Length))
        {
            int order = player.IsMe ? 0 : Math.Max(1, _userViews.Count);
            var view = new CanyonRoadUserView(player, player.IsMe ? _animationConfig.UserWidth : _animationConfig.OpponentWidth)
            {
                StepCompletedThisSession = passed.Exists(other => other.UserId == player.UserId),
                Order = _animationConfig.MostFrontUserSortOrder - order,
            };
            _userViews.Add(view);
            step.Seats.Add(view.Object.At(seats[order].X, seats[order].Y));
        }
    }

    private Vector3 GetPositionInStep(int step, int order) => new(CanyonRoadStepView.AnchorOf(step) + _animationConfig.AnchorOffsets[order], 0);

    private Sequence PlayStepAnimations(int oldStep, int newStep)
    {
        var config = _animationConfig;
        var climb = Sequence.On(Object);
        float at = config.StartDelay;
        int order = 1;
        foreach (var user in _userViews.Where(user => user.StepCompletedThisSession))
        {
            at += config.ConsecutiveDelay;
            Hop(climb, at, user, oldStep, newStep, user.IsMe ? 0 : order++);
            if (user.IsMe)
                at += config.DelayAfterMyJump;
        }

        at += config.StepFallDelay;
        climb.Insert(at, Sink(oldStep));
        at += config.DelayForLoserAnimation;
        List<CanyonRoadUserView> fallers = _userViews.FindAll(user => !user.StepCompletedThisSession);
        if (!_didUserFall && _service.GetUserCountInStep(oldStep) != _service.GetUserCountInStep(newStep))
            climb.Insert(at + config.UserCountTextAnimDelay, Foot.UserCountTextSequence(
                _service.GetUserCountInStep(oldStep), _service.GetUserCountInStep(newStep)));
        for (int i = 0; i < fallers.Count; i++)
        {
            Fall(climb, at, fallers[i], oldStep, i);
            at += config.ConsecutiveDelayForLosers + (fallers[i].IsMe ? config.DelayAfterMyJumpFall : 0);
        }

        return climb;
    }

    private void Hop(Sequence climb, float at, CanyonRoadUserView user, int from, int to, int order)
    {
        var config = _animationConfig;
        var target = GetPositionInStep(to, order);
        int sign = CanyonRoadStepView.AnchorOf(from).X < target.X ? -1 : 1;
        float leaves = at + config.ShrinkScaleDuration, lands = leaves + config.JumpDuration;
        climb.Insert(at, user.ShrinkStart())
            .InsertCall(leaves, () =>
            {
                user.Object.SetParent(Object);
                user.Order = config.MostFrontUserSortOrder + config.FallingUserSortOrderIncreaseAmount - order;
                _stepViews[from]!.Press(-0.7f);
                SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorActiveCarClick);
            })
            .Insert(leaves, user.Jump(target))
            .Insert(leaves, user.MidAirRotationSampled(sign))
            .Insert(leaves, user.MidAirScaleSampled())
            .InsertCall(lands, () => Land(user, to, order))
            .Insert(lands, user.SettleDown())
            .Insert(lands, user.RotatePivotSampled(sign, config.FirstBounceDuration, config.FirstBounceRotationEase))
            .Insert(lands + config.FirstBounceDuration, user.RotatePivotSampled(-sign, config.SecondBounceDuration, config.SecondBounceRotationEase));
        if (user.IsMe)
            climb.Insert(lands, Foot.StepCountTextSequence(to));
    }

    private void Land(CanyonRoadUserView user, int step, int order)
    {
        user.Object.SetParent(_stepViews[step]!.Seats);
        user.Order = _animationConfig.MostFrontUserSortOrder - order;
        _stepViews[step]!.Press(user.IsMe ? 1.25f : 0.7f);
        SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.ButtonClick);
        if (user.IsMe)
            PlayerHasLanded?.Invoke();
    }

    private Sequence Sink(int step)
    {
        var (x, water) = (CanyonRoadStepView.AnchorOf(step).X, CanyonRoadStepView.WaterOf(step));
        var sink = Sequence.On(Object)
            .AppendCall(() =>
            {
                CanyonRoadWater.Spray(Object, x, water, 3.4f * CanyonRoadStepView.ScaleOf(step));
                SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorTunnelDoorClose);
            })
            .Insert(0, _stepViews[step]!.PlayStepFall());
        if (step == 0)
            return sink;
        var sunken = Sunken(step);
        sunken.SpriteRenderer.Alpha = 0;
        Object.Add(sunken.Object);
        return sink
            .Insert(_animationConfig.StepFallDuration, _foams[step]!.Get<SpriteRenderer>()!.FadeTo(0, _animationConfig.StepFadeDuration))
            .Insert(_animationConfig.StepFallDuration, sunken.SpriteRenderer.FadeTo(1, _animationConfig.StepFadeDuration));
    }

    /// <param name="index">A player who has fallen is the first; he and the next two stay in sight.</param>
    private void Fall(Sequence climb, float at, CanyonRoadUserView user, int from, int index)
    {
        var config = _animationConfig;
        float height = from / (float)Last, leaves = at + config.ShrinkScaleDuration, lands = leaves + config.JumpFallDuration;
        float size = user.IsMe ? config.UserFallScale : 1;
        var places = config.FloatingPlaces[Math.Min(from, config.FloatingPlaces.Length - 1)];
        bool stays = _didUserFall && index < places.Length;
        var target = stays ? new Vector3(places[index], 0) : new Vector3(
            CanyonRoadWater.Between(config.RandomJumpFallOffsetX.X, config.RandomJumpFallOffsetX.Y),
            CanyonRoadStepView.WaterOf(from + 1) - CanyonRoadWater.Between(config.FallsBeforeRock.X, config.FallsBeforeRock.Y), 0);
        int sign = CanyonRoadStepView.AnchorOf(from).X < target.X ? -1 : 1;
        climb.Insert(at, user.ShrinkStart())
            .InsertCall(leaves, () =>
            {
                user.Object.SetParent(Object);
                user.IncreaseSortingGroupOrder(config.FallingUserSortOrderIncreaseAmount);
            })
            .Insert(leaves, user.JumpFall(target, height))
            .Insert(leaves, World.Current.Random.Next(2) == 0 && !user.IsMe ? user.MidAirRotationSampled(sign) : user.SpinRoll(sign))
            .Insert(leaves, user.FallScaleSampled(size))
            .Insert(lands, user.SettleDown(size))
            .InsertCall(lands, () =>
            {
                CanyonRoadWater.Splash(Object, target.X, target.Y, user.IsMe ? 2 : 1);
                user.Float();
                if (user.IsMe)
                    PlayerHasLanded?.Invoke();
            });
        if (!stays)
            climb.InsertCall(lands + config.UserFadeOutDelay, user.FadeOut);
    }

    private static Image Sunken(int step)
    {
        const float Below = 0.38f, Width = 2.85f;
        var sunken = Kit.Picture("events/race/sunken", Width * CanyonRoadStepView.ScaleOf(step));
        sunken.SpriteRenderer.Order = Water;
        sunken.Object.At(CanyonRoadStepView.AnchorOf(step).X, CanyonRoadStepView.WaterOf(step) - Below);
        return sunken;
    }

    private static Image Foam(int step)
    {
        var foam = Kit.Picture("events/race/foam", 3.5f * CanyonRoadStepView.ScaleOf(step));
        foam.SpriteRenderer.Order = Water + 1;
        foam.Object.At(CanyonRoadStepView.AnchorOf(step).X, CanyonRoadStepView.WaterOf(step) + 0.04f);
        return foam;
    }
}
