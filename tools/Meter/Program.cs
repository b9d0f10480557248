using Engine.Hosting;
using Engine.Staging;
using Meter;
using Stage;

const string Usage = "usage: meter [BEFORE] [--only NAME]   BEFORE is a commit to compare with, NAME a script in tools/Meter/scripts";

try
{
    switch (args)
    {
        case ["--prepare", var script, var data]:
            GameOnMeter.Prepare(File.ReadAllText(script), data);
            return 0;
        case ["--restless", var script]:
            string folder = Directory.CreateTempSubdirectory("meter-").FullName;
            GameOnMeter.Prepare(File.ReadAllText(script), folder);
            GameOnMeter.FindRestless(File.ReadAllText(script), folder);
            Directory.Delete(folder, recursive: true);
            return 0;
        case ["--measure", var script, var data, var size]:
            _ = Screen.TryReadSize(size, out int width, out int height);
            GameOnMeter.Measure(File.ReadAllText(script), data, width, height);
            return 0;
    }

    int only = Array.IndexOf(args, "--only");
    string name = only >= 0 && only + 1 < args.Length ? args[only + 1] : "";
    string[] commits = only < 0 ? args : args[..only];
    if (commits.Length > 1 || commits is [['-', ..]] || (only >= 0 && name.Length == 0))
        throw new StageException(Usage);
    using var screen = VirtualScreen.OpenWhereNoneIs();
    Table.Print(commits is [var commit] ? House.Of(commit) : null, name);
    return 0;
}
catch (StageException error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
