using System.Buffers.Binary;

namespace Engine.Content;

/// <summary>
/// A picture as it came from outside, PNG or JPEG, which the window unpacks when it is first drawn. Its size is read beforehand: a few bytes
/// can claim to be a picture that fills the memory.
/// </summary>
public sealed class EncodedPicture : ITexture
{
    public const int LongestSide = 2048;

    private EncodedPicture(string name, byte[] bytes, int width, int height) => (Name, Bytes, Width, Height) = (name, bytes, width, height);

    public string Name { get; }

    public byte[] Bytes { get; }

    public int Width { get; }

    public int Height { get; }

    public bool Repeats => false;

    /// <summary>None when it is no such picture, too large, or a PNG whose end is missing.</summary>
    public static EncodedPicture? Read(string name, byte[] bytes, int longestSide = LongestSide) =>
        (SizeOfPng(bytes) ?? SizeOfJpeg(bytes)) is (> 0 and var width, > 0 and var height) && Math.Max(width, height) <= longestSide
            ? new EncodedPicture(name, bytes, width, height)
            : null;

    /// <param name="size">Width in units.</param>
    public Sprite ToSprite(float size = 1) => new(Name, this, 0, 0, Width, Height) { Size = new(size, size * Height / Width) };

    private static (int Width, int Height)? SizeOfPng(ReadOnlySpan<byte> bytes) =>
        bytes.Length > 24 && bytes.StartsWith((ReadOnlySpan<byte>)[0x89, (byte)'P', (byte)'N', (byte)'G']) && bytes[12..16].SequenceEqual("IHDR"u8)
        && bytes.LastIndexOf("IEND"u8) >= 0
            ? (BinaryPrimitives.ReadInt32BigEndian(bytes[16..]), BinaryPrimitives.ReadInt32BigEndian(bytes[20..]))
            : null;

    private static (int Width, int Height)? SizeOfJpeg(ReadOnlySpan<byte> bytes)
    {
        if (bytes is not [0xFF, 0xD8, ..])
            return null;
        // Blocks, each with its kind and length, until the one that begins a frame.
        for (int at = 2; at + 9 < bytes.Length && bytes[at] == 0xFF; at += 2 + BinaryPrimitives.ReadUInt16BigEndian(bytes[(at + 2)..]))
            if (bytes[at + 1] is >= 0xC0 and <= 0xC2)
                return (BinaryPrimitives.ReadUInt16BigEndian(bytes[(at + 7)..]), BinaryPrimitives.ReadUInt16BigEndian(bytes[(at + 5)..]));
        return null;
    }
}
