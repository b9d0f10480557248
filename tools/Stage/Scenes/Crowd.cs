using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Stage.Scenes;

/// <summary>Far more than any screen of the game shows, all of it in motion: 300 meshes, 2,000 sprites, 200 texts, 20 emitters.</summary>
public sealed class Crowd : IStageScene
{
    private const float Width = 10;
    private const float Height = 18;

    private readonly Random _random = new(7);

    public void Build(Scene scene)
    {
        scene.Add(new GameObject("Camera").At(0, 0, -65).With(new Camera { IsOrthographic = false, Lean = 0.27f }));
        var ball = Ball();
        Fill(scene, 300, i => new MeshRenderer { Mesh = ball, Color = Palette(i) });
        Sprite[] icons = [Art.Get("icons/star"), Art.Get("icons/coin"), Art.Get("icons/heart"), Art.Get("icons/key-blue")];
        Fill(scene, 2000, i => new SpriteRenderer { Sprite = icons[i % icons.Length], Size = new Vector2(0.4f), Layer = Layers.Air });
        Fill(scene, 200, i => new TextRenderer { Text = $"Level {i}", Size = 0.4f, Layer = Layers.Flat });
        var sparks = new ParticleEffect { Sprites = [icons[0]], Rate = 20, Size = 0.2f, Speed = (0.5f, 1.5f) };
        Fill(scene, 20, _ => new ParticleEmitter { Effect = sparks, PlaysAtOnce = true, Layer = Layers.Flat });
    }

    private static Mesh Ball()
    {
        var builder = new MeshBuilder();
        builder.Ball(new Surface(Color.White, 1, 1), default, new Vector3(0.3f), 24, 10);
        return builder.Build("Ball", new Footprint(new Vector2(0.25f), 0.3f, 0.25f));
    }

    private static Color Palette(int index) => Color.Hex(new[] { 0xE62C4C, 0x2C8CE6, 0x35B45A, 0xF5B82E, 0x9A55D8 }[index % 5]);

    private void Fill(Scene scene, int count, Func<int, Renderer> render)
    {
        for (int i = 0; i < count; i++)
        {
            var node = new GameObject().At(Somewhere(Width), Somewhere(Height)).With(render(i));
            node.MoveLocalXTo(Somewhere(Width), 1 + 3 * _random.NextSingle()).With(Ease.InOutSine).Loop(-1, LoopMode.BackAndForth);
            scene.Add(node);
        }
    }

    private float Somewhere(float size) => (_random.NextSingle() - 0.5f) * size;
}
