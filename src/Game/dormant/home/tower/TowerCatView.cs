using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.Home.BroomStreak;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.TowerWinStreak;

/// <summary>The cat on her broom. She leans back while she rises, and tumbles when she falls.</summary>
public sealed class TowerCatView : ClimbingCat, IFrameHook
{
    private const float Size = 3.2f, SeatY = 1.3f, Leans = 12, Hovers = 0.08f, HoverSeconds = 2;

    private readonly GameObject _seat = new GameObject("Seat").At(0, SeatY).With(Kit.Icon("icons/cat-on-broom", Size));
    private float _phase, _leaning;
    private bool _isFalling;

    public TowerCatView() => new GameObject("Cat").With(this).Add(_seat);

    public void OnFrame(float seconds)
    {
        if (_isFalling)
            return;
        _phase += seconds * MathF.Tau / HoverSeconds;
        _leaning += ((IsRising ? Leans : 0) - _leaning) * Math.Min(1, seconds * 5);
        _seat.At(0, SeatY + Hovers * MathF.Sin(_phase)).Transform.LocalRotation = Rotations.AroundZ(_leaning);
    }

    public override void Initialize()
    {
        Tweens.KillAll(_seat);
        Recover();
    }

    public override Sequence LoseHold() => Sequence.On(_seat)
        .AppendCall(() => _isFalling = true)
        .Append(_seat.ShakeRotation(new Vector3(0, 0, 14), 0.5f));

    public override Sequence CatFallSequence(float duration) => Sequence.On(_seat)
        .Append(_seat.TurnBy(-360, duration).With(Ease.InQuad))
        .AppendCall(() => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.StreakKnock))
        .Append(_seat.PunchScale(new Vector3(0.15f, -0.2f, 0), 0.4f, 3));

    public override void Recover()
    {
        _isFalling = false;
        _seat.Scaled(1).Transform.LocalRotation = Quaternion.Identity;
    }
}
