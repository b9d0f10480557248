using System.Numerics;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>
/// Finds places for flowers on one wall cell, in a quad whose corners reach out to where the wall goes on. All is measured in cells from
/// the cell's middle.
/// </summary>
/// <param name="isMirrored">Brings the mirrored places for the same numbers.</param>
internal sealed class WallFlowerPositionSetter(WallDirectionSetterComponent wall, Random random, bool isMirrored)
{
    private const float Inner = 0.03f, Outer = 0.3f;

    private readonly Vector2 _topLeft = Corner(wall.TopLeftCorner, -1, 1), _topRight = Corner(wall.TopRightCorner, 1, 1);
    private readonly Vector2 _bottomLeft = Corner(wall.BottomLeftCorner, -1, -1), _bottomRight = Corner(wall.BottomRightCorner, 1, -1);

    /// <summary>Mostly near the quad's middle.</summary>
    public Vector2 FindNearMiddle() => At(GenerateGaussian(), GenerateGaussian(), GenerateGaussian());

    public Vector2 FindAnywhere() => At(random.NextSingle(), random.NextSingle(), random.NextSingle());

    private static Vector2 Corner(WallCornerType type, int x, int y) => new(
        x * (type is WallCornerType.LinearX or WallCornerType.Close ? Outer : Inner),
        y * (type is WallCornerType.LinearY or WallCornerType.Close ? Outer : Inner));

    private Vector2 At(float top, float bottom, float up) =>
        Vector2.Lerp(Vector2.Lerp(_bottomLeft, _bottomRight, Across(bottom)), Vector2.Lerp(_topLeft, _topRight, Across(top)), up);

    private float Across(float way) => isMirrored ? 1 - way : way;

    /// <summary>From 0 to 1, in a bell curve.</summary>
    private float GenerateGaussian()
    {
        float reach = MathF.Sqrt(-2 * MathF.Log(1 - random.NextSingle()));
        return Math.Clamp(0.5f + 0.25f * reach * MathF.Sin(MathF.Tau * random.NextSingle()), 0, 1);
    }
}
