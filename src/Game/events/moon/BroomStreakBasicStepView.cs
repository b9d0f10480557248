using System.Globalization;
using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Sound;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>
/// A stop: its number on the track and a chest on a cloud, asleep until it is reached. One where the cat is safe puts out a pier and
/// hoists a flag. The last one is the moon; the ground has no cloud.
/// </summary>
public class BroomStreakBasicStepView : Component, IBroomStreakStepView
{
    private const float ChestSize = 1.5f, GrandChestSize = 2.6f;
    private const float PlateSize = 0.56f, SwellSeconds = 0.12f, ShrinkSeconds = 0.3f;
    private const float WakeSeconds = 0.25f, PierSeconds = 0.35f, FlagSeconds = 0.3f;
    private const float FlagLies = 170; // nearly upside down: only so the hut hides all of it

    private static readonly Vector3 PierIn = new(-0.4f, -0.27f, 0), PierOut = new(-3.35f, -0.27f, 0);

    private readonly BroomStreakAnimationsConfig _config;
    private readonly BroomStreakStepViewModel _step;
    private readonly GameObject _place = new("Place"), _pier = new GameObject("Pier").At(PierIn.X, PierIn.Y), _flag = new("Flag");
    private readonly Image _plate;
    private readonly Image? _awake;
    private readonly ChestView? _chest;
    private bool _wasOpened;

    /// <param name="hasTooltip">A tap on the chest tells what it holds.</param>
    public BroomStreakBasicStepView(BroomStreakStepViewModel step, BroomStreakAnimationsConfig config, bool isLast, bool hasTooltip)
    {
        (_step, _config, _wasOpened) = (step, config, step.IsRewardClaimedAlready);
        bool isOnMoon = isLast && config.EndsOnMoon;
        _plate = Kit.Sliced("ui/plate", 2.1f, 1.5f)
            .With(Kit.Text(step.Step.ToString(CultureInfo.InvariantCulture), TextLook.Title with { Size = 1.05f }), 0, 0.06f);
        new GameObject("Stop").With(this).Add(_plate.Object.At(_config.TrackX, 0).Scaled(PlateSize), _place.At(_config.StopX, 0));
        if (step.Step == 0)
            return;
        if (isOnMoon)
            _place.At(1.25f, 1.9f).Add(new GameObject("Moon").With(new Rocks()).With(Kit.Picture("events/moon/moon", 6.8f)));
        else
            _awake = BuildCloud();
        _chest = ChestView.Create(step.ChestType, isOnMoon ? GrandChestSize : ChestSize, hasTooltip);
        _place.Add(ChestPlace(isOnMoon).Add(_chest.Object));
        Describe(_wasOpened);
    }

    /// <summary>Its chest has something to show.</summary>
    public bool IsNews => !_wasOpened && _step.RewardModel is not null;

    public virtual void Unlock()
    {
        _awake?.SpriteRenderer.Alpha = 1;
        _chest?.SetOpen(true);
        _chest?.ToggleGreenTick(true);
        SetCheckPointUnlocked();
    }

    /// <summary>Where she is safe, pier and flag are out.</summary>
    public void SetCheckPointUnlocked()
    {
        (_pier.IsActive, _flag.IsActive) = (_step.IsCheckpoint, _step.IsCheckpoint);
        _pier.At(PierOut.X, PierOut.Y);
        _flag.Transform.LocalRotation = Quaternion.Identity;
    }

    /// <summary>A chest stays open once it was seen to open.</summary>
    public virtual void Lock()
    {
        _awake?.SpriteRenderer.Alpha = 0;
        ShutChest();
        (_pier.IsActive, _flag.IsActive) = (false, false);
    }

