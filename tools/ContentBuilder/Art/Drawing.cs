using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;

namespace ContentBuilder.Art;

/// <summary>
/// An SVG file as a source of pictures, named by its path. "icons/coin" is the whole drawing and "icons/coin/plain" the
/// same without its shadow; the named groups of a layered drawing are parts of their own, such as "board/barrier/arm".
/// Painted things end in their colour: "icons/key-blue"; the bare name is the first one, usually red. A sheet gives its tiles:
/// "car/roof-marks/red".
/// </summary>
public sealed partial class Drawing(string art, string file, string marks)
{
    private readonly string _name = Path.ChangeExtension(Path.GetRelativePath(art, file), null).Replace('\\', '/');
    private readonly string _svg = System.IO.File.ReadAllText(file);

    public string File => file;

    public string FileName => Path.GetFileNameWithoutExtension(file);

    /// <summary>Below the folder of all art: "icons", "events/hats".</summary>
    public string Folder => _name[.._name.LastIndexOf('/')];

    /// <summary>Pictures of a whole screen are, wherever they lie.</summary>
    public bool IsScenery => Notes.Page is null && (Folder == "scene" || ScreenBox().IsMatch(_svg));

    /// <summary>The board is drawn larger than it is shown.</summary>
    private float Unit => Folder is "board" or "car" ? 128 : 100;

    public Notes Notes => new(_svg);

    public IEnumerable<string?> Paints => Notes.Paints is { Length: > 0 } paints ? paints : (string?[])[null];

    public IEnumerable<Picture> Wholes(string? paint)
    {
        var document = Document(paint);
        if (SheetName().Match(_name) is { Success: true } sheet)
            return Tiles(document, sheet);
        var wholes = new List<Picture> { Picture(paint, "", WithMark(document, paint)) };
        if (Notes.IsAlsoPlain)
            wholes.Add(Picture(paint, "/plain", WithMark(Only(document, group => Id(group) != "shadow"), paint)));
        if (Notes.Pose is { } pose)
            wholes.Add(Picture(paint, "/" + pose.Name, WithMark(Show(document, pose.Shown, pose.Hidden), paint)));
        return wholes;
    }

    public IEnumerable<Picture> Parts(string? paint)
    {
        var document = Document(paint);
        var groups = Groups(document).ToList();
        if (groups.All(group => Id(group) == "shadow"))
            yield break;
        foreach (var group in groups)
        {
            var only = Only(document, other => Id(other) == Id(group));
            var part = Groups(only).Single();
            part.Attribute("display")?.Remove();
            var lift = Vector2.Zero;
            if (Translation().Match((string?)part.Attribute("transform") ?? "") is { Success: true } move)
            {
                lift = new(Number(move.Groups[1].Value), -Number(move.Groups[2].Value));
                part.Attribute("transform")!.Remove();
            }

            yield return Picture(paint, "/" + Id(group), only) with { IsPart = true, Lift = lift };
        }
    }

    private XDocument Document(string? paint) => XDocument.Parse(paint == null ? _svg : CarPaint.Repaint(_svg, paint));

    private Picture Picture(string? paint, string ending, XDocument document) => new(
        paint is null ? [_name + ending]
            : paint == Paints.First() ? [$"{_name}-{paint}{ending}", _name + ending]
            : [$"{_name}-{paint}{ending}"],
        document.ToString(SaveOptions.DisableFormatting), Box(document))
    {
        Unit = Unit,
        Scale = Notes.Scale,
        Slices = Notes.Slices,
        Middle = Notes.Middle,
    };

    private IEnumerable<Picture> Tiles(XDocument document, Match sheet)
    {
        var (columns, rows, box) = (int.Parse(sheet.Groups[2].Value), int.Parse(sheet.Groups[3].Value), Box(document));
        var (width, height) = (box.Width / columns, box.Height / rows);
        string[] names = Notes.Tiles;
        for (int i = 0; i < columns * rows; i++)
        {
            string tile = names.Length > i ? names[i] : $"{i + 1}";
            document.Root!.SetAttributeValue("viewBox", FormattableString.Invariant($"{i % columns * width} {i / columns * height} {width} {height}"));
            yield return new([$"{sheet.Groups[1].Value}/{tile}"], document.ToString(), new(0, 0, width, height)) { Unit = Unit, Scale = Notes.Scale };
        }
    }

    private XDocument WithMark(XDocument document, string? paint)
    {
        if (paint == null || Notes.Mark is not { } at)
            return document;
        int place = CarPaint.Ramps.Keys.ToList().IndexOf(paint);
        var mark = XDocument.Load(marks).Root!;
        mark.SetAttributeValue("viewBox", $"{place % 5 * 64} {place / 5 * 64} 64 64");
        foreach (var (name, value) in new[] { ("x", at.X - at.Wide / 2), ("y", at.Y - at.Wide / 2), ("width", at.Wide), ("height", at.Wide) })
            mark.SetAttributeValue(name, value);
        var marked = new XDocument(document);
        marked.Root!.Add(mark);
        return marked;
    }

    private static XDocument Only(XDocument document, Func<XElement, bool> wanted)
    {
        var copy = new XDocument(document);
        Groups(copy).Where(group => !wanted(group)).Remove();
        return copy;
    }

    private static XDocument Show(XDocument document, string shown, string hidden)
    {
        var copy = Only(document, group => Id(group) != hidden);
        Groups(copy).Single(group => Id(group) == shown).Attribute("display")?.Remove();
        return copy;
    }

    /// <summary>Groups inside of definitions are no parts.</summary>
    private static IEnumerable<XElement> Groups(XDocument document) =>
        document.Root!.Elements().Where(element => element.Name.LocalName == "g" && element.Attribute("id") != null);

    private static string Id(XElement group) => (string)group.Attribute("id")!;

    private static SKRect Box(XDocument document)
    {
        float[] box = [.. ((string)document.Root!.Attribute("viewBox")!).Split(' ').Select(Number)];
        return SKRect.Create(box[0], box[1], box[2], box[3]);
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"<svg[^>]* viewBox=""[-\d.]+ [-\d.]+ [-\d.]+ 1920""")] private static partial Regex ScreenBox();
    [GeneratedRegex(@"^(.+)-(\d+)x(\d+)$")] private static partial Regex SheetName();
    [GeneratedRegex(@"^translate\(([-\d.]+) ([-\d.]+)\)$")] private static partial Regex Translation();
}
