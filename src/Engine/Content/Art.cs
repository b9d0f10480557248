using System.Diagnostics.CodeAnalysis;
using Engine.Storage;

namespace Engine.Content;

/// <summary>The pictures that ship with the program, by their path below content/art: "ui/panel", "icons/key-blue".</summary>
public static class Art
{
    private static readonly Lazy<ArtIndex> Shipped = new(() => ArtIndex.Open(Resources.PlaceOf("Art")));

    public static ArtIndex Index => Shipped.Value;

    public static Sprite Get(string path) => Index[path];

    public static bool TryGet(string path, [NotNullWhen(true)] out Sprite? sprite) => Index.TryGet(path, out sprite);
}
