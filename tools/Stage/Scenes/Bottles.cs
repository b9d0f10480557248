using System.Numerics;
using BakedFluid;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Stage.Scenes;

/// <summary>Liquid in bottles, which no player meets: one fills, tilts, and pours into the other.</summary>
public sealed class Bottles : IStageScene
{
    private static readonly Color Berry = Color.Hex(0xE62C4C), Sea = Color.Hex(0x1FA3D8), Sun = Color.Hex(0xFFB21E);

    public void Build(Scene scene)
    {
        scene.Add(new GameObject("Camera").At(0, 0, -50).With(new Camera { OrthographicSize = 6 }));
        scene.Add(new GameObject("Wall").With(new SpriteRenderer
        {
            Sprite = Art.Get("scene/wall-tile"), Mode = SpriteMode.Tiled, Layer = Layers.Ground, Size = new Vector2(72, 36),
        }));
        var (left, right) = (new Bottle("left", -1.9f, -4.6f), new Bottle("right", 1.9f, -4.6f));
        scene.Add(left.Object);
        scene.Add(right.Object);
        var stream = new SpriteRenderer { Layer = Layers.Tutorial, IsVisible = false };
        var line = new GameObject("stream").With(stream).Add(new WaterLineAnimationController(stream, LiquidMotion.Stream));
        scene.Add(new GameObject("drip").Add(line.Object));

        right.AddLayer(Sea);
        left.AddLayer(Sun);
        Sequence.On(left.Object)
            .AppendCall(() => { left.Rise(1); right.Rise(1); })
            .AppendInterval(1.4f)
            .AppendCall(() => { left.AddLayer(Berry); left.Rise(2); })
            .AppendInterval(2)
            .AppendCall(() => Pour(left, right, Berry, 2, line));
    }

    /// <summary>The left one is taken up, tilts over the right one until its liquid runs, and returns.</summary>
    private static void Pour(Bottle from, Bottle to, Color color, int units, WaterLineAnimationController line)
    {
        var config = LiquidMotion.Pour;
        var home = from.Object.Transform.LocalPosition;
        var lip = to.Object.Transform.LocalPosition + new Vector3(0, Bottle.Mouth, 0) + config.RiseOffset;
        float begin = config.GetRotationByEmptyCell(Bottle.Units - from.Filled)!.Rotation;
        float end = config.GetRotationByEmptyCell(Bottle.Units - from.Filled + units)!.Rotation;
        float pouring = config.WaterLineDuration;
        Sequence.On(from.Object)
            .Append(from.Object.MoveLocalTo(home + new Vector3(0, config.RiseHeight, 0), config.RiseBottleDuration).With(config.RiseAnimationCurve))
            .Append(Tween.Number(0, 1, Seconds(config.MoveToTargetSpeed, config.MoveToTargetMinDuration), part => Place(part, begin * part))
                .With(config.MoveToTargetAnimationCurve))
            .AppendCall(() =>
            {
                line.Object.Parent!.Transform.LocalPosition = lip;
                line.SetColor(color);
                line.Play(lip.Y - to.Object.Transform.LocalPosition.Y - to.Filled, pouring, leftSide: false).OnComplete(line.Hide);
                to.AddLayer(color);
            })
            .Append(Tween.Number(0, 1, pouring, part =>
            {
                from.Top.SetDropRatio(part);
                Place(1, begin + (end - begin) * config.AnimationCurveBetweenStep1AndStep2.At(part));
            }))
            .Join(Tween.Delay(config.ApplyResultForTargetAt * pouring, () => to.Rise(units)))
            .AppendCall(from.RemoveTop)
            .Append(Tween.Number(1, 0, Seconds(config.MoveToInitialPositionSpeed, config.MoveToInitialPositionMinDuration), part => Place(part, end * part))
                .With(config.MoveToInitialPositionAnimationCurve))
            .Append(from.Object.MoveLocalTo(home, config.RiseBottleDuration).With(config.RiseAnimationCurve));

        float Seconds(float speed, float least) => MathF.Max(least, Vector3.Distance(home, lip) / speed);

        // Its right lip stays above the other's mouth while it tilts.
        void Place(float part, float tilt)
        {
            from.Tilt = tilt;
            var mouth = Vector3.Transform(new Vector3(Bottle.Half, Bottle.Mouth, 0), from.Object.Transform.LocalRotation);
            from.Object.Transform.LocalPosition = Vector3.Lerp(home + new Vector3(0, config.RiseHeight, 0), lip - mouth, part);
        }
    }
}
