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
    private const int FramesToKeep = 60 * 30;
    private const double LoadingMilliseconds = 3;

    private readonly Dictionary<ITexture, Entry> _entries = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<ITexture, TaskCompletionSource> _awaited = new(ReferenceEqualityComparer.Instance);
    private readonly List<ITexture> _unused = [];
    private int _frame;

    /// <summary>To be set before each frame.</summary>
    public Detail Detail { get; set; }

    private sealed record Entry(Texture2D Texture)
    {
        /// <summary>Levels that were left out.</summary>
        public int Skipped;

        public int LastUse;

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

            entry.LastUse = _frame;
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
            if (command.Texture is { } texture && _entries.TryGetValue(texture, out var entry))
                entry.LastUse = _frame;
    }

    /// <summary>The version of a painting that is there, if any is.</summary>
    public int? VersionOf(Painting painting) => _entries.TryGetValue(painting, out var entry) ? entry.Version : null;

    public void Keep(Painting painting, int version, Texture2D painted)
    {
        if (_entries.TryGetValue(painting, out var old))
            old.Texture.Dispose();
        _entries[painting] = new Entry(painted) { Version = version, LastUse = _frame };
    }

    /// <summary>One a frame, or a few small ones, so that no frame is long.</summary>
    public void LoadReady()
    {
        long begun = Stopwatch.GetTimestamp();
        while (prepared.FindReady() is { } ready && (World.Current.Backstage.IsHurrying || Stopwatch.GetElapsedTime(begun).TotalMilliseconds < LoadingMilliseconds))
            _ = this[ready];
    }

    public void EndFrame()
    {
        if (++_frame % 256 != 0)
            return;
        foreach (var (texture, entry) in _entries)
            if (_frame - entry.LastUse > FramesToKeep)
                _unused.Add(texture);
        foreach (var texture in _unused)
            if (_entries.Remove(texture, out var entry))
                entry.Texture.Dispose();
        _unused.Clear();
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
