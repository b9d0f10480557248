namespace ContentBuilder.Art;

/// <summary>The ten paints. Drawings that take them are drawn in red; the other nine are made by replacing its four tones.</summary>
public static class CarPaint
{
    private static readonly string[] Red = ["#FF8E84", "#E62C4C", "#B81444", "#6C0E3A"];

    public static readonly IReadOnlyDictionary<string, string[]> Ramps = new Dictionary<string, string[]>
    {
        ["red"] = Red,
        ["blue"] = ["#9AD6FF", "#3798EE", "#2168CA", "#163C86"],
        ["yellow"] = ["#FFF7AE", "#FFE036", "#F5B914", "#A06A0A"],
        ["green"] = ["#C6F99A", "#5ACF57", "#1E9E55", "#0B5547"],
        ["purple"] = ["#C99BFF", "#8C42EC", "#6326B8", "#3B156E"],
        ["orange"] = ["#FFC27A", "#F57F12", "#CF5010", "#7E2810"],
        ["pink"] = ["#FFE2EA", "#FB9FC3", "#DE6C9F", "#8E3668"],
        ["darkblue"] = ["#6C8BE2", "#233F9F", "#182A76", "#0F1748"],
        ["turquoise"] = ["#CCFFF8", "#2BE0E2", "#0CA2B6", "#0A5A72"],
        ["plum"] = ["#CE7098", "#822251", "#5A1142", "#34082B"],
    };

    public static string Repaint(string svg, string colour)
    {
        for (int i = 0; i < Red.Length; i++)
            svg = svg.Replace(Red[i], Ramps[colour][i], StringComparison.OrdinalIgnoreCase);
        return svg;
    }
}
