using System.Numerics;

namespace Engine.Animation;

/// <summary>Tweens that move no object by themselves.</summary>
public abstract partial class Tween
{
    /// <summary>Hands a running number to a function. It ends with the target, if there is one.</summary>
    public static ValueTween Number(float from, float to, float seconds, Action<float> apply, object? target = null) =>
        new NumberTween(from, to, seconds, apply, target);

    /// <summary>Calls once after a time, or at the end of every round when it loops.</summary>
    public static Tween Delay(float seconds, Action call, object? target = null) => new DelayedCall(seconds, call, target);

    private sealed class NumberTween(float from, float to, float seconds, Action<float> apply, object? target)
        : ValueTween(target, to, seconds)
    {
        private protected override Vector4 Read() => new(from);

        private protected override void Write(Vector4 value) => apply(value.X);
    }

    private sealed class DelayedCall(float seconds, Action call, object? target) : Tween(target, seconds)
    {
        private protected override void Begin()
        {
        }

        private protected override void Apply(float progress)
        {
        }

        private protected override void EndRound() => Call(call);
    }
}
