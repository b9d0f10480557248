using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.StreakTournament;

/// <summary>A part of the parade's beach as the picture of a card or a panel.</summary>
internal static class BeachPicture
{
    /// <param name="middle">How far the window's middle lies above that of the whole beach.</param>
    /// <param name="things">Stand on it, counted from the window's middle.</param>
    public static Image Create(Vector2 size, float middle, params ReadOnlySpan<GameObject> things)
    {
        var beach = Kit.Picture("events/hats/beach", size.X);
        var inside = new GameObject("Inside").With(new MaskGroup()).Add(
            new GameObject("Opening").With(new SpriteMask { Sprite = Art.Get("ui/white"), Size = size }), beach.Object.At(0, -middle)).Add(things);
        var window = Kit.Sliced("ui/white", size.X, size.Y);
        window.Piece = Piece.Picture;
        window.Object.Add(inside, Kit.Sliced("ui/window", size.X, size.Y).Object);
        return window;
    }
}
