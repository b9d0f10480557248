using System.Diagnostics;
using System.Formats.Tar;
using Engine.Staging;

namespace Meter;

/// <summary>A build of the game with this very meter in it: today's, or that of an older commit.</summary>
internal sealed record House(string Program)
{
    private const string Build = "bin/Release/net10.0/Meter";

    public static House Today { get; } = new(Environment.ProcessPath!);

    /// <summary>It stays in the folder for temporary files, since the first build takes minutes.</summary>
    public static House Of(string commit)
    {
        string top = Ask("git", "rev-parse --show-toplevel").Trim();
        string folder = Path.Combine(Path.GetTempPath(), $"house-{Ask("git", $"rev-parse --short --verify {commit}^{{commit}}").Trim()}");
        if (!Directory.Exists(folder))
            Unpack(commit, top, folder);
        string meter = Path.Combine(folder, "tools", "Meter");
        foreach (string file in Directory.GetFiles(Path.Combine(top, "tools", "Meter"), "*", SearchOption.AllDirectories))
            if (Path.GetRelativePath(Path.Combine(top, "tools", "Meter"), file) is var place && !place.StartsWith("bin") && !place.StartsWith("obj"))
            {
                string copy = Path.Combine(meter, place);
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy, overwrite: true);
            }

        Console.Error.WriteLine($"building {commit} in {folder}");
        Ask("dotnet", $"build -c Release -v q -clp:ErrorsOnly -p:RunAnalyzers=false \"{meter}\"");
        return new House(Path.Combine(meter, Build) + (OperatingSystem.IsWindows() ? ".exe" : ""));
    }

    /// <summary>What the program prints.</summary>
    public string Ask(params IEnumerable<string> arguments) =>
        Finish(Process.Start(new ProcessStartInfo(Program, arguments) { RedirectStandardOutput = true })!);

    private static string Ask(string program, string arguments) =>
        Finish(Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true })!);

    private static string Finish(Process process)
    {
        using (process)
        {
            string said = process.StandardOutput.ReadToEnd();
            process.WaitForExit();
            return process.ExitCode == 0 ? said : throw new StageException($"{process.StartInfo.FileName} failed\n{said}");
        }
    }

    private static void Unpack(string commit, string top, string folder)
    {
        using var archive = Process.Start(new ProcessStartInfo("git", $"-C \"{top}\" archive {commit}") { RedirectStandardOutput = true })!;
        Directory.CreateDirectory(folder);
        TarFile.ExtractToDirectory(archive.StandardOutput.BaseStream, folder, overwriteFiles: true);
    }
}
