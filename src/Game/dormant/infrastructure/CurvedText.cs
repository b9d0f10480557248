using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>Bends a line of text: each letter rises by the curve's value at its place, from 0 at the left end to 1 at the right.</summary>
public sealed class CurvedText : Component
{
    public required Curve Curve { get; init; }

    public float CurveScale { get; init; } = 10;

    protected override void OnStarted()
    {
        var text = Object.Get<TextRenderer>()!;
        text.Warp = (_, corners) =>
        {
            float width = text.Bounds.Max.X - text.Bounds.Min.X;
            float middle = (corners[3].X + corners[1].X) / 2;
            float rise = Curve.At((width / 2 + middle) / width) * CurveScale;
            foreach (ref var corner in corners)
                corner.Y += rise;
        };
    }
}
