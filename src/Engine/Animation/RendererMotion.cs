using System.Numerics;
using Engine.Rendering;

namespace Engine.Animation;

/// <summary>What anything seen can do: change its colour, fade, and, as a sprite, grow without stretching its corners.</summary>
public static class RendererMotion
{
    public static ValueTween ColorTo(this Renderer renderer, Color color, float seconds) => new ValueTween<Renderer>(
        renderer, renderer, color.ToVector(), seconds,
        static r => r.Color.ToVector(), static (r, v) => r.Color = new Color(v.X, v.Y, v.Z, v.W));

    public static ValueTween FadeTo(this Renderer renderer, float alpha, float seconds) => new ValueTween<Renderer>(
        renderer, renderer, alpha, seconds, static r => new Vector4(r.Alpha), static (r, v) => r.Alpha = v.X);

    public static ValueTween SizeTo(this SpriteRenderer renderer, Vector2 size, float seconds) => new ValueTween<SpriteRenderer>(
        renderer, renderer, new Vector4(size, 0, 0), seconds,
        static r => new Vector4(r.Size ?? r.Sprite?.Size ?? default, 0, 0), static (r, v) => r.Size = new Vector2(v.X, v.Y));
}
