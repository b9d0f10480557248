using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Journey;

/// <summary>The part of the road that the player has driven. It lies in the list and scrolls along; the player's car is its upper end.</summary>
public sealed class JourneyProgressBarController : Component
{
    private const float Width = 1.76f;
    private const float Below = 12; // goes on beyond the lowest thing, so that its foot is never seen
    private const float Seconds = 0.7f, TailY = -0.75f;

    private static readonly ParticleEffect Dust = new()
    {
        Sprites = [Art.Get("car/puff")],
        Rate = 26,
        Duration = Seconds,
        Life = (0.4f, 0.7f),
        Size = (0.5f, 0.85f),
        Area = new Vector2(0.45f, 0.05f),
        Speed = (0.4f, 1.2f),
        Direction = (150, 210),
        Angle = (-40, 40),
        Growth = static t => 0.5f + 0.8f * MathF.Sqrt(t),
        Colors = new Gradient((0, Color.White.WithAlpha(0.9f)), (1, Color.White.WithAlpha(0))),
    };

    private readonly ParticleEmitter _particleSystem = new() { Effect = Dust, Layer = Layers.Flat };
    private float _startYPos;
    private float _height;

    public required Image Road { get; init; }

    public required GameObject Car { get; init; }

    /// <summary>The height of the lowest thing's lower edge.</summary>
    public void Reset(float startYPos)
    {
        _startYPos = startYPos;
        SetProgressBarPosition(startYPos);
    }

    public void SetProgressBarPosition(float position)
    {
        Tweens.KillAll(Car);
        _particleSystem.StopAndClear();
        Put(position);
    }

    /// <summary>From where it stands when this is called, over the dust of its wheels.</summary>
    public Sequence SetProgressBarPositionTween(float position) => Sequence.On(Car)
        .AppendCall(() =>
        {
            SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.ProgressBarFill);
            _particleSystem.Play();
        })
        .Append(Tween.Number(_height, position, Seconds, Put, Car).With(Ease.InOutSine));

    protected override void OnCreated() => Car.Add(new GameObject("Dust").At(0, TailY).With(_particleSystem));

    private void Put(float position)
    {
        _height = position;
        float foot = _startYPos - Below;
        Road.SpriteRenderer.Size = new(Width, Math.Max(Width, position - foot));
        Road.Transform.LocalPosition = Road.Transform.LocalPosition with { Y = (position + foot) / 2 };
        Car.Transform.LocalPosition = Car.Transform.LocalPosition with { Y = position };
    }
}
