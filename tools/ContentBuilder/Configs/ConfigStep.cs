using ContentBuilder.Baking;

namespace ContentBuilder.Configs;

/// <summary>Default configurations are shipped as they are written.</summary>
public sealed class ConfigStep : IStep
{
    public IEnumerable<string> Code => ["tools/ContentBuilder/Configs"];

    public IEnumerable<Job> Plan(string content)
    {
        string configs = Path.Combine(content, "configs");
        if (!Directory.Exists(configs))
            yield break;
        foreach (string file in Directory.EnumerateFiles(configs, "*.json", SearchOption.AllDirectories))
        {
            string name = Path.Combine("DefaultConfigs", Path.GetRelativePath(configs, file));
            yield return new(name, [file], output =>
            {
                using var to = output.Create(name);
                using var from = File.OpenRead(file);
                from.CopyTo(to);
            });
        }
    }
}
