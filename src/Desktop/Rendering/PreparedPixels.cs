using Engine.Content;
using Engine.Rendering;

namespace Desktop.Rendering;

/// <summary>Unpacks the first pictures on other cores while the window is still being opened.</summary>
internal sealed class PreparedPixels
{
    private readonly Dictionary<ITexture, Task<List<Strip>>> _tasks = new(ReferenceEqualityComparer.Instance);

    private readonly record struct Strip(int Level, int Top, int Width, int Rows, byte[] Data);

    public void Prepare(DrawList list)
    {
        foreach (ref readonly var command in list.Commands)
            if (command.Texture is IPixels pixels && !_tasks.ContainsKey(pixels))
                _tasks[pixels] = Task.Run(() => Unpack(pixels));
    }

    /// <summary>Reads them from where they are ready, else from where they come from.</summary>
    public void Read(IPixels pixels, RowReader reader)
    {
        if (!_tasks.Remove(pixels, out var task))
        {
            pixels.Read(reader);
            return;
        }

        foreach (var (level, top, width, rows, data) in task.GetAwaiter().GetResult())
            reader(level, top, width, rows, data);
    }

    private static List<Strip> Unpack(IPixels pixels)
    {
        List<Strip> strips = [];
        pixels.Read((level, top, width, rows, data) => strips.Add(new Strip(level, top, width, rows, [.. data])));
        return strips;
    }
}
