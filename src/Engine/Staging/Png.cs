using System.Buffers.Binary;
using System.IO.Compression;
using Engine.Hosting;

namespace Engine.Staging;

/// <summary>Writes pictures of the window; what lies behind its transparent pixels is black.</summary>
public static class Png
{
    private static readonly byte[] Signature = [0x89, (byte)'P', (byte)'N', (byte)'G', 0x0D, 0x0A, 0x1A, 0x0A];

    public static void Write(Stream stream, Snapshot picture)
    {
        stream.Write(Signature);
        byte[] header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, picture.Width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), picture.Height);
        header[8] = 8; // bits a channel
        header[9] = 2; // red, green, blue
        Chunk(stream, "IHDR"u8, header);
        Chunk(stream, "IDAT"u8, Packed(picture));
        Chunk(stream, "IEND"u8, []);
    }

    private static ReadOnlySpan<byte> Packed(Snapshot picture)
    {
        var packed = new MemoryStream();
        using (var zip = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true))
        {
            byte[] row = new byte[1 + picture.Width * 3]; // begins with its filter: each byte minus the same one of the pixel before
            row[0] = 1;
            for (int y = 0; y < picture.Height; y++)
            {
                var pixels = picture.Pixels.AsSpan(y * picture.Width * 4, picture.Width * 4);
                for (int x = 0; x < picture.Width; x++)
                    for (int channel = 0; channel < 3; channel++)
                        row[1 + x * 3 + channel] = (byte)(pixels[x * 4 + channel] - (x == 0 ? 0 : pixels[x * 4 - 4 + channel]));
                zip.Write(row);
            }
        }

        return packed.GetBuffer().AsSpan(0, (int)packed.Length);
    }

    private static void Chunk(Stream stream, ReadOnlySpan<byte> name, ReadOnlySpan<byte> data)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        stream.Write(number);
        stream.Write(name);
        stream.Write(data);
        BinaryPrimitives.WriteUInt32BigEndian(number, ~Checksum(Checksum(uint.MaxValue, name), data));
        stream.Write(number);
    }

    private static uint Checksum(uint sum, ReadOnlySpan<byte> data)
    {
        foreach (byte value in data)
        {
            sum ^= value;
            for (int bit = 0; bit < 8; bit++)
                sum = (sum >> 1) ^ ((sum & 1) * 0xEDB88320);
        }

        return sum;
    }
}
