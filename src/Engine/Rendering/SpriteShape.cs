using System.Numerics;
using Engine.Content;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Cuts a sprite into the quads that show it stretched, sliced or tiled.</summary>
internal static class SpriteShape
{
    /// <param name="flip">-1 mirrors about the pivot.</param>
    public static void Draw(
        DrawList list, Sprite sprite, Vector2 size, SpriteMode mode, Vector2 pivot, Vector2 flip, Transform transform, uint color)
    {
        var matrix = transform.LocalToWorld;
        if (flip != Vector2.One)
            matrix = Matrix4x4.CreateScale(flip.X, flip.Y, 1) * matrix;
        var plane = new Plane2(matrix, sprite.Lift == Vector2.Zero ? default : sprite.Lift * transform.Scale.X);
        var min = -size * pivot;
        if (mode == SpriteMode.Sliced && !sprite.Slices.IsNone)
            DrawSliced(list, sprite, plane, min, size, color);
        else if (mode == SpriteMode.Tiled)
            DrawTiled(list, sprite, plane, min, size, color);
        else
            list.Add(plane, min, min + size, sprite.Low, sprite.High, color);
    }

    private static void DrawSliced(DrawList list, Sprite sprite, in Plane2 plane, Vector2 min, Vector2 size, uint color)
    {
        var slices = sprite.Slices;
        // Too small for its margins, a panel shrinks them rather than turning itself inside out.
        float shrink = MathF.Min(1, MathF.Min(size.X / (slices.Left + slices.Right), size.Y / (slices.Top + slices.Bottom)));
        Span<float> x = [0, slices.Left * shrink, size.X - slices.Right * shrink, size.X];
        Span<float> y = [0, slices.Bottom * shrink, size.Y - slices.Top * shrink, size.Y];
        var (left, right) = Middle(slices.Left / sprite.Size.X, 1 - slices.Right / sprite.Size.X, (x[2] - x[1]) / shrink / sprite.Size.X);
        var (top, bottom) = Middle(slices.Top / sprite.Size.Y, 1 - slices.Bottom / sprite.Size.Y, (y[2] - y[1]) / shrink / sprite.Size.Y);
        // From and to for each column, left to right, and for each row, from the lowest up.
        Span<float> u = [0, slices.Left / sprite.Size.X, left, right, 1 - slices.Right / sprite.Size.X, 1];
        Span<float> v = [1, 1 - slices.Bottom / sprite.Size.Y, bottom, top, slices.Top / sprite.Size.Y, 0];
        var texture = sprite.High - sprite.Low;
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
            {
                if (x[column + 1] - x[column] < 1e-4f || y[row + 1] - y[row] < 1e-4f)
                    continue;
                list.Add(
                    plane,
                    min + new Vector2(x[column], y[row]),
                    min + new Vector2(x[column + 1], y[row + 1]),
                    sprite.Low + texture * new Vector2(u[2 * column], v[2 * row + 1]),
                    sprite.Low + texture * new Vector2(u[2 * column + 1], v[2 * row]),
                    color);
            }
    }

    /// <summary>The part of the stretched middle that is drawn. Pressed together into a narrow strip, all of it would be a seam.</summary>
    private static (float Low, float High) Middle(float low, float high, float room)
    {
        if (high - low >= 1)
            return (low, high); // without margins on this axis it is the whole picture
        float centre = (low + high) / 2, half = MathF.Min(high - low, room) / 2;
        return (centre - half, centre + half);
    }

    private static void DrawTiled(DrawList list, Sprite sprite, in Plane2 plane, Vector2 min, Vector2 size, uint color)
    {
        var count = size / sprite.Size;
        if (sprite.Page.Repeats)
        {
            list.Add(plane, min, min + size, sprite.Low, sprite.Low + (sprite.High - sprite.Low) * count, color);
            return;
        }

        for (int row = 0; row < count.Y; row++)
            for (int column = 0; column < count.X; column++)
            {
                var part = Vector2.Min(Vector2.One, count - new Vector2(column, row));
                var corner = min + sprite.Size * new Vector2(column, row);
                var (low, high) = (sprite.Low, sprite.High);
                low.Y = high.Y - (high.Y - low.Y) * part.Y;
                high.X = low.X + (high.X - low.X) * part.X;
                list.Add(plane, corner, corner + sprite.Size * part, low, high, color);
            }
    }
}
