using System.Numerics;
using Engine.Content;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Engine.Staging;

namespace Stage.Scenes;

/// <summary>Everything that the window can draw, each once in a place of its own: three columns, 3 units apart.</summary>
public sealed class Swatches : IStageScene
{
    private static readonly Color Orange = Color.Hex(0xFF8000);

    private static readonly Shader Stripes = new("stripes", """
        uniform sampler2D Image;
        uniform vec4 Tone;
        varying vec4 color;
        varying vec2 uv;
        void main() { gl_FragColor = vec4(Tone.rgb * step(0.5, uv.x), 1.0) * texture2D(Image, uv).a * color.a; }
        """);

    private static Sprite White => Art.Get("ui/white");

    public void Build(Scene scene)
    {
        scene.Add(new GameObject("camera").At(0, 0, -65).With(new Camera { Lean = 0.27f }));

        Show(0, 0, new SpriteRenderer { Sprite = White, Size = new Vector2(2), Color = Orange });
        Show(2, 0, new SpriteRenderer { Sprite = White, Size = new Vector2(2), Color = Color.Hex(0x0000FF) });
        Show(2, 0, new SpriteRenderer { Sprite = White, Size = new Vector2(2), Color = Color.Hex(0xFF0000), Material = Material.Additive, Order = 1 });

        Show(0, 1, null).With(new MaskGroup())
            .Add(new GameObject("hole").At(-0.5f, 0).With(new SpriteMask { Sprite = White, Size = new Vector2(1, 2) }))
            .Add(new GameObject("cut").With(new SpriteRenderer { Sprite = White, Size = new Vector2(2), Color = Orange, Layer = Layers.Flat }))
            .Add(new GameObject("inner").At(0, 0.75f).With(new MaskGroup()).With(new SpriteMask { Sprite = White, Size = new Vector2(2, 0.5f) })
                .Add(new GameObject("cut twice").With(
                    new SpriteRenderer { Sprite = White, Size = new Vector2(2), Color = Color.Hex(0x0000FF), Layer = Layers.Flat, Order = 1 })))
            .Add(new GameObject("cut again").At(0, -0.75f).With(
                new SpriteRenderer { Sprite = White, Size = new Vector2(2, 0.5f), Color = Color.Hex(0xFF0000), Layer = Layers.Flat, Order = 2 }));
        Show(1, 1, new TextRenderer { Text = "H", Size = 3, Style = new TextStyle { Color = Orange, Outline = Color.Hex(0x0000FF) } });
        Show(2, 1, new LineRenderer { Points = { new(-1, 0, 0), new(1, 0, 0) }, Width = static _ =>
            1, Gradient = Gradient.Between(Orange, Color.Hex(0x0000FF)) });

        var builder = new MeshBuilder();
        builder.Ball(new Surface(Color.White, Tint: 1), default, new Vector3(0.8f), 24, 8);
        var ball = builder.Build("ball", new Footprint(new Vector2(0.7f), 0.8f, 0.7f));
        Show(0, 2, new MeshRenderer { Mesh = ball, Color = Color.Hex(0xFF0000) }, Layers.Board);
        Show(1, 2, new MeshRenderer { Mesh = ball, Color = Color.Hex(0x00FF00), Material = Material.Plain }, Layers.Board);
        Show(2, 2, new MeshRenderer { Mesh = ball, Color = Color.Hex(0x0000FF), Alpha = 0.5f, CastsShadow = false }, Layers.Board);

        var material = new Material { Shader = Stripes };
        material.Numbers["Tone"] = new Vector4(0.8f, 0.8f, 0.8f, 1);
        var whole = new Sprite("whole", PlainTextures.White, 0, 0, 1, 1) { Size = new Vector2(9, 6) };
        var ground = new GameObject().With(new SpriteRenderer { Sprite = whole, Material = material });
        scene.Add(new GameObject("ground").At(0, -3).With(
            new PaintingRenderer { Content = () => ground, Min = new Vector2(-4.5f, -3), Max = new Vector2(4.5f, 3), Layer = Layers.Ground }));

        var still = new ParticleEffect { Sprites = [White], Burst = 1, Life = 1000, Size = 2, Speed = 0, Colors = new((0, Orange)) };
        Show(2, 3, new ParticleEmitter { Effect = still, PlaysAtOnce = true });

        // From outside: a good one, and one with little between its head and its end.
        using var file = new MemoryStream();
        Png.Write(file, new Snapshot(2, 2, [.. Enumerable.Repeat<byte[]>([0xFF, 0x80, 0, 0xFF], 4).SelectMany(pixel => pixel)]));
        byte[] photo = file.ToArray();
        Show(0, 4, new SpriteRenderer { Sprite = EncodedPicture.Read("photo", photo)!.ToSprite(2) });
        Show(1, 4, new SpriteRenderer { Sprite = EncodedPicture.Read("torn photo", [.. photo[..40], .. photo[^12..]])!.ToSprite(2) });

        GameObject Show(int column, int row, Renderer? renderer, int layer = Layers.Flat)
        {
            var node = scene.Add(new GameObject().At((column - 1) * 3, 6 - row * 3));
            if (renderer is not null)
                node.Add(renderer).Layer = layer;
            return node;
        }
    }
}
