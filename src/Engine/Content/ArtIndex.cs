using System.Diagnostics.CodeAnalysis;

namespace Engine.Content;

/// <summary>Finds sprites by name, whatever the case of the letters. Knowing a sprite loads no pixels.</summary>
public sealed class ArtIndex
{
    private readonly Dictionary<string, Sprite> _sprites = new(StringComparer.OrdinalIgnoreCase);

    public ArtIndex(IEnumerable<ArtPage> pages)
    {
        Pages = [.. pages];
        foreach (var page in Pages)
            foreach (var sprite in page.Sprites)
                if (!_sprites.TryAdd(sprite.Name, sprite))
                    throw new InvalidDataException($"Two pictures are called {sprite.Name}: on {_sprites[sprite.Name].Page.Name} and {page.Name}");
    }

    /// <summary>Reads the heads of all pages in a folder.</summary>
    public static ArtIndex Open(string folder) =>
        new(Directory.EnumerateFiles(folder, "*.page").Order(StringComparer.Ordinal).Select(ArtPage.Open));

    public IReadOnlyList<ArtPage> Pages { get; }

    public IEnumerable<Sprite> Sprites => _sprites.Values;

    public Sprite this[string name] =>
        _sprites.TryGetValue(name, out var sprite) ? sprite : throw new KeyNotFoundException($"There is no picture called {name}");

    public bool TryGet(string name, [NotNullWhen(true)] out Sprite? sprite) => _sprites.TryGetValue(name, out sprite);
}
