using System.Buffers.Binary;
using System.Text;
using ContentBuilder.Baking;
using SkiaSharp;

namespace ContentBuilder.Art;

/// <summary>The program's icon in the two forms that file managers read. Each size is drawn by itself, so that small ones stay sharp.</summary>
public sealed class IconStep : IStep
{
    /// <summary>Under these names macOS looks for the sizes.</summary>
    private static readonly (string Name, int Side)[] MacSizes = [("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256), ("ic09", 512)];

    private static readonly int[] WindowsSizes = [16, 24, 32, 48, 64, 256];

    public IEnumerable<string> Code => ["tools/ContentBuilder/Art/IconStep.cs", "tools/ContentBuilder/Art/Picture.cs"];

    public IEnumerable<Job> Plan(string content)
    {
        string art = Path.Combine(content, "art"), file = Path.Combine(art, "scene", "program-icon.svg");
        yield return new Job("program icon", [file], output =>
        {
            var picture = new Drawing(art, file, "").Wholes(null).Single();
            using (var windows = output.Create("Icon/Wexmoor.ico"))
                WriteForWindows(windows, [.. WindowsSizes.Select(side => (side, Draw(picture, side)))]);
            using (var mac = output.Create("Icon/Wexmoor.icns"))
                WriteForMac(mac, [.. MacSizes.Select(size => (size.Name, Draw(picture, size.Side)))]);
        });
    }

    /// <summary>As a PNG file.</summary>
    private static byte[] Draw(Picture picture, int side)
    {
        var raster = (picture with { Scale = side / picture.Box.Width }).Draw();
        using var image = SKImage.FromPixelCopy(new SKImageInfo(raster.Width, raster.Height, SKColorType.Rgba8888, SKAlphaType.Premul), raster.Pixels);
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    private static void WriteForWindows(Stream stream, (int Side, byte[] Png)[] pictures)
    {
        using var file = new BinaryWriter(stream);
        file.Write((short)0);
        file.Write((short)1); // an icon, no cursor
        file.Write((short)pictures.Length);
        int start = 6 + 16 * pictures.Length;
        foreach (var (side, png) in pictures)
        {
            file.Write((byte)side); // 256 is written as 0
            file.Write((byte)side);
            file.Write((short)0);
            file.Write((short)1);
            file.Write((short)32); // bits a pixel
            file.Write(png.Length);
            file.Write(start);
            start += png.Length;
        }

        foreach (var (_, png) in pictures)
            file.Write(png);
    }

    private static void WriteForMac(Stream file, (string Name, byte[] Png)[] pictures)
    {
        Part("icns", pictures.Sum(picture => 8 + picture.Png.Length));
        foreach (var (name, png) in pictures)
        {
            Part(name, png.Length);
            file.Write(png);
        }

        void Part(string name, int length)
        {
            Span<byte> head = stackalloc byte[8];
            Encoding.ASCII.GetBytes(name, head);
            BinaryPrimitives.WriteInt32BigEndian(head[4..], 8 + length);
            file.Write(head);
        }
    }
}
