using System.Globalization;

namespace Meter;

/// <summary>Measures both houses in turns, so that a busy minute of the machine hits both, and prints what they say side by side.</summary>
internal static class Table
{
    private static readonly Dictionary<string, double> Goals = new()
    {
        ["% of a core"] = 30, ["draw calls"] = 20, ["ms of work"] = 16, ["s"] = 0.5, ["MB"] = 350,
    };

    private static readonly (string Script, int Width, int Height, int Tries)[] Scripts =
    [
        ("start", 540, 960, 3), ("memory", 1080, 1920, 1), ("home", 540, 960, 1), ("pause", 540, 960, 1),
    ];

    public static void Print(House? before, string only)
    {
        House[] houses = before is null ? [House.Today] : [before, House.Today];
        Console.WriteLine($"{"",-44}{(before is null ? "" : "before"),10}{"now",10}{"goal",10}");
        foreach (var (script, width, height, tries) in Scripts)
            if (only.Length == 0 || only == script)
            {
                var said = houses.Select(_ => new Dictionary<string, double>()).ToArray();
                for (int i = 0; i < tries * houses.Length; i++)
                    Measure(houses[i % houses.Length], script, $"{width}x{height}", said[i % houses.Length]);
                foreach (var (what, now) in said[^1])
                {
                    string was = before is null ? "" : Number(said[0].GetValueOrDefault(what, double.NaN));
                    Console.WriteLine($"{what,-44}{was,10}{Number(now),10}{GoalOf(what),10}");
                }
            }
    }

    /// <summary>Noise only ever adds, so the least of some tries is the truest.</summary>
    private static void Measure(House house, string script, string size, Dictionary<string, double> said)
    {
        string file = Path.Combine(AppContext.BaseDirectory, "scripts", $"{script}.txt");
        string data = Directory.CreateTempSubdirectory("meter-").FullName;
        house.Ask("--prepare", file, data);
        foreach (string line in house.Ask("--measure", file, data, size).Split('\n'))
            if (line.Trim().Split('\t') is [var name, var unit, var value])
            {
                string what = $"{name}, {unit}";
                double number = double.Parse(value, CultureInfo.InvariantCulture);
                said[what] = said.TryGetValue(what, out double least) ? Math.Min(least, number) : number;
            }

        Directory.Delete(data, recursive: true);
    }

    private static string GoalOf(string what) =>
        Goals.TryGetValue(what[(what.LastIndexOf(", ", StringComparison.Ordinal) + 2)..], out double goal) ? Number(goal) : "";

    private static string Number(double value) => value.ToString(value < 10 ? "0.##" : "0", CultureInfo.InvariantCulture);
}
