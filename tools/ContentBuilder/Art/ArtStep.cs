using ContentBuilder.Baking;
using Engine.Content;

namespace ContentBuilder.Art;

/// <summary>
/// Draws the SVG files onto pages. What is seen together shares a page, since each change of page costs a draw call: the interface, the
/// board, the players, what is shown large, and any other folder, such as that of a live event. Scenery and heroes have pages of their own,
/// because they are large and each screen needs few of them.
/// </summary>
public sealed class ArtStep : IStep
{
    private const int Gap = 8, Largest = 2048;
    private const string Interface = "interface";

    public IEnumerable<string> Code => ["tools/ContentBuilder/Art", "src/Engine/Content/ArtPage.cs"];

    public IEnumerable<Job> Plan(string content)
    {
        string art = Path.Combine(content, "art"), marks = Path.Combine(art, "car", "roof-marks-5x2.svg");
        var drawings = Directory.EnumerateFiles(art, "*.svg", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .Select(file => new Drawing(art, file, marks)).ToLookup(drawing => drawing.IsScenery);
        foreach (var scenery in drawings[true])
            foreach (string? paint in scenery.Paints)
                yield return Page((scenery.Folder == "scene" ? "" : PageOf(scenery.Folder) + "-") + scenery.FileName + (paint == null ? "" : "-" + paint),
                    [scenery], _ => scenery.Wholes(paint), scenery.Notes.Repeats);
        foreach (var page in drawings[false].GroupBy(SharedPage))
        {
            if (page.Key == Interface)
            {
                yield return Page(Interface, [.. page], drawing => Wholes(drawing).Concat(Parts(drawing))); // few parts, and they move among the rest
                continue;
            }

            yield return Page(page.Key, [.. page], Wholes);
            yield return Page(page.Key + "-parts", [.. page], Parts);
        }

        static IEnumerable<Picture> Wholes(Drawing drawing) => drawing.Paints.SelectMany(drawing.Wholes);
        static IEnumerable<Picture> Parts(Drawing drawing) => drawing.Paints.SelectMany(drawing.Parts);

        Job Page(string name, Drawing[] from, Func<Drawing, IEnumerable<Picture>> pictures, bool repeats = false) =>
            new($"art {name}", [.. from.Select(drawing => drawing.File), marks], output => Bake(output, name, from.SelectMany(pictures), repeats));
    }

    private static string SharedPage(Drawing drawing) => drawing.Notes.Page ?? drawing.Folder switch
    {
        "board" or "car" => "board",
        "chests" or "icons" or "ui" => drawing.Notes.Scale > 1 ? "large" : Interface,
        var folder => PageOf(folder),
    };

    private static string PageOf(string folder) => folder.Replace('/', '-');

    private static void Bake(Output output, string name, IEnumerable<Picture> pictures, bool repeats = false)
    {
        var drawn = pictures.AsParallel().AsOrdered().Select(picture => (Picture: picture, Raster: picture.Draw())).ToList();
        if (drawn.Count == 0)
            return; // a folder without layered drawings has no parts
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
