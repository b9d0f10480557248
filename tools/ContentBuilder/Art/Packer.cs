namespace ContentBuilder.Art;

/// <summary>Finds a small page on which all rectangles fit. Each goes into the highest free place that holds it.</summary>
public static class Packer
{
    // Some smaller levels of the page stay clean if every picture begins on a multiple of this.
    private const int Grid = 8;

    public readonly record struct Place(int X, int Y, int Width, int Height)
    {
        public int Right => X + Width;

        public int Bottom => Y + Height;

        public bool Contains(Place other) => X <= other.X && Y <= other.Y && Right >= other.Right && Bottom >= other.Bottom;

        public bool Touches(Place other) => X < other.Right && other.X < Right && Y < other.Bottom && other.Y < Bottom;
    }

    /// <summary>Returns the page's size and the corners in the order of the given sizes.</summary>
    public static (int Width, int Height, Place[] Places) Pack(IReadOnlyList<(int Width, int Height)> sizes, int largest)
    {
        int widest = sizes.Max(size => Up(size.Width));
        return Enumerable.Range(0, 1 + (largest - widest) / 64).AsParallel().AsOrdered()
            .Select(step => TryPack(sizes, widest + step * 64))
            .Where(page => page.Height <= largest)
            .DefaultIfEmpty((Width: int.MaxValue, Height: 1, Places: []))
            .MinBy(page => (long)page.Width * page.Height) is { Places.Length: > 0 } best
                ? best : throw new InvalidOperationException($"{sizes.Count} pictures don't fit on a page of {largest} x {largest}");
    }

    private static (int Width, int Height, Place[] Places) TryPack(IReadOnlyList<(int Width, int Height)> sizes, int width)
    {
        var free = new List<Place> { new(0, 0, width, 1 << 20) };
        var places = new Place[sizes.Count];
        foreach (int i in Enumerable.Range(0, sizes.Count).OrderByDescending(i => sizes[i].Height).ThenByDescending(i => sizes[i].Width))
        {
            var (wide, high) = (Up(sizes[i].Width), Up(sizes[i].Height));
            var room = free.Where(room => room.Width >= wide && room.Height >= high).MinBy(room => (room.Y, room.X));
            var place = places[i] = new(room.X, room.Y, wide, high);
            var cut = free.Where(room => room.Touches(place)).ToList();
            free.RemoveAll(cut.Contains);
            foreach (var rest in cut.SelectMany(room => Around(room, place)))
                if (!free.Exists(other => other.Contains(rest)))
                {
                    free.RemoveAll(rest.Contains);
                    free.Add(rest);
                }
        }

        return (width, places.Max(place => place.Bottom), places);
    }

    /// <summary>What is left of a free room on the four sides of a taken place.</summary>
    private static IEnumerable<Place> Around(Place room, Place taken)
    {
        if (taken.X > room.X)
            yield return room with { Width = taken.X - room.X };
        if (taken.Right < room.Right)
            yield return room with { X = taken.Right, Width = room.Right - taken.Right };
        if (taken.Y > room.Y)
            yield return room with { Height = taken.Y - room.Y };
        if (taken.Bottom < room.Bottom)
            yield return room with { Y = taken.Bottom, Height = room.Bottom - taken.Bottom };
    }

    private static int Up(int pixels) => (pixels + Grid - 1) / Grid * Grid;
}
