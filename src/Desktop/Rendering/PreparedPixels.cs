using System.Runtime.InteropServices;
using Engine.Content;
using Engine.Rendering;

namespace Desktop.Rendering;

/// <summary>
/// Unpacks pictures on other cores: the first ones while the window is still being opened, others ahead of their first use. They wait outside
/// of the managed heap, which would keep their room long after they are gone. Any thread may ask for it.
/// </summary>
internal sealed unsafe class PreparedPixels
{
    private readonly Dictionary<ITexture, Task<Unpacked>> _tasks = new(ReferenceEqualityComparer.Instance);
    private readonly byte[] _strip = new byte[1 << 18];

    /// <param name="detail">Of the textures that will be asked for.</param>
    public void Prepare(DrawList list, Detail detail)
    {
        foreach (ref readonly var command in list.Commands)
            if (command.Texture is IPixels pixels)
                Prepare(pixels, detail);
    }

    public Task Prepare(IPixels pixels, Detail detail)
    {
        lock (_tasks)
        {
            if (!_tasks.TryGetValue(pixels, out var known))
                _tasks[pixels] = known = Task.Run(() => new Unpacked(pixels, detail.Skipped(pixels)));
            return known;
        }
    }

    /// <summary>One that waits to be read, if any is ready.</summary>
    public IPixels? FindReady()
    {
        lock (_tasks)
            foreach (var (texture, task) in _tasks)
                if (task.IsCompletedSuccessfully)
                    return (IPixels)texture;
        return null;
    }

    public void Forget(IPixels pixels) => Take(pixels)?.Dispose();

    /// <summary>Reads them from where they are ready, else from where they come from.</summary>
    /// <param name="skipped">Levels that nobody will miss.</param>
    public void Read(IPixels pixels, int skipped, RowReader reader)
    {
        using var ready = Take(pixels);
        if (ready is null || ready.Skipped > skipped)
            pixels.Read(reader);
        else
            ready.Read(reader, _strip);
    }

    /// <summary>Waits for it, if it is being unpacked.</summary>
    private Unpacked? Take(IPixels pixels)
    {
        Task<Unpacked>? task;
        lock (_tasks)
            _tasks.Remove(pixels, out task);
        return task?.GetAwaiter().GetResult();
    }

    private sealed class Unpacked : IDisposable
    {
        private readonly IPixels _pixels;
        private readonly byte* _data;
        private readonly int _size;

        public int Skipped { get; }

        public Unpacked(IPixels pixels, int skipped)
        {
            (_pixels, Skipped) = (pixels, skipped);
            for (int level = skipped; level < pixels.Levels; level++)
                _size += WidthOf(level) * HeightOf(level);
            _data = (byte*)NativeMemory.Alloc((nuint)_size);
            int done = 0;
            pixels.Read((level, _, _, _, data) =>
            {
                if (level < skipped)
                    return;
                data.AsSpan().CopyTo(Data[done..]);
                done += data.Count;
            });
        }

        public void Read(RowReader reader, byte[] strip)
        {
            int done = 0;
            for (int level = Skipped; level < _pixels.Levels; level++)
            {
                var (width, height) = (WidthOf(level), HeightOf(level));
                for (int top = 0, rows; top < height; top += rows)
                {
                    rows = Math.Min(strip.Length / width, height - top);
                    Data.Slice(done, rows * width).CopyTo(strip);
                    done += rows * width;
                    reader(level, top, width / _pixels.Channels, rows, new ArraySegment<byte>(strip, 0, rows * width));
                }
            }
        }

        private Span<byte> Data => new(_data, _size);

        public void Dispose() => NativeMemory.Free(_data);

        /// <summary>In bytes.</summary>
        private int WidthOf(int level) => Math.Max(1, _pixels.Width >> level) * _pixels.Channels;

        private int HeightOf(int level) => Math.Max(1, _pixels.Height >> level);
    }
}
