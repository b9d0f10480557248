using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.Home.BroomStreak;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.TowerWinStreak;

/// <summary>The cat on her broom. She leans back while she rises, and tumbles when she falls.</summary>
public sealed class TowerCatView : ClimbingCat, IFrameHook
{
    private const float Size = 3.2f, SeatY = 1.3f, Leans = 12, Hovers = 0.08f, HoverSeconds = 2;

    private readonly Image _broom = Kit.Picture("events/tower/rider/broom", Size);
    private readonly Image _cat = Kit.Picture("events/tower/rider/cat", Size);
    private readonly GameObject _seat = new GameObject("Seat").At(0, SeatY);
    private readonly ParticleEmitter _smoke = new()
    {
        Effect = new ParticleEffect
        {
            Sprites = [Art.Get("car/puff")], Burst = 7, Life = (0.4f, 0.8f), Size = (0.8f, 1.3f), Area = new Vector2(1.4f, 0.3f), Speed = (0.3f, 1.2f),
            Angle = (0, 360),
        },
        Layer = Layers.Flat,
    };
    private float _phase, _leaning;
    private bool _isFalling;

    public TowerCatView() => new GameObject("Cat").With(this).Add(_seat.Add(_broom, _cat), new GameObject("Smoke").At(0, 0.4f).With(_smoke));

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
        .AppendCall(TakeFright)
        .Append(_seat.ShakeRotation(new Vector3(0, 0, 14), 0.5f));

    public override Sequence CatFallSequence(float duration) => Sequence.On(_seat)
        .Append(_seat.TurnBy(-360, duration).With(Ease.InQuad))
        .AppendCall(() => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.StreakKnock))
        .Append(_seat.PunchScale(new Vector3(0.15f, -0.2f, 0), 0.4f, 3));

    /// <summary>The broom drops from under her in a cloud of smoke. She looks after it, and only then she falls, too.</summary>
    public Sequence FallBehindBroom(float way)
    {
        const float BroomSeconds = 0.55f, Hangs = 0.45f, CatSeconds = 0.5f;
        return Sequence.On(_seat)
            .AppendCall(_smoke.Play)
            .Append(_broom.Object.MoveLocalYTo(-way, BroomSeconds).With(Ease.InQuad))
            .Join(_broom.Object.TurnBy(200, BroomSeconds))
            .Insert(Hangs, _cat.Object.MoveLocalYTo(-way, CatSeconds).With(Ease.InQuad));
    }

    public override void Recover()
    {
        _isFalling = false;
        _cat.Sprite = Art.Get("events/tower/rider/cat");
        foreach (var part in (GameObject[])[_seat.Scaled(1), _broom.Object.At(0, 0), _cat.Object.At(0, 0)])
            part.Transform.LocalRotation = Quaternion.Identity;
    }

    private void TakeFright()
    {
        _isFalling = true;
        _cat.Sprite = Art.Get("events/tower/rider/scared");
    }
}
