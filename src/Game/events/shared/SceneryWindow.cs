using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Events;

/// <summary>A part of a picture as high as the screen, for the cards that explain an event.</summary>
public static class SceneryWindow
{
    /// <param name="middle">How far the window's middle lies above that of the whole picture.</param>
    /// <param name="things">Stand in it, counted from the window's middle.</param>
    public static Image Create(string picture, Vector2 size, float middle, params ReadOnlySpan<GameObject> things)
    {
        var inside = new GameObject("Inside").With(new MaskGroup()).Add(
            new GameObject("Opening").With(new SpriteMask { Sprite = Art.Get("ui/white"), Size = size }),
            Kit.Picture(picture, size.X).Object.At(0, -middle)).Add(things);
        var window = Kit.Sliced("ui/white", size.X, size.Y);
        window.Piece = Piece.Picture;
        window.Object.Add(inside, Kit.Sliced("ui/window", size.X, size.Y).Object);
        return window;
    }
}
