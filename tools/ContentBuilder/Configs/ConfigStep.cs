using System.Text.Json;
using ContentBuilder.Baking;

namespace ContentBuilder.Configs;

/// <summary>Default configurations are shipped as they are written, if they can be read: the game starts with them.</summary>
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
                byte[] document = File.ReadAllBytes(file);
                Check(document, file);
                using var to = output.Create(name);
                to.Write(document);
            });
        }
    }

    private static void Check(byte[] document, string file)
    {
        try
        {
            using var json = JsonDocument.Parse(document);
            if (json.RootElement.ValueKind != JsonValueKind.Object || !json.RootElement.EnumerateObject().Any())
                throw new InvalidDataException($"{file} holds no values.");
        }
        catch (JsonException error)
        {
            throw new InvalidDataException($"{file} can't be read: {error.Message}", error);
        }
    }
}
