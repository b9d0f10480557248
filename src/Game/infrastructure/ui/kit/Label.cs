using System.Numerics;
using Engine.Rendering;

namespace Modules.Infrastructure;

/// <summary>Text on a screen. What is too long for its room shrinks a little; only body text may take a second line.</summary>
public sealed class Label : UIElement
{
    private TextRenderer? _renderer;

    public TextRenderer Renderer => _renderer ??= Object.Get<TextRenderer>()!;

    public string Text
    {
        get => Renderer.Text;
        set
        {
            if (Renderer.Text == value)
                return;
            Renderer.Text = value;
            SizeChanged();
        }
    }

    public override Vector2 Size
    {
        get
        {
            var (min, max) = Renderer.Bounds;
            float lines = Math.Max(1, MathF.Round((max.Y - min.Y) / Renderer.Size));
            return new Vector2(max.X - min.X, lines * Renderer.Size);
        }
    }
}
