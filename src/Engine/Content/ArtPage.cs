using System.IO.Compression;
using System.Numerics;

namespace Engine.Content;

/// <summary>Receives some rows of a level, from the given one downwards. The bytes are valid only during the call.</summary>
public delegate void RowReader(int level, int top, int width, int rows, ArraySegment<byte> pixels);

/// <summary>
/// A texture and the sprites on it, one file. The head names the sprites, so all pages can be known without loading
/// a pixel; the pixels follow with their smaller levels, deflated.
/// </summary>
public sealed class ArtPage : IPixels
{
    // Pages are large, and a graphics card keeps its own copy: so they pass through in strips, which are too small for the heap of large things.
    private const int Strip = 1 << 16;
    private const uint Magic = 0x31545241; // "ART1"
    private readonly string? _file;
    private readonly long _pixels;

    public string Name { get; }

    public int Width { get; }

    public int Height { get; }

    public int Levels { get; }

    public int Channels => 4;

    /// <summary>The page holds one picture that may be repeated in both directions.</summary>
    public bool Repeats { get; }

    public IReadOnlyList<Sprite> Sprites { get; }

    /// <summary>A page without pixels: a stand-in for tests, or the name of a texture that the game draws itself.</summary>
    public ArtPage(string name, int width, int height) => (Name, Width, Height, Sprites) = (name, width, height, []);

    private ArtPage(string file, BinaryReader from)
    {
        if (from.ReadUInt32() != Magic)
            throw new InvalidDataException($"{file} is no page of pictures");
        (_file, Name) = (file, Path.GetFileNameWithoutExtension(file));
        (Width, Height, Levels, Repeats) = (from.ReadInt32(), from.ReadInt32(), from.ReadByte(), from.ReadBoolean());
        var sprites = new Sprite[from.ReadInt32()];
        for (int i = 0; i < sprites.Length; i++)
            sprites[i] = new(from.ReadString(), this, from.ReadInt16(), from.ReadInt16(), from.ReadInt16(), from.ReadInt16())
            {
                Size = Pair(from),
                Pivot = Pair(from),
                Slices = new(from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle()),
                Lift = Pair(from),
            };
        Sprites = sprites;
        _pixels = from.BaseStream.Position;
    }

    public static ArtPage Open(string file)
    {
        using var from = new BinaryReader(File.OpenRead(file));
        return new ArtPage(file, from);
    }

    /// <summary>Unpacks the pixels, the largest level first. May run on any thread.</summary>
    public void Read(RowReader reader)
    {
        if (_file == null)
            return;
        using var file = File.OpenRead(_file);
        file.Position = _pixels;
        using var unpacked = new ZLibStream(file, CompressionMode.Decompress);
        byte[] strip = new byte[Math.Max(Strip, Width * 4)];
        for (int level = 0; level < Levels; level++)
        {
            var (width, height) = (Math.Max(1, Width >> level), Math.Max(1, Height >> level));
            int most = strip.Length / (width * 4);
            for (int top = 0; top < height; top += most)
            {
                int rows = Math.Min(most, height - top);
                var pixels = new ArraySegment<byte>(strip, 0, rows * width * 4);
                unpacked.ReadExactly(pixels);
                reader(level, top, width, rows, pixels);
            }
        }
    }

    /// <summary>The counterpart of <see cref="Open"/>, for the content builder.</summary>
    public static void Write(Stream file, int width, int height, bool repeats, IReadOnlyCollection<SpriteEntry> sprites, IReadOnlyList<byte[]> levels)
    {
        using var to = new BinaryWriter(file);
        to.Write(Magic);
        to.Write(width);
        to.Write(height);
        to.Write((byte)levels.Count);
        to.Write(repeats);
        to.Write(sprites.Count);
        foreach (var sprite in sprites)
        {
            to.Write(sprite.Name);
            foreach (int side in (ReadOnlySpan<int>)[sprite.X, sprite.Y, sprite.Width, sprite.Height])
                to.Write((short)side);
            var (size, pivot, slices, lift) = (sprite.Size, sprite.Pivot, sprite.Slices, sprite.Lift);
            foreach (float measure in (ReadOnlySpan<float>)
                [size.X, size.Y, pivot.X, pivot.Y, slices.Left, slices.Top, slices.Right, slices.Bottom, lift.X, lift.Y])
                to.Write(measure);
        }

        to.Flush();
        using var packed = new ZLibStream(file, CompressionLevel.Optimal);
        foreach (byte[] level in levels)
            packed.Write(level);
    }

    private static Vector2 Pair(BinaryReader from) => new(from.ReadSingle(), from.ReadSingle());
}

/// <summary>What a page's head says about one sprite; see <see cref="Sprite"/>.</summary>
public readonly record struct SpriteEntry(
    string Name, int X, int Y, int Width, int Height, Vector2 Size, Vector2 Pivot, Margins Slices, Vector2 Lift);
