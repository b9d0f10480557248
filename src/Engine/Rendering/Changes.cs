namespace Engine.Rendering;

/// <summary>
/// Where a picture differs from the last one. The same calls, drawn again in these areas only, make the new picture of the old one: elsewhere
/// the same things lie over each other in the same order.
/// </summary>
public sealed class Changes
{
    /// <summary>From here on it is cheaper to draw all of it, at once and straight into the window.</summary>
    private const float Much = 0.5f;

    private readonly AreaSet _all = new();
    private readonly AreaSet _scene = new();

    /// <summary>Most of the picture is new, or all may be.</summary>
    public bool AreMany { get; private set; } = true;

    public ReadOnlySpan<Area> Areas => _all.Span;

    /// <summary>Those below the interface.</summary>
    public ReadOnlySpan<Area> InScene => _scene.Span;

    internal void Forget() => AreMany = true;

    internal void Find(in DrawnThings last, in DrawnThings next)
    {
        _all.Clear();
        _scene.Clear();
        int first = 0, end = 0, most = Math.Min(last.Calls.Length, next.Calls.Length);
        for (; first < most && AreAlike(last.Calls[first], next.Calls[first]); first++)
            Compare(last, last.Calls[first], next, next.Calls[first]);
        for (; end < most - first && AreAlike(last.Calls[^(end + 1)], next.Calls[^(end + 1)]); end++)
            Compare(last, last.Calls[^(end + 1)], next, next.Calls[^(end + 1)]);
        foreach (ref readonly var call in last.Calls[first..^end])
            Add(last, call, 0, call.Count);
        foreach (ref readonly var call in next.Calls[first..^end])
            Add(next, call, 0, call.Count);
        AreMany = _all.Size > Much;
    }

    /// <summary>But for the number of things.</summary>
    private static bool AreAlike(in DrawCommand one, in DrawCommand other) => one with { First = 0, Count = 0 } == other with { First = 0, Count = 0 };

    /// <summary>Things come and go in the middle of a call, so it is compared from both ends.</summary>
    private void Compare(in DrawnThings last, in DrawCommand before, in DrawnThings next, in DrawCommand now)
    {
        ReadOnlySpan<byte> old = last.Looks(before), looks = next.Looks(now);
        int length = looks.Length / now.Count, same = old.CommonPrefixLength(looks) / length, most = Math.Min(before.Count, now.Count), end = 0;
        while (end < most - same && old[^((end + 1) * length)..^(end * length)].SequenceEqual(looks[^((end + 1) * length)..^(end * length)]))
            end++;
        if (before.Count != now.Count)
        {
            Add(last, before, same, before.Count - end);
            Add(next, now, same, now.Count - end);
            return;
        }

        for (int i = same; i < now.Count - end; i++)
            if (!old.Slice(i * length, length).SequenceEqual(looks.Slice(i * length, length)))
            {
                Add(last, before, i, i + 1);
                Add(next, now, i, i + 1);
            }
    }

    private void Add(in DrawnThings things, in DrawCommand call, int from, int to)
    {
        for (int i = from; i < to; i++)
        {
            var area = things.AreaOf(call, call.First + i).Within(Area.Picture);
            if (area.Min.X >= area.Max.X || area.Min.Y >= area.Max.Y)
                continue;
            _all.Add(area);
            if (!call.IsFlat)
                _scene.Add(area);
        }
    }
}
