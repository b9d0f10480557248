using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Engine.Content;

namespace ContentBuilder.Art;

/// <summary>What a drawing's first comment says about its use. Artists write it as plain sentences; these are the ones that are understood.</summary>
public sealed partial class Notes(string svg)
{
    private readonly string _text = Comment().Match(svg).Value;

    /// <summary>"Nine-slice: 56 left and right, 50 top, 66 bottom" or "Nine-slice: 48 on every side", in pixels of the drawing.</summary>
    public Margins Slices
    {
        get
        {
            string text = SliceNote().Match(_text).Value;
            float all = Number(text, "on every side"), sides = Math.Max(all, Number(text, "left and right"));
            return new(sides, Math.Max(all, Number(text, "top")), sides, Math.Max(all, Number(text, "bottom")));
        }
    }

    /// <summary>"Takes the car ramps": all ten paints; "Takes the car ramps: green, blue": only these, or the page grows for nothing.</summary>
    public string[] Paints
    {
        get
        {
            if (PaintNote().Match(_text) is not { Success: true } note)
                return [];
            string[] named = [.. Words().Matches(note.Value).Select(word => word.Value).Where(CarPaint.Ramps.ContainsKey)];
            return named.Length > 0 ? named : [.. CarPaint.Ramps.Keys];
        }
    }

    public bool Repeats => _text.Contains("repeat", StringComparison.OrdinalIgnoreCase);

    /// <summary>"Baked at 0.25 times": soft pictures need fewer pixels, those that are shown large need more.</summary>
    public float Scale => Number(BakeNote().Match(_text).Value, "times") is > 0 and var scale ? scale : 1;

    /// <summary>"Shares the page interface": where it is seen among other pictures than those of its folder.</summary>
    public string? Page => PageNote().Match(_text) is { Success: true } note ? note.Groups[1].Value : null;

    /// <summary>"Tiles: red blue green": the names of the pictures on a sheet, row by row.</summary>
    public string[] Tiles => TileNote().Match(_text).Groups[1].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>"Also without its shadow": for icons that hang over a picture.</summary>
    public bool IsAlsoPlain => _text.Contains("lso without its shadow");

    /// <summary>"Pose asleep: eyes-shut for eyes-open": a further picture with another group shown.</summary>
    public (string Name, string Shown, string Hidden)? Pose =>
        PoseNote().Match(_text) is { Success: true, Groups: var part } ? (part[1].Value, part[2].Value, part[3].Value) : null;

    /// <summary>"Roof mark at 64,37, 30 wide": where the mark of the paint belongs.</summary>
    public (int X, int Y, int Wide)? Mark => MarkNote().Match(_text) is { Success: true, Groups: var part }
        ? (int.Parse(part[1].Value), int.Parse(part[2].Value), int.Parse(part[3].Value)) : null;

    /// <summary>"Middle at 64,64": the drawing's place, if shadows or lids overhang more on one side.</summary>
    public Vector2? Middle => MiddleNote().Match(_text) is { Success: true, Groups: var part }
        ? new(int.Parse(part[1].Value), int.Parse(part[2].Value)) : null;

    private static float Number(string text, string of) =>
        Regex.Match(text, @"([\d.]+) " + of) is { Success: true } found ? float.Parse(found.Groups[1].Value, CultureInfo.InvariantCulture) : 0;

    [GeneratedRegex("<!--.*?-->", RegexOptions.Singleline)] private static partial Regex Comment();
    [GeneratedRegex("akes the car ramps[^.]*")] private static partial Regex PaintNote();
    [GeneratedRegex(@"\w+")] private static partial Regex Words();
    [GeneratedRegex("Nine-slice:[^.;]*")] private static partial Regex SliceNote();
    [GeneratedRegex(@"Baked at [\d.]+ times")] private static partial Regex BakeNote();
    [GeneratedRegex(@"hares the page ([\w-]+)")] private static partial Regex PageNote();
    [GeneratedRegex("Tiles: ([^.]*)")] private static partial Regex TileNote();
    [GeneratedRegex(@"Pose ([\w-]+): ([\w-]+) for ([\w-]+)")] private static partial Regex PoseNote();
    [GeneratedRegex(@"Middle at (\d+),(\d+)")] private static partial Regex MiddleNote();
    [GeneratedRegex(@"Roof mark at (\d+),(\d+), (\d+) wide")] private static partial Regex MarkNote();
}
