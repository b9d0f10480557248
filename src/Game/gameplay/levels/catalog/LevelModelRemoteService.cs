using System.Text;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Levels;

/// <summary>Fetches level files by seed. Without a level service it answers "nothing", and the built-in levels are played.</summary>
public sealed class LevelModelRemoteService : IRestartableService
{
    /// <summary>The texts of the level files in the order of the seeds, or none when they can't be had.</summary>
    public Task<List<string>?> GetGivenSeedsAsString(List<string> seeds) => Task.FromResult<List<string>?>(null);

    /// <summary>Splits an answer that holds several JSON objects one after another, whatever stands between them.</summary>
    public List<string> ParseSeedsJsonOptimized(string text)
    {
        List<string> objects = [];
        var current = new StringBuilder();
        int depth = 0;
        foreach (char c in text)
        {
            if (c is '\n' or ' ')
                continue;
            if (c == '{')
                depth++;
            if (depth == 0)
                continue;
            current.Append(c);
            if (c != '}' || --depth > 0)
                continue;
            objects.Add(current.ToString());
            current.Clear();
        }

        return objects;
    }
}
