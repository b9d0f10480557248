namespace LevelMaker.Make;

/// <summary>Where hedges stand and where cars may: whole boards drawn by hand, side by side in rows of eight.</summary>
internal static class Plans
{
    /// <summary>The hedges of each plan, row by row from the exit row.</summary>
    public static readonly bool[][] All = [.. Resource.Read("plans.txt").Split("\n\n").SelectMany(Read)];

    private static IEnumerable<bool[]> Read(string sheet)
    {
        string[][] rows = [.. sheet.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => line.Split(' '))];
        for (int plan = 0; plan < rows[0].Length; plan++)
            yield return [.. rows.Reverse().SelectMany(row => row[plan]).Select(letter => letter == '#')];
    }
}
