using System.Diagnostics;
using Engine.Content;
using Engine.Hosting;
using Engine.Rendering;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Desktop.Rendering;

/// <summary>The graphics card's copies of textures, each made when it is first drawn and given back when nobody needs it any more.</summary>
internal sealed class TextureStore(GraphicsDevice device, PreparedPixels prepared)
{
    private const double SecondsToKeep = 30, SecondsOfUse = 1, SecondsToArrive = 2, SecondsToTidy = 2;

    /// <summary>Bytes that may wait to be seen again: two full pictures of a large window, and most that a small one has.</summary>
    private const long MostUnused = 24 << 20;
    private const double LoadingMilliseconds = 3;

    private readonly Dictionary<ITexture, Entry> _entries = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<ITexture, TaskCompletionSource> _awaited = new(ReferenceEqualityComparer.Instance);
    private readonly List<(ITexture Texture, Entry Entry)> _unused = [];
    private double _nextCleaning;
    private double _tidyFrom = double.MaxValue;

    /// <summary>Something large was given back lately.</summary>
    public bool HasGivenBack { get; set; }

    /// <summary>Grows when a painting has taken the place of its older self, and so all that shows it looks different.</summary>
    public int Repainted { get; private set; }

    /// <summary>To be set before each frame.</summary>
    public Detail Detail { get; set; }

    private sealed record Entry(Texture2D Texture)
    {
        /// <summary>Levels that were left out.</summary>
        public int Skipped;

        /// <summary>In game time.</summary>
        public double LastUse;

        /// <summary>Of a painting.</summary>
        public int Version;
    }

    public Texture2D this[ITexture texture]
    {
        get
        {
            _entries.TryGetValue(texture, out var entry);
            if (entry is null || (entry.Skipped > 0 && entry.Skipped > Detail.Skipped((IPixels)texture)))
            {
                entry?.Texture.Dispose();
                _entries[texture] = entry = texture is EncodedPicture picture
                    ? new Entry(Unpack(picture))
                    : Load(texture as IPixels ?? throw new ArgumentException($"{texture.Name} has no pixels"));
                if (_awaited.Remove(texture, out var awaited))
                    awaited.SetResult();
            }

            entry.LastUse = Now;
            return entry.Texture;
        }
    }

    /// <summary>Ends when the graphics card has the texture, ahead of its first use.</summary>
    public async Task Prepare(ITexture texture)
    {
        if (texture is not IPixels pixels || _entries.ContainsKey(texture))
            return;
        await prepared.Prepare(pixels, Detail);
        if (_entries.ContainsKey(texture))
            return;
        if (!_awaited.TryGetValue(texture, out var awaited))
            _awaited[texture] = awaited = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        await awaited.Task;
    }

    /// <summary>Keeps what stands still: it is not drawn now, but will be again.</summary>
    public void Touch(DrawList list)
    {
        foreach (ref readonly var command in list.Commands)
            if (command.Texture is { } texture)
                _ = Touch(texture);
    }

    /// <summary>False if it isn't there. If it is, it stays for whoever asks.</summary>
    public bool Touch(ITexture texture)
    {
        if (!_entries.TryGetValue(texture, out var entry))
            return false;
        entry.LastUse = Now;
        return true;
    }

    /// <summary>The version of a painting that is there, if any is.</summary>
    public int? VersionOf(Painting painting) => _entries.TryGetValue(painting, out var entry) ? entry.Version : null;

    public void Keep(Painting painting, int version, Texture2D painted)
    {
        if (_entries.TryGetValue(painting, out var old))
        {
            old.Texture.Dispose();
            Repainted++;
        }

        _entries[painting] = new Entry(painted) { Version = version, LastUse = Now };
    }

    /// <summary>One a frame, or a few small ones, so that no frame is long.</summary>
    public void LoadReady()
    {
        long begun = Stopwatch.GetTimestamp();
        while (prepared.FindReady() is { } ready
            && (World.Current.Backstage.IsHurrying || Stopwatch.GetElapsedTime(begun).TotalMilliseconds < LoadingMilliseconds))
        {
            _ = this[ready];
            prepared.Forget(ready); // it may have been there already
        }
    }

    /// <summary>Once the new screen has arrived, so that it doesn't stutter, nothing waits to be seen again for some seconds.</summary>
    public void GiveBackUnseen() => _tidyFrom = Now + SecondsToArrive;

    /// <summary>Once a second it gives back what nobody sees any more, and a second later the system has it.</summary>
    public void EndFrame()
    {
        double now = Now;
        if (now < _nextCleaning)
            return;
        _nextCleaning = now + 1;
        bool isMuchFree = HasGivenBack;
        HasGivenBack = false;
        foreach (var (texture, entry) in _entries)
            if (now - entry.LastUse > SecondsOfUse)
                _unused.Add((texture, entry));
        _unused.Sort(static (one, other) => other.Entry.LastUse.CompareTo(one.Entry.LastUse));
        long size = 0;
        foreach (var (texture, entry) in _unused)
        {
            size += SizeOf(entry.Texture);
            if (size <= MostUnused && now - entry.LastUse <= SecondsToKeep && (now < _tidyFrom || now > _tidyFrom + SecondsToTidy))
                continue;
            _entries.Remove(texture);
            entry.Texture.Dispose();
            HasGivenBack = true;
        }

        _unused.Clear();
        bool isWindowLarge = Detail.Levels == 0; // a small one gains little, and its first board would have to fetch all that anew
        if (isMuchFree && !HasGivenBack && isWindowLarge)
        {
            WindowLibrary.ReleaseCompiler();
            SystemMemory.Trim();
        }
    }

    /// <summary>Whatever came from outside: one that can't be unpacked shows nothing.</summary>
    public Texture2D Unpack(EncodedPicture picture)
    {
        try
        {
            using var bytes = new MemoryStream(picture.Bytes);
            return Texture2D.FromStream(device, bytes, DefaultColorProcessors.PremultiplyAlpha);
        }
        catch (Exception error)
        {
            World.Current.Warn($"The picture {picture.Name} can't be shown: {error.Message}");
            return new Texture2D(device, 1, 1);
        }
    }

    private static double Now => World.Current.Time.Now;

    private static long SizeOf(Texture2D texture) =>
        (long)texture.Width * texture.Height * (texture.Format == SurfaceFormat.Alpha8 ? 1 : 4) * (texture.LevelCount > 1 ? 4 : 3) / 3;

    private Entry Load(IPixels pixels)
    {
        int skipped = Detail.Skipped(pixels);
        var format = pixels.Channels == 1 ? SurfaceFormat.Alpha8 : SurfaceFormat.Color;
        var texture = new Texture2D(
            device, Math.Max(1, pixels.Width >> skipped), Math.Max(1, pixels.Height >> skipped), pixels.Levels > skipped + 1, format);
        prepared.Read(pixels, skipped, (level, top, width, rows, data) =>
        {
            if (level >= skipped && level - skipped < texture.LevelCount)
                texture.SetData(level - skipped, new Rectangle(0, top, width, rows), data.Array!, data.Offset, data.Count);
        });
        return new Entry(texture) { Skipped = skipped };
    }
}
