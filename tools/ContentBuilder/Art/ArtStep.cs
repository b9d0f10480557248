using ContentBuilder.Baking;
using Engine.Content;

namespace ContentBuilder.Art;

/// <summary>
/// Draws the SVG files onto pages. What is seen together shares a page: the interface, the board. Scenery and heroes
/// have pages of their own, because they are large and each screen needs few of them.
/// </summary>
public sealed class ArtStep : IStep
{
    private const int Gap = 8, Largest = 2048;

    public IEnumerable<string> Code => ["tools/ContentBuilder/Art", "src/Engine/Content/ArtPage.cs"];

    public IEnumerable<Job> Plan(string content)
    {
        string art = Path.Combine(content, "art"), markFile = Path.Combine(art, "car", "roof-marks-5x2.svg");
        string marks = File.ReadAllText(markFile);
        var drawings = new Dictionary<string, List<string>>();
        foreach (string file in Directory.EnumerateFiles(art, "*.svg", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string folder = Path.GetFileName(Path.GetDirectoryName(file)!);
            string page = folder switch { "scene" => Path.GetFileNameWithoutExtension(file), "board" or "car" => "board", _ => "interface" };
            if (!drawings.TryGetValue(page, out var files)) drawings[page] = files = [];
            files.Add(file);
        }

        Drawing Open(string file) => new(art, file, Path.GetFileName(Path.GetDirectoryName(file)) is "board" or "car" ? 128 : 100) { Marks = marks };

        foreach (var (page, files) in drawings)
            if (files is [var single] && Open(single) is var scenery && files[0].Contains($"{Path.DirectorySeparatorChar}scene{Path.DirectorySeparatorChar}"))
                foreach (string? paint in scenery.Paints)
                {
                    string name = paint == null ? page : $"{page}-{paint}";
                    yield return new($"art {name}", [single, markFile], output => Bake(output, name, scenery.Wholes(paint), scenery.Notes.Repeats));
                }
            else
            {
                yield return new($"art {page}", [.. files, markFile], output => Bake(output, page, All(drawing => drawing.Wholes)));
                yield return new($"art {page}-parts", [.. files, markFile], output => Bake(output, $"{page}-parts", All(drawing => drawing.Parts)));

                IEnumerable<Picture> All(Func<Drawing, Func<string?, IEnumerable<Picture>>> pictures) =>
                    files.Select(Open).SelectMany(drawing => drawing.Paints.SelectMany(pictures(drawing)));
            }
    }

    private static void Bake(Output output, string name, IEnumerable<Picture> pictures, bool repeats = false)
    {
        var drawn = pictures.AsParallel().AsOrdered().Select(picture => (Picture: picture, Raster: picture.Draw())).ToList();
        if (drawn is [var (picture, raster)])
        {
            Write(raster, [.. picture.Names.Select(name => picture.Entry(name, raster, 0, 0))]);
            return;
        }

        var (width, height, places) = Packer.Pack([.. drawn.Select(one => (one.Raster.Width + 2 * Gap, one.Raster.Height + 2 * Gap))], Largest);
        var page = new Raster(width, height, new byte[width * height * 4]);
        var sprites = new List<SpriteEntry>();
        foreach (var ((drawing, pixels), place) in drawn.Zip(places))
        {
            page.Place(pixels, place.X + Gap, place.Y + Gap, Gap);
            sprites.AddRange(drawing.Names.Select(name => drawing.Entry(name, pixels, place.X + Gap, place.Y + Gap)));
        }
        Write(page, sprites);

        void Write(Raster page, IReadOnlyCollection<SpriteEntry> sprites)
        {
            using var file = output.Create($"Art/{name}.page");
            ArtPage.Write(file, page.Width, page.Height, repeats, sprites, page.Levels());
        }
    }
}
