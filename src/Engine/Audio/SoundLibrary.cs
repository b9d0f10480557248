using Engine.Content;
using Engine.Storage;

namespace Engine.Audio;

/// <summary>A sound by its name. Some rise: they have several clips, and quick repetitions climb them.</summary>
public sealed class Sound(string name, IReadOnlyList<SoundClip> steps)
{
    public string Name { get; } = name;

    public IReadOnlyList<SoundClip> Steps { get; } = steps;
}

/// <summary>Finds sounds by name, whatever the case of the letters; "Coin-1", "Coin-2" and so on are the steps of "Coin".</summary>
public sealed class SoundLibrary(string folder)
{
    private static readonly Lazy<SoundLibrary> BuiltIn = new(() => new SoundLibrary(Resources.PlaceOf("Sounds")));

    private readonly Dictionary<string, Sound> _sounds = !Directory.Exists(folder) ? [] :
        Directory.EnumerateFiles(folder, "*.sound").Order(StringComparer.Ordinal).Select(SoundClip.Open)
            .GroupBy(clip => clip.Name.Split('-')[0])
            .ToDictionary(group => group.Key, group => new Sound(group.Key, [.. group]), StringComparer.OrdinalIgnoreCase);

    public static SoundLibrary Shipped => BuiltIn.Value;

    public Sound? Find(string name) => _sounds.GetValueOrDefault(name);
}
