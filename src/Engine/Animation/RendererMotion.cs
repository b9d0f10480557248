using System.Numerics;
using Engine.Rendering;

namespace Engine.Animation;

/// <summary>What a renderer can do: change its colour, fade, grow, and change the values of its mesh.</summary>
public static class RendererMotion
{
    /// <summary>To a colour, with its alpha.</summary>
    public static ValueTween ColorTo(this Renderer renderer, Color color, float seconds) => new ValueTween<Renderer>(
        renderer,
        renderer,
        color.ToVector(),
        seconds,
        static r => r.Color.ToVector(),
        static (r, v) => r.Color = new Color(v.X, v.Y, v.Z, v.W));

    public static ValueTween FadeTo(this Renderer renderer, float alpha, float seconds) =>
        new ValueTween<Renderer>(renderer, renderer, alpha, seconds, static r => new(r.Alpha), static (r, v) => r.Alpha = v.X);

    /// <summary>To a drawn size in units, from the one that it has.</summary>
    public static ValueTween SizeTo(this SpriteRenderer sprite, Vector2 size, float seconds) => new ValueTween<SpriteRenderer>(
        sprite,
        sprite,
        new Vector4(size, 0, 0),
        seconds,
        static s => new(s.Size ?? s.Sprite?.Size ?? Vector2.Zero, 0, 0),
        static (s, v) => s.Size = new Vector2(v.X, v.Y));

    public static ValueTween BrightnessTo(this MeshRenderer mesh, float brightness, float seconds) => new ValueTween<MeshRenderer>(
        mesh, mesh, brightness, seconds, static m => new(m.Values.Brightness), static (m, v) => m.Values.Brightness = v.X);
}
