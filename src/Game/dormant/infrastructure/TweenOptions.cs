using System.Numerics;
using Engine.Animation;

namespace Modules.Infrastructure;

/// <summary>How long and how a view's motion runs; part of the view's tuning.</summary>
public sealed class TweenOptions
{
    /// <summary>Seconds.</summary>
    public float Duration { get; init; }

    public Ease Ease { get; init; }

    public bool UseAnimationCurve { get; init; }

    public Curve AnimationCurve { get; init; } = Curve.Linear;

    /// <summary>Seconds.</summary>
    public float Delay { get; init; }
}

public class FloatOptions
{
    public required TweenOptions TweenOptions { get; init; }

    public float EndValue { get; init; }

    /// <summary>Begin at <see cref="FromValue"/>, at once, instead of where things are.</summary>
    public bool From { get; init; }

    public float FromValue { get; init; }
}

public sealed class Vector2Options
{
    public required TweenOptions TweenOptions { get; init; }

    public Vector2 EndValue { get; init; }
}

public sealed class Vector3Options
{
    public required TweenOptions TweenOptions { get; init; }

    public Vector3 EndValue { get; init; }

    /// <summary>Begin at <see cref="FromValue"/>, at once, instead of where things are.</summary>
    public bool From { get; init; }

    public Vector3 FromValue { get; init; }
}

public sealed class MaterialOptions : FloatOptions
{
    /// <summary>The name of one of the material's numbers.</summary>
    public required string PropertyID { get; init; }
}

public sealed class PunchOptions
{
    public required Vector3Options Vector3Options { get; init; }

    public int Vibrato { get; init; } = 10;

    public float Elasticity { get; init; } = 1;
}

/// <summary>How the container of a pop-up grows when it opens.</summary>
public sealed class PopUpAnimationConfig
{
    public Vector3 PopupShowFirstScale { get; init; } = new(0.7f);

    public float PopupShowFirstScaleDuration { get; init; } = 0.3f;

    public Curve PopupShowFirstScaleCurve { get; init; } = Curve.Smooth((0, 0), (0.6f, 1.06f), (1, 1));
}
