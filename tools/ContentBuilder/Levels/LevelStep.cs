using ContentBuilder.Baking;
using LevelFormat;

namespace ContentBuilder.Levels;

/// <summary>Turns the level texts into the level files and the lists that name them.</summary>
public sealed class LevelStep : IStep
{
    /// <summary>The whole format, with what each blocker adds to it.</summary>
    public IEnumerable<string> Code => ["tools/ContentBuilder/Levels", typeof(LevelReader).Assembly.Location];

    public IEnumerable<Job> Plan(string content)
    {
        string folder = Path.Combine(content, "levels");
        if (!Directory.Exists(folder))
            yield break;
        // The lists need all levels, and all levels together take less than a second.
        yield return new("Levels", [.. Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal)], output =>
        {
            foreach (var (path, text) in LevelContent.Documents(LevelReader.ReadFolder(folder)))
            {
                using var writer = new StreamWriter(output.Create(path));
                writer.Write(text);
            }
        });
    }
}
