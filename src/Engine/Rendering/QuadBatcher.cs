using System.Numerics;

namespace Engine.Rendering;

/// <summary>
/// Joins quads into as few calls as their order allows: a quad may slip into an earlier call when it touches nothing that was drawn
/// since. So a row of buttons, each with picture, badge and number, costs as much as one of them.
/// </summary>
internal sealed class QuadBatcher(Buffer<DrawCommand> commands)
{
    private const int LookBack = 20, QuadsBack = 200;

    /// <summary>Quads of one call; vertices are numbered by 16 bits.</summary>
    private const int Most = 16000;

    private readonly Buffer<QuadVertex> _vertices = new(4096);
    private readonly Buffer<int> _commandOf = new(1024);
    private readonly Buffer<Area> _areas = new();
    private readonly Buffer<Area> _quads = new(1024);
    private int _barrier;
    private float _lean;

    /// <summary>All quads in the order of their calls.</summary>
    public Buffer<QuadVertex> Sorted { get; } = new(4096);

    /// <summary>In the order in which they came.</summary>
    public ReadOnlySpan<QuadVertex> Corners => _vertices.Span;

    public int Count => _commandOf.Count;

    /// <summary>Where what comes now is seen: a picture that a mask cuts touches nothing beyond.</summary>
    public Area Opening { get; set; }

    public void Clear(float lean)
    {
        _vertices.Clear();
        _commandOf.Clear();
        _areas.Clear();
        _quads.Clear();
        _barrier = 0;
        _lean = lean;
    }

    /// <summary>What comes now is not drawn before anything that is there.</summary>
    public void Close() => _barrier = commands.Count;

    /// <summary>Room for four corners, clockwise from the upper left, in a call like this one.</summary>
    public void Add(in DrawCommand like, in QuadVertex a, in QuadVertex b, in QuadVertex c, in QuadVertex d)
    {
        var area = Area.Around(a.Position, b.Position, c.Position, d.Position, like.IsFlat ? 0 : _lean).Within(Opening);
        int command = Find(like, area);
        if (command < 0)
        {
            command = commands.Count;
            commands.Add() = like;
            Areas(command) = area;
        }
        else
        {
            ref var known = ref Areas(command);
            known = known.With(area);
        }

        commands[command].Count++;
        _commandOf.Add() = command;
        _quads.Add() = area;
        _vertices.Add() = a;
        _vertices.Add() = b;
        _vertices.Add() = c;
        _vertices.Add() = d;
    }

    /// <summary>Puts the quads where their calls find them.</summary>
    public void Finish()
    {
        int first = 0;
        for (int i = 0; i < commands.Count; i++)
        {
            ref var command = ref commands[i];
            if (command.Kind > DrawKind.Letters)
                continue;
            command.First = first;
            first += command.Count;
            command.Count = 0;
        }

        var sorted = Sorted.Fill(first * 4);
        for (int i = 0; i < _commandOf.Count; i++)
        {
            ref var command = ref commands[_commandOf[i]];
            _vertices.Items.AsSpan(i * 4, 4).CopyTo(sorted[((command.First + command.Count++) * 4)..]);
        }
    }

    /// <summary>The earliest call that it fits into without passing below something that it touches.</summary>
    private int Find(in DrawCommand like, in Area area)
    {
        int found = -1;
        int end = Math.Max(_barrier, commands.Count - LookBack);
        for (int i = commands.Count - 1; i >= end; i--)
        {
            ref var command = ref commands[i];
            if (command.Kind > DrawKind.Letters || command.IsFlat != like.IsFlat)
                break;
            if (Fits(command, like))
                found = i;
            if (Areas(i).Touches(area) && HasTouched(i, area))
                break;
        }

        return found;
    }

    /// <summary>A call whose quads stand all over the window has room between them. Only the latest are looked at; the others count as touched.</summary>
    private bool HasTouched(int command, in Area area)
    {
        int left = commands[command].Count;
        for (int i = _quads.Count - 1, end = Math.Max(0, i - QuadsBack); i >= end && left > 0; i--)
        {
            if (_commandOf[i] != command)
                continue;
            if (_quads[i].Touches(area))
                return true;
            left--;
        }

        return left > 0;
    }

    private static bool Fits(in DrawCommand command, in DrawCommand like) =>
        command.Texture == like.Texture && command.Kind == like.Kind
        && (command.Material == like.Material || (command.Material.Shader ?? like.Material.Shader) is null)
        && command.Mask == like.Mask && command.MaskDepth == like.MaskDepth && command.MaskUse == like.MaskUse && command.Depth == like.Depth
        && command.IsFlat == like.IsFlat
        && !like.ClearsMasks && command.Count < Most;

    private ref Area Areas(int command)
    {
        while (_areas.Count <= command)
            _areas.Add() = default;
        return ref _areas[command];
    }
}
