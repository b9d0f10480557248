using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Journey;

/// <summary>The part of the road that the player has driven. It lies in the list and scrolls along; the player's car is its upper end.</summary>
public sealed class JourneyProgressBarController : Component
{
    private const float Width = 1.76f;
    private const float Below = 12; // goes on beyond the lowest thing, so that its foot is never seen
    private const float Seconds = 0.7f;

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
        Put(position);
    }

    /// <summary>From where it stands when this is called.</summary>
    public Sequence SetProgressBarPositionTween(float position) => Sequence.On(Car)
        .AppendCall(() => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.ProgressBarFill))
        .Append(Tween.Number(_height, position, Seconds, Put, Car).With(Ease.InOutSine));

    private void Put(float position)
    {
        _height = position;
        float foot = _startYPos - Below;
        Road.SpriteRenderer.Size = new(Width, Math.Max(Width, position - foot));
        Road.Transform.LocalPosition = Road.Transform.LocalPosition with { Y = (position + foot) / 2 };
        Car.Transform.LocalPosition = Car.Transform.LocalPosition with { Y = position };
    }
}
