using System.Numerics;

namespace Modules.Infrastructure;

public enum AnchorType
{
    None = 0,
    TopLeft = 1,
    TopRight = 2,
    TopCenter = 3,
    MidLeft = 4,
    MidRight = 5,
    MidCenter = 6,
    BottomLeft = 7,
    BottomRight = 8,
    BottomCenter = 9,
    Default = MidCenter,
}

/// <summary>A point of a box.</summary>
public sealed record Anchor(AnchorType AnchorType, Vector2 ReferenceOffset)
{
    /// <summary>In a box from (0, 0) at the lower left to (1, 1).</summary>
    public static Vector2 GetAnchorVector(AnchorType anchorType) => anchorType switch
    {
        AnchorType.TopLeft => new(0, 1),
        AnchorType.TopRight => new(1, 1),
        AnchorType.TopCenter => new(0.5f, 1),
        AnchorType.MidLeft => new(0, 0.5f),
        AnchorType.MidRight => new(1, 0.5f),
        AnchorType.MidCenter => new(0.5f, 0.5f),
        AnchorType.BottomRight => new(1, 0),
        AnchorType.BottomCenter => new(0.5f, 0),
        _ => default,
    };
}
