using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace ContentBuilder.Baking;

/// <summary>
/// Runs the jobs whose sources changed, and deletes files that lost theirs. A ledger in the target folder remembers
/// for each job the fingerprint of all it depends on, and the files it made.
/// </summary>
public sealed class Baker(string content, string target)
{
    private readonly string _ledger = Path.Combine(target, ".ledger");
    private readonly ConcurrentDictionary<string, string> _prints = new();

    /// <summary>Returns how many jobs had to run.</summary>
    public int Run(IEnumerable<IStep> steps)
    {
        Directory.CreateDirectory(target);
        var before = Read();
        var after = new ConcurrentDictionary<string, Entry>();
        var due = new List<(Job Job, string Print)>();
        foreach (var step in steps)
        {
            string code = string.Concat(step.Code.Select(path => Print(Path.Combine(content, "..", path))));
            foreach (var job in step.Plan(content))
            {
                string print = Hash(code + string.Concat(job.Sources.Select(source => Path.GetRelativePath(content, source) + Print(source))));
                if (before.TryGetValue(job.Name, out var entry) && entry.Print == print && entry.Files.All(file => File.Exists(Path.Combine(target, file))))
                    after[job.Name] = entry;
                else
                    due.Add((job, print));
            }
        }

        try
        {
            // One at a time is taken from the list, so that a long job at its end doesn't wait behind short ones.
            Parallel.ForEach(Partitioner.Create(due, EnumerablePartitionerOptions.NoBuffering), next =>
            {
                var output = new Output(target);
                next.Job.Bake(output);
                after[next.Job.Name] = new(next.Print, [.. output.Files]);
            });
        }
        finally
        {
            Write(after);
        }

        DeleteAllBut(after.Values.SelectMany(entry => entry.Files));
        return due.Count;
    }

    private void DeleteAllBut(IEnumerable<string> files)
    {
        var wanted = files.Select(file => Path.GetFullPath(Path.Combine(target, file))).ToHashSet();
        foreach (string file in Directory.EnumerateFiles(target, "*", SearchOption.AllDirectories))
            if (!wanted.Contains(file) && !Path.GetFileName(file).StartsWith('.'))
                File.Delete(file);
    }

    private string Print(string path) => _prints.GetOrAdd(Path.GetFullPath(path), full => Directory.Exists(full)
        ? Hash(string.Concat(Directory.EnumerateFiles(full, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .Select(file => Path.GetRelativePath(full, file) + Print(file))))
        : Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(full))));

    private static string Hash(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    private Dictionary<string, Entry> Read() => !File.Exists(_ledger) ? [] :
        File.ReadLines(_ledger).Select(line => line.Split('\t')).ToDictionary(part => part[0], part => new Entry(part[1], part[2..]));

    private void Write(IEnumerable<KeyValuePair<string, Entry>> entries) => File.WriteAllLines(_ledger,
        entries.OrderBy(entry => entry.Key, StringComparer.Ordinal).Select(entry => string.Join('\t', [entry.Key, entry.Value.Print, .. entry.Value.Files])));

    private sealed record Entry(string Print, string[] Files);
}
