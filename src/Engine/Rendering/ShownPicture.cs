using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// <summary>
/// The picture that the window shows. It tells whether the next one is worth its drawing: an equal one isn't, and where nothing but clouds
/// drift by, some a second will do. And it knows what lies behind all that moves, so that this can be kept.
/// </summary>
public sealed class ShownPicture
{
    /// <summary>Nobody misses a step so small: a part of the view's height.</summary>
    private const float Hair = 1f / 960;
    private const int FramesOfDrift = 4;
    private const int PicturesToSettle = 8;

    /// <summary>What hops now and then would else join and leave the kept picture all the time.</summary>
    private const int PicturesToGrow = 12;

    private readonly Buffer<DrawCommand> _commands = new(64);
    private readonly Buffer<QuadVertex> _corners = new(4096);
    private readonly Buffer<MeshInstance> _meshes = new();
    private readonly Buffer<ShadowInstance> _shadows = new();
    private CameraView _view;
    private int _versions;
    private bool _hadStill;
    private int _age;
    private bool _isLost = true;
    private int _pictures;
    private int _steady = int.MaxValue;
    private int _calm;

    /// <summary>
    /// So many calls, from the first on, make a picture that can be kept until <see cref="BackdropVersion"/> changes. A scene belongs to it
    /// as a whole or not at all.
    /// </summary>
    public int Backdrop { get; private set; }

    public int BackdropVersion { get; private set; }

    /// <summary>Counts the pictures.</summary>
    public int Number { get; private set; }

    /// <summary>From the one before this. Not looked for where a kept picture lies behind all that moves.</summary>
    public Changes Changes { get; } = new();

    /// <summary>The next one has to be shown, whatever is on it.</summary>
    public void Forget() => _isLost = true;

    /// <summary>To be asked once a frame.</summary>
    public bool WillDoFor(DrawList next)
    {
        _age++;
        return !_isLost && IsKnown(next) && next.Commands.SequenceEqual(_commands.Span)
            && AreEqual(next.Instances.Span, _meshes.Span) && AreEqual(next.Shadows.Span, _shadows.Span)
            && (AreEqual(next.Vertices.Span, _corners.Span) || _age < FramesOfDrift && Drifts(next));
    }

    /// <summary>To be called with each picture that the window draws, before it does.</summary>
    public void GiveWayTo(DrawList next)
    {
        int same = CountSame(next);
        _steady = Math.Min(_steady, same);
        _calm++;
        if (same < Backdrop)
            Break(next, same);
        else if (++_pictures >= (Backdrop == 0 ? PicturesToSettle : PicturesToGrow))
            Keep(_steady);

        Number++;
        if (Backdrop == 0 && IsKnown(next) && _hadStill == (next.StillVersion != 0) && !HasFlatMeshes(next))
            Changes.Find(new DrawnThings(_view, _commands.Span, _corners.Span, _meshes.Span, _shadows.Span), DrawnThings.Of(next));
        else
            Changes.Forget();

        (_view, _versions, _hadStill, _age, _isLost) = (next.View, Versions(next), next.StillVersion != 0, 0, false);
        next.Commands.CopyTo(_commands.Fill(next.Commands.Length));
        next.Vertices.Span.CopyTo(_corners.Fill(next.Vertices.Count));
        next.Instances.Span.CopyTo(_meshes.Fill(next.Instances.Count));
        next.Shadows.Span.CopyTo(_shadows.Fill(next.Shadows.Count));
    }

    /// <summary>A clock that ticks behind a pop-up is painted anew with all around it; what goes on moving leaves the kept picture.</summary>
    private void Break(DrawList next, int same)
    {
        bool isRare = _calm > PicturesToGrow && Backdrop < next.Commands.Length && next.Commands[Backdrop].IsFlat;
        if (isRare)
            (BackdropVersion, _pictures, _steady) = (BackdropVersion + 1, 0, int.MaxValue);
        else
            Keep(same);
        _calm = 0;
    }

    private void Keep(int calls)
    {
        if (calls != Backdrop)
            (Backdrop, BackdropVersion) = (calls, BackdropVersion + 1);
        (_pictures, _steady) = (0, int.MaxValue);
    }

    /// <summary>Only where no scene moves: play keeps every frame.</summary>
    private bool Drifts(DrawList next)
    {
        if (!next.Commands[0].IsFlat && Backdrop == 0)
            return false;
        float hair = (_view.Max.Y - _view.Min.Y) * Hair;
        var corners = next.Vertices.Span;
        for (int i = 0; i < corners.Length; i++)
            if (Vector3.DistanceSquared(corners[i].Position, _corners[i].Position) > hair * hair
                || corners[i] with { Position = _corners[i].Position } != _corners[i])
                return false;
        return true;
    }

    /// <summary>How many calls draw the same again, from the first on.</summary>
    private int CountSame(DrawList next)
    {
        int same = 0, most = IsKnown(next) ? Math.Min(next.Commands.Length, _commands.Count) : 0;
        while (same < most && IsSame(next, same))
            same++;
        return same < next.Commands.Length && !next.Commands[same].IsFlat ? 0 : same;
    }

    /// <summary>Meshes between the pictures of the interface hide each other, so they need more than a picture.</summary>
    private bool IsSame(DrawList next, int index)
    {
        ref readonly var call = ref next.Commands[index];
        return call == _commands[index] && call.Kind switch
        {
            DrawKind.Meshes => !call.IsFlat && AreEqual(next.Instances.Span, _meshes.Span, call.First, call.Count),
            DrawKind.Shadows => AreEqual(next.Shadows.Span, _shadows.Span, call.First, call.Count),
            _ => AreEqual(next.Vertices.Span, _corners.Span, call.First * 4, call.Count * 4),
        };
    }

    private bool IsKnown(DrawList next) => next.View == _view && Versions(next) == _versions;

    /// <summary>What is drawn anew without any other sign of it. A shader's numbers may change at any time.</summary>
    private int Versions(DrawList next)
    {
        int versions = 0;
        foreach (ref readonly var command in next.Commands)
            versions += command.Material.Shader is null ? ((command.Texture as Painting)?.Version ?? 0) + (command.Mesh?.Version ?? 0) : _versions + 1;
        return versions;
    }

    private static bool HasFlatMeshes(DrawList next)
    {
        foreach (ref readonly var command in next.Commands)
            if (command is { IsFlat: true, Kind: DrawKind.Meshes })
                return true;
        return false;
    }

    private static bool AreEqual<T>(ReadOnlySpan<T> some, ReadOnlySpan<T> others, int first, int count)
        where T : struct => first + count <= others.Length && AreEqual(some.Slice(first, count), others.Slice(first, count));

    private static bool AreEqual<T>(ReadOnlySpan<T> some, ReadOnlySpan<T> others)
        where T : struct => MemoryMarshal.AsBytes(some).SequenceEqual(MemoryMarshal.AsBytes(others));
}
