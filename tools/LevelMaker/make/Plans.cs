namespace LevelMaker.Make;

/// <summary>Where hedges stand, where cars may, and where the lawn stays empty: whole boards drawn by hand, side by side.</summary>
internal static class Plans
{
    private const char Hedge = '#';
    private const char Lawn = '.';

    private static readonly ILookup<string, Plan> Sheets = Resource.Read("plans.txt").Split("\n\n").SelectMany(Read).ToLookup(plan => plan.Family);

    /// <summary>Those without a family.</summary>
    public static readonly Plan[] All = [.. Sheets[""]];

    /// <param name="Family">Its plans belong to one ten of levels.</param>
    /// <param name="Cells">Row by row from the exit row.</param>
    internal sealed record Plan(string Family, string Cells)
    {
        public bool IsHedge(int cell) => Cells[cell] == Hedge;

        public bool IsLawn(int cell) => Cells[cell] == Lawn;
    }

    public static Plan[] Of(string family) => [.. Sheets[family]];

    /// <summary>A sheet begins with the name of its family, if it is one.</summary>
    private static IEnumerable<Plan> Read(string sheet)
    {
        string[] lines = sheet.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        string family = lines[0].Contains(' ') ? "" : lines[0];
        string[][] rows = [.. lines.Skip(family.Length > 0 ? 1 : 0).Select(line => line.Split(' '))];
        for (int plan = 0; plan < rows[0].Length; plan++)
            yield return new(family, string.Concat(rows.Reverse().Select(row => row[plan])));
    }
}
