using System.Numerics;
using Engine.Content;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.CanyonRoad;

/// <summary>So much of a rock as looks out of the water, from its head down. One that is higher than the drawing is stretched.</summary>
public sealed class CanyonRoadStone : Component
{
    private readonly Sprite _whole = Art.Get("events/race/rock");
    private readonly Image _picture = Kit.Picture("events/race/rock");
    private readonly float _above;

    public CanyonRoadStone(float above)
    {
        _above = above;
        new GameObject("Stone").Add(_picture).Object.Add(this);
        Sink(0);
    }

    /// <summary>So deep below its first height.</summary>
    public void Sink(float depth)
    {
        float above = Math.Max(0.1f, _above - depth), stretched = Math.Max(1, _above / _whole.Size.Y);
        int pixels = Math.Clamp((int)(_whole.Height * above / stretched / _whole.Size.Y), 1, _whole.Height);
        var size = new Vector2(_whole.Size.X, above);
        _picture.Sprite = new Sprite(_whole.Name, _whole.Page, _whole.X, _whole.Y, _whole.Width, pixels) { Size = size, Pivot = new Vector2(0.5f, 1) };
        _picture.SpriteRenderer.Size = size;
    }
}
