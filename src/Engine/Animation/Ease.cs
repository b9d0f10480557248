namespace Engine.Animation;

/// <summary>How a motion spends its time. In: slow start. Out: slow end.</summary>
public enum Ease
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,
}

public static class Eases
{
    private const float Overshoot = 1.70158f;

    /// <summary>Progress at a time between 0 and 1. Back and elastic leave that range on the way.</summary>
    public static float At(this Ease ease, float t)
    {
        if (ease == Ease.Linear)
            return t;
        if (t <= 0)
            return 0;
        if (t >= 1)
            return 1;
        // The members come in threes: in, out, in-out.
        int shape = ((int)ease - 1) / 3;
        return (((int)ease - 1) % 3) switch
        {
            0 => In(shape, t),
            1 => 1 - In(shape, 1 - t),
            _ when t < 0.5f => In(shape, 2 * t) / 2,
            _ => 1 - In(shape, 2 - 2 * t) / 2,
        };
    }

    private static float In(int shape, float t) => shape switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => MathF.Pow(2, 10 * (t - 1)) - 0.001f * (1 - t),
        6 => 1 - MathF.Sqrt(1 - t * t),
        7 => t * t * ((Overshoot + 1) * t - Overshoot),
        8 => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * 2 * MathF.PI / 0.3f),
        _ => 1 - Bounce(1 - t),
    };

    private static float Bounce(float t)
    {
        const float strength = 7.5625f;
        float rest = t switch
        {
            < 1 / 2.75f => 0,
            < 2 / 2.75f => 1.5f,
            < 2.5f / 2.75f => 2.25f,
            _ => 2.625f,
        };
        float floor = rest switch { 0 => 0, 1.5f => 0.75f, 2.25f => 0.9375f, _ => 0.984375f };
        t -= rest / 2.75f;
        return strength * t * t + floor;
    }
}
