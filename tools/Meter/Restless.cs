using System.Numerics;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;

namespace Meter;

/// <summary>Finds what keeps a picture from resting.</summary>
internal sealed class Restless(World world)
{
    /// <summary>Less far in a frame, it needs no picture of its own: a part of a unit.</summary>
    private const float Slowly = 0.005f;

    private readonly Dictionary<Renderer, (Matrix4x4 Place, Color Color, object? Look, int Changes, int Hurries)> _known = [];

    /// <summary>Looks on for some seconds, and tells who has changed in how many of the frames, and in how many of them plainly.</summary>
    public async Task<IEnumerable<string>> Watch(double seconds)
    {
        for (double end = world.Time.Now + seconds; world.Time.Now < end; await world.Time.NextFrame())
            foreach (var root in world.Scenes.Loaded.Append(world.Scenes.Lasting).SelectMany(scene => scene.Roots))
                foreach (var renderer in root.GetAllBelow<Renderer>())
                    if (renderer is { IsVisible: true, Color.A: > 0 })
                        Look(renderer);
        return from pair in _known
            where pair.Value.Changes > 0
            orderby pair.Value.Changes descending
            select $"{pair.Value.Changes,5} {pair.Value.Hurries,5}  {PathOf(pair.Key.Object)}";
    }

    private void Look(Renderer renderer)
    {
        object? look = renderer switch
        {
            SpriteRenderer picture => picture.Sprite,
            TextRenderer text => text.Text,
            ParticleEmitter { Count: > 0 } => world.Time.FrameCount,
            _ => null,
        };
        var now = (Place: renderer.Transform.LocalToWorld, renderer.Color, Look: look);
        bool isKnown = _known.TryGetValue(renderer, out var before);
        bool isSame = before.Place == now.Place && before.Color == now.Color && Equals(before.Look, now.Look);
        bool hurries = before.Color != now.Color || !Equals(before.Look, now.Look) || IsFar(renderer, before.Place, now.Place);
        _known[renderer] = (now.Place, now.Color, now.Look, before.Changes + (isKnown && !isSame ? 1 : 0), before.Hurries + (isKnown && hurries ? 1 : 0));
    }

    private static bool IsFar(Renderer renderer, in Matrix4x4 before, in Matrix4x4 now)
    {
        var half = (renderer as SpriteRenderer is { } picture ? picture.Size ?? picture.Sprite?.Size ?? default : default) / 2;
        foreach (var corner in (Vector2[])[half, -half, new(half.X, -half.Y), new(-half.X, half.Y)])
            if (Vector2.Distance(Vector2.Transform(corner, before), Vector2.Transform(corner, now)) > Slowly)
                return true;
        return false;
    }

    private static string PathOf(GameObject thing) => thing.Parent is { } parent ? $"{PathOf(parent)} / {thing.Name}" : thing.Name;
}
