using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;
using System.Numerics;

namespace Modules.Contexts.Home.KeyBlaze;

/// <summary>A look up the stairs of the lane, in the frame of a pop-up.</summary>
internal static class LanePicture
{
    /// <summary>Where the stairs begin, counted from the middle of the whole picture.</summary>
    private const float StairsY = 3.3f;

    public static BasicUIElement Create(float width, float height)
    {
        const float Rim = 0.06f; // the frame covers it
        var lane = Kit.Picture("events/keys/lane", width);
        float scale = width / Kit.View.X;
        var view = new GameObject("Lane").With(new MaskGroup()).Add(
            new GameObject("Opening").With(new SpriteMask { Sprite = Art.Get("ui/white"), Size = new Vector2(width - 2 * Rim, height - 2 * Rim) }),
            lane.Object.At(0, height / 2 - StairsY * scale - 0.3f));
        return new GameObject("Picture").Add(view, Kit.Sliced("ui/window", width, height).Object)
            .Add(new BasicUIElement(new Vector2(width, height)) { Piece = Piece.Picture });
    }
}
