using System.Numerics;
using BakedFluid;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;

namespace Stage.Scenes;

/// <summary>How liquid and bottles move in <see cref="Bottles"/>.</summary>
internal static class LiquidMotion
{
    private const string Begins = nameof(WaterShapeAnimationRenderer.StartedAnimation);
    private const string Ends = nameof(WaterShapeAnimationRenderer.StoppedAnimation);

    public static readonly Sprite Band = new("band", PlainTextures.Band, 0, 0, 1, 64) { Size = Vector2.One };

    private static readonly Sprite Jet = new("jet", PlainTextures.White, 0, 0, 1, 1) { Size = Vector2.One, Pivot = new Vector2(0.5f, 1) };

    public static readonly Clip[] Clips =
    [
        Waves("idle", 0.01f, (0, 0)).At(0, Ends),
        Waves("begin", 0.25f, (0, 0), (0.25f, 0.1f)).At(0, Begins),
        Waves("rise", 0.5f, (0, 0.1f), (0.25f, -0.1f), (0.5f, 0.1f)).Looping(),
        Waves("end", 0.9f, (0, 0.1f), (0.2f, -0.07f), (0.42f, 0.045f), (0.64f, -0.02f), (0.9f, 0)).At(0.9f, Ends),
    ];

    public static readonly WaterAnimationConfigs Configs = new(Steps(), Steps());

    public static readonly LiquidShapeCustomControllerConfig Falls = new()
    {
        DistanceToBottleIfBottomWater = [new(1, 1.6f), new(2, 2.4f), new(3, 3.2f), new(4, 4)],
    };

    public static readonly WaterLineAnimationConfig Stream = new()
    {
        WaterLineSprites = [Jet, Jet, Jet], XSize = 0.2f, StartToDropAnimationDuration = 0.25f, DropTheLineAnimationDuration = 0.25f,
    };

    public static readonly BottleAnimationConfig Pour = new()
    {
        RiseHeight = 0.6f, RiseBottleDuration = 0.25f, RiseAnimationCurve = Curve.EaseInOut,
        RiseOffset = new Vector3(-0.35f, 0.9f, 0), MoveToTargetSpeed = 7, MoveToTargetMinDuration = 0.5f, MoveToTargetAnimationCurve = Curve.EaseInOut,
        AnimationCurveBetweenStep1AndStep2 = Curve.Linear, StartWaterLineAnimationAt = 0.1f, WaterLineDuration = 1.1f,
        ApplyResultForTargetAt = 0.25f,
        MoveToInitialPositionSpeed = 7, MoveToInitialPositionMinDuration = 0.5f, MoveToInitialPositionAnimationCurve = Curve.EaseInOut,
        RotationsByHeights = [new(0, 30), new(1, 55), new(2, 72), new(3, 84), new(4, 92)],
    };

    private static Clip Waves(string name, float seconds, params ReadOnlySpan<(float, float)> heights)
    {
        (float, float)[] mirrored = [.. heights.ToArray().Select(key => (key.Item1, -key.Item2))];
        return new Clip(name, seconds).Part("left", ClipValue.Y, Curve.Smooth(heights)).Part("right", ClipValue.Y, Curve.Smooth(mirrored));
    }

    private static WaterAnimationConfig[] Steps() => [.. Enumerable.Range(0, 5).Select(units => new WaterAnimationConfig
    {
        FillAmount = units, HeightAnimationDuration = 0.4f * units, TotalAnimationDuration = 0.4f * units + 0.9f,
        IdleAnimationKey = "idle", IdleAnimationKeyWhileThereIsWaterAbove = "idle",
        LoopingStartAnimationKey = "begin", LoopingAnimationKey = "rise", LoopingEndAnimationKey = "end", LevelEntranceAnimationKey = "end",
    })];
}
