using System.Numerics;
using Engine.Hosting;

namespace Modules.Infrastructure.Lists;

/// <summary>Where the content stands to its window, and how hard it is to pull.</summary>
public abstract partial class Scroller
{
    private const float RubberStiffness = 0.55f;

    public Vector2 GetViewSize() => Size;

    /// <summary>The height in the world of what the window's lower edge shows.</summary>
    public float GetScreenBottomWorldPosition() => World.Current.Camera?.ViewportToWorld(Vector2.Zero, 0).Y ?? float.MaxValue;

    /// <summary>What is left of a pull beyond an end: never more than the view's size.</summary>
    public static float RubberDelta(float overStretching, float viewSize) =>
        MathF.Sign(overStretching) * (1 - 1 / (MathF.Abs(overStretching) * RubberStiffness / viewSize + 1)) * viewSize;

    public float GetResistedScrollAmount(float amount, float distance) => amount / (distance * ScrollResistance + 1);

    public static bool DoesContentMovingUp(float amount) => amount > 0;

    public bool IsContentExceedingUpper(float position) => position > Limits.Max;

    public bool IsContentExceedingLowerLimit(float position) => position < Limits.Min;

    public bool IsContentExceedingUpperLimitAndScrolledUp(float amount, float position) =>
        DoesContentMovingUp(amount) && IsContentExceedingUpper(position);

    public bool IsContentExceedingLowerLimitAndScrolledDown(float amount, float position) =>
        amount < 0 && IsContentExceedingLowerLimit(position);
}