    public virtual Sequence UnlockWithAnimation()
    {
        var wakes = Sequence.On(Object);
        if (_awake is not null)
            wakes.Append(_awake.SpriteRenderer.FadeTo(1, WakeSeconds)).Join(_place.PunchScale(0.05f, 0.35f, 4));
        if (_step.IsCheckpoint && _awake is not null)
            wakes.Insert(0, PlayCheckPointUnlockAnimation());
        if (_config.MainStepUnlockScale > 1)
            wakes.InsertCall(0, () => Object.Add(Kit.Scatter(1.2f).At(_config.TrackX, 0)))
                .Insert(0, _plate.Object.ScaleTo(PlateSize * _config.MainStepUnlockScale, SwellSeconds).With(Ease.OutQuad))
                .Insert(SwellSeconds, _plate.Object.ScaleTo(PlateSize, ShrinkSeconds).With(Ease.OutBack));
        if (IsNews)
            wakes.InsertCall(_config.ChestOpenAnimationTime, RevealRewards);
        return wakes;
    }

    /// <summary>The pier comes out, and the flag goes up.</summary>
    public Sequence PlayCheckPointUnlockAnimation()
    {
        (_pier.IsActive, _flag.IsActive) = (true, true);
        _flag.Transform.LocalRotation = Rotations.AroundZ(FlagLies);
        return Sequence.On(Object)
            .Append(_pier.MoveLocalTo(PierOut, PierSeconds).From(PierIn).With(Ease.OutQuad))
            .Append(_flag.TurnTo(0, FlagSeconds).With(Ease.OutBack));
    }

    /// <summary>Tells what the chest holds.</summary>
    public void OpenToolbar() => _chest?.Tooltip?.OpenToolbar();

    /// <summary>Unless it was seen open.</summary>
    public void ShutChest()
    {
        _chest?.SetOpen(_wasOpened);
        _chest?.ToggleGreenTick(_wasOpened);
    }

    public void RevealRewards()
    {
        _wasOpened = true;
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.LogoPopUp);
        _chest!.SetOpen(true);
        _chest.Picture.Object.ScaleTo(1, 0.35f).From(new Vector3(1.15f, 0.75f, 1)).With(Ease.OutBack);
        _chest.PlayGreenTick(0, 0.8f, 0.3f, Curve.Smooth((0, 0), (0.6f, 1.2f), (1, 1)));
        _chest.PlayRevealAnimations(_step.RewardModel!);
        Describe(isClaimed: true);
    }

    private void Describe(bool isClaimed) => _chest!.SetChestToolbarModel(
        isClaimed ? null : _step.RewardModel, isClaimed ? "You already claimed this chest" : null);

    /// <summary>The chest's lower edge; on a cloud with a hut it stands further left.</summary>
    private GameObject ChestPlace(bool isOnMoon) => isOnMoon
        ? new GameObject("Chest place").At(0.35f, -0.35f)
        : new GameObject("Chest place").At(_step.IsCheckpoint ? -0.46f : -0.04f, ChestSize * 0.42f);

    private Image BuildCloud()
    {
        var (asleep, awakened) = _step.IsCheckpoint ? ("events/moon/checkpoint", "events/moon/checkpoint-reached") : _config.Stop;
        float y = _step.IsCheckpoint ? -0.13f : _config.StopY;
        var awake = Kit.Picture(awakened);
        _flag.Add(Kit.Picture("events/moon/flag").Object.At(0.39f, 0.65f));
        _place.Add(
            _flag.At(1.6f, 1.11f + y),
            _pier.With(Kit.Picture("events/moon/pier", 3.8f)),
            Kit.Picture(asleep).Object.At(0, y),
            awake.Object.At(0, y));
        return awake;
    }

    /// <summary>Like a cradle.</summary>
    private sealed class Rocks : Component
    {
        protected override void OnEnabled()
        {
            Transform.LocalRotation = Rotations.AroundZ(-3);
            Object.TurnTo(3, 4).With(Ease.InOutSine).Loop(-1, LoopMode.BackAndForth).Lasting();
        }

        protected override void OnDisabled() => Tweens.KillAll(Object);
    }
}
