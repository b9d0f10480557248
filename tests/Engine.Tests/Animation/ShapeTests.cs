using System.Numerics;
using Engine.Animation;
using Xunit;

namespace Engine.Tests.Animation;

public sealed class ShapeTests
{
    [Fact]
    public void Every_ease_starts_at_0_ends_at_1_and_has_no_gap()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, ease.At(0), 0.0001);
            Assert.Equal(1, ease.At(1), 0.0001);
            for (float t = 0; t < 1; t += 0.001f)
                Assert.True(MathF.Abs(ease.At(t + 0.001f) - ease.At(t)) < 0.05f, $"{ease} jumps at {t}");
        }
    }

    [Theory]
    [InlineData(Ease.InQuad, 0.5f, 0.25f)]
    [InlineData(Ease.OutQuad, 0.5f, 0.75f)]
    [InlineData(Ease.InOutQuad, 0.25f, 0.125f)]
    [InlineData(Ease.OutBack, 0.7f, 1.0802f)]
    [InlineData(Ease.OutBounce, 0.3636f, 1)]
    public void Known_points(Ease ease, float time, float expected) => Assert.Equal(expected, ease.At(time), 0.002);

    [Theory]
    [InlineData(-1, 0, -2)]
    [InlineData(0.5f, 1, 1)]
    [InlineData(3, 4, 6)]
    public void Curves_hold_their_ends_or_go_on(float time, float held, float extended)
    {
        var curve = Curve.Lines((0, 0), (2, 4));
        Assert.Equal(time is > 0 and < 2 ? 1 : held, curve.At(time));
        Assert.Equal(extended, curve.Extended().At(time));
    }

    [Fact]
    public void Smooth_curves_never_overshoot_their_points()
    {
        var curve = Curve.Smooth((0, 0), (0.2f, 1), (0.8f, 1.1f), (1, 0));
        for (float t = 0; t <= 1; t += 0.01f)
            Assert.InRange(curve.At(t), -0.0001f, 1.1001f);
        Assert.Equal(1, curve.At(0.2f), 0.0001);
    }

    [Fact]
    public void Paths_go_through_their_points_at_an_even_speed()
    {
        var smooth = new MotionPath(Vector3.Zero, [new(2, 1, 0), new(4, 0, 0), new(9, 0, 0)]);
        var bezier = new MotionPath(Vector3.Zero, [new(4, 0, 0), new(0, 2, 0), new(4, 2, 0)], PathKind.CubicBezier);

        Assert.Equal(new Vector3(9, 0, 0), smooth.At(1));
        Assert.Contains(Steps(smooth), point => Vector3.Distance(point, new Vector3(2, 1, 0)) < 0.05f);
        Assert.Equal(1.5f, bezier.At(0.5f).Y, 0.01);
        foreach (var path in new[] { smooth, bezier })
            for (int i = 1; i <= 100; i++)
                Assert.Equal(path.Length / 100, Vector3.Distance(path.At((i - 1) / 100f), path.At(i / 100f)), path.Length / 700);

        static IEnumerable<Vector3> Steps(MotionPath path) => Enumerable.Range(0, 200).Select(i => path.At(i / 200f));
    }
}
