using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// <summary>What a picture's calls draw, thing by thing: quads, copies of meshes, shadows. Things are numbered as in their buffers.</summary>
public readonly ref struct DrawnThings(
    CameraView view, ReadOnlySpan<DrawCommand> calls, ReadOnlySpan<QuadVertex> corners, ReadOnlySpan<MeshInstance> meshes, ReadOnlySpan<ShadowInstance> shadows)
{
    private readonly CameraView _view = view;
    private readonly ReadOnlySpan<QuadVertex> _corners = corners;
    private readonly ReadOnlySpan<MeshInstance> _meshes = meshes;
    private readonly ReadOnlySpan<ShadowInstance> _shadows = shadows;

    public ReadOnlySpan<DrawCommand> Calls { get; } = calls;

    public static DrawnThings Of(DrawList list) => new(list.View, list.Commands, list.Vertices.Span, list.Instances.Span, list.Shadows.Span);

    /// <summary>All that makes the things of a call look as they do, each of the same length.</summary>
    public ReadOnlySpan<byte> Looks(in DrawCommand call) => call.Kind switch
    {
        DrawKind.Meshes => MemoryMarshal.AsBytes(_meshes.Slice(call.First, call.Count)),
        DrawKind.Shadows => MemoryMarshal.AsBytes(_shadows.Slice(call.First, call.Count)),
        _ => MemoryMarshal.AsBytes(_corners.Slice(call.First * 4, call.Count * 4)),
    };

    /// <summary>Where on the picture a thing is seen; the picture reaches from -1 to 1.</summary>
    public Area AreaOf(in DrawCommand call, int thing)
    {
        var area = Area.Nothing;
        if (call.Kind == DrawKind.Meshes)
        {
            var (min, max) = call.Mesh!.Bounds;
            ref readonly var copy = ref _meshes[thing];
            var view = call.IsFlat ? _view.Upright : _view.Leaning;
            for (int i = 0; i < 8; i++)
            {
                var corner = new Vector4((i & 1) == 0 ? min.X : max.X, (i & 2) == 0 ? min.Y : max.Y, (i & 4) == 0 ? min.Z : max.Z, 1);
                area = area.With(Seen(new Vector3(Vector4.Dot(copy.Row0, corner), Vector4.Dot(copy.Row1, corner), Vector4.Dot(copy.Row2, corner)), view));
            }
        }
        else if (call.Kind == DrawKind.Shadows)
        {
            var (min, max) = Area.Around(_shadows[thing]);
            foreach (var corner in (ReadOnlySpan<Vector3>)[new(min, 0), new(max, 0), new(min.X, max.Y, 0), new(max.X, min.Y, 0)])
                area = area.With(Seen(corner, _view.Leaning));
        }
        else
        {
            var view = call.IsFlat ? _view.Flat : _view.Leaning;
            for (int i = thing * 4; i < thing * 4 + 4; i++)
                area = area.With(Seen(_corners[i].Position, view));
        }

        return area;
    }

    private static Area Seen(Vector3 place, in Matrix4x4 view)
    {
        var seen = Vector4.Transform(place, view);
        var at = new Vector2(seen.X, seen.Y) / seen.W;
        return seen.W > 0 ? new Area(at, at) : Area.Picture; // beside or behind the camera: who knows
    }
}
