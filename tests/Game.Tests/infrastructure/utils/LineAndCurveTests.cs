using System.Numerics;
using Modules.Infrastructure;

namespace Game.Tests.Infrastructure;

public sealed class LineAndCurveTests
{
    [Theory]
    [InlineData("0 0 2 2", "0 2 2 0", "1 1")]
    [InlineData("0 0 1 1", "1 1 2 0", "1 1")]
    [InlineData("0 0 2 0", "1 0 3 0", "1.5 0")]
    [InlineData("0 0 2 0", "3 0 1 0", "1.5 0")]
    [InlineData("0 0 1 0", "2 0 3 0", null)]
    [InlineData("0 0 1 0", "0 1 1 1", null)]
    [InlineData("0 0 1 1", "3 0 3 9", null)]
    public void Segments_meet(string p, string q, string? at)
    {
        var (a, b) = (Numbers(p), Numbers(q));

        bool meet = LineUtils.IntersectLineSegments2D(new(a[0], a[1]), new(a[2], a[3]), new(b[0], b[1]), new(b[2], b[3]), out var point);

        Assert.Equal(at is not null, meet);
        float[] expected = Numbers(at ?? "0 0");
        Assert.Equal(new Vector2(expected[0], expected[1]), point);
    }

    [Fact]
    public void A_curve_is_as_long_as_its_pieces()
    {
        Vector3[] straight = [Vector3.Zero, new(1, 0, 0), new(2, 0, 0)];
        Vector3[] bent = [Vector3.Zero, new(1, 5, 0), new(2, 0, 0)];

        Assert.Equal(2, BezierUtils.GetBezierPathLength(straight, 100), 0.001f);
        Assert.Equal(2, BezierUtils.GetBezierPathLength(bent, 1), 0.001f);
        Assert.InRange(BezierUtils.GetBezierPathLength(bent, 100), 5.5f, 6);
    }

    [Fact]
    public void A_jump_is_highest_in_the_middle()
    {
        Vector3 At(float time) => BezierUtils.CalcJumpVector(Vector3.Zero, new(2, 0, 0), time, new(0, 9, 0), 3);

        Assert.Equal([Vector3.Zero, new(1, 3, 0), new(2, 0, 0)], [At(0), At(0.5f), At(1)]);
    }

    private static float[] Numbers(string text) =>
        Array.ConvertAll(text.Split(' '), number => float.Parse(number, System.Globalization.CultureInfo.InvariantCulture));
}
