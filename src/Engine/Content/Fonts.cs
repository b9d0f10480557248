using Engine.Storage;

namespace Engine.Content;

/// <summary>The typeface that ships with the program, backed by further ones for letters that it lacks.</summary>
public static class Fonts
{
    private static readonly Lazy<Font> Shipped = new(() => Open(Resources.PlaceOf("Type")));

    public static Font Default => Shipped.Value;

    public static Font Open(string folder)
    {
        string others = Path.Combine(folder, "others");
        return Font.Open(Directory.EnumerateFiles(folder, "*.font").Single(),
            Directory.Exists(others) ? Directory.EnumerateFiles(others, "*.font").Order(StringComparer.Ordinal).Select(file => Font.Open(file)) : []);
    }
}
