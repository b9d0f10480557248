using ContentBuilder.Baking;

namespace ContentBuilder.Type;

/// <summary>Our typeface, and in the folder "others" any that step in for scripts it lacks.</summary>
public sealed class TypefaceStep : IStep
{
    public IEnumerable<string> Code => ["tools/ContentBuilder/Type", "tools/ContentBuilder/Art/Packer.cs", "src/Engine/Content/Font.cs"];

    public IEnumerable<Job> Plan(string content)
    {
        string folder = Path.Combine(content, "typeface");
        return Directory.EnumerateFiles(folder, "*.ttf", SearchOption.AllDirectories).Select(file =>
        {
            string name = Path.ChangeExtension(Path.GetRelativePath(folder, file), "font");
            return new Job($"type {name}", [file], output =>
            {
                using var to = output.Create(Path.Combine("Type", name));
                new Typeface(file).Write(to);
            });
        });
    }
}
