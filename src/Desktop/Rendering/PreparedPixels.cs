using Engine.Content;
using Engine.Rendering;

namespace Desktop.Rendering;

/// <summary>
/// Unpacks pictures on other cores: the first ones while the window is still being opened, others ahead of their first use. Any thread may
/// ask for it.
/// </summary>
internal sealed class PreparedPixels
{
    private readonly Dictionary<ITexture, (Task<List<Strip>> Strips, int Skipped)> _tasks = new(ReferenceEqualityComparer.Instance);

    private readonly record struct Strip(int Level, int Top, int Width, int Rows, byte[] Data);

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
                _tasks[pixels] = known = Unpack(pixels, detail.Skipped(pixels));
            return known.Strips;
        }
    }

    /// <summary>One that waits to be read, if any is ready.</summary>
    public IPixels? FindReady()
    {
        lock (_tasks)
            foreach (var (texture, (strips, _)) in _tasks)
                if (strips.IsCompletedSuccessfully)
                    return (IPixels)texture;
        return null;
    }

    public void Forget(IPixels pixels)
    {
        lock (_tasks)
            _tasks.Remove(pixels);
    }

    /// <summary>Reads them from where they are ready, else from where they come from.</summary>
    /// <param name="skipped">Levels that nobody will miss.</param>
    public void Read(IPixels pixels, int skipped, RowReader reader)
    {
        bool isReady;
        (Task<List<Strip>> Strips, int Skipped) ready;
        lock (_tasks)
            isReady = _tasks.Remove(pixels, out ready) && ready.Skipped <= skipped;
        if (!isReady)
        {
            pixels.Read(reader);
            return;
        }

        foreach (var (level, top, width, rows, data) in ready.Strips.GetAwaiter().GetResult())
            reader(level, top, width, rows, data);
    }

    private static (Task<List<Strip>> Strips, int Skipped) Unpack(IPixels pixels, int skipped) => (Task.Run(() =>
    {
        List<Strip> strips = [];
        pixels.Read((level, top, width, rows, data) =>
        {
            if (level >= skipped)
                strips.Add(new Strip(level, top, width, rows, [.. data]));
        });
        return strips;
    }), skipped);
}
