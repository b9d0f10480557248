using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>A framed look at a piece of the climb. What stands in it is cut by its frame.</summary>
public static class BroomStreakPicture
{
    /// <param name="sky">"low", "middle" or "high".</param>
    public static Image Create(string sky, float width, float height, params ReadOnlySpan<GameObject> things)
    {
        var picture = Kit.Stretched("events/moon/sky-" + sky, width, height);
        picture.Object.Add(new GameObject("Seen").With(new MaskGroup())
            .Add(new GameObject("Opening").With(new SpriteMask { Sprite = Art.Get("ui/white"), Size = new Vector2(width, height) })).Add(things));
        return Kit.Window(picture);
    }
}
