using ContentBuilder.Baking;
using Engine.Content;
using ToySound;

namespace ContentBuilder.Sounds;

/// <summary>Plays all recipes once and keeps what was heard.</summary>
public sealed class SoundStep : IStep
{
    public IEnumerable<string> Code => ["tools/ContentBuilder/ToySound", "tools/ContentBuilder/Sounds",
        "src/Engine/Content/SoundClip.cs", "src/Engine/Content/SoundBlock.cs", "src/Engine/Content/Bits.cs"];

    public IEnumerable<Job> Plan(string content)
    {
        string folder = Path.Combine(content, "sounds"), music = Path.Combine(folder, "Music.cs");
        string[] effects = [.. Directory.EnumerateFiles(folder, "*.cs").Where(file => file != music).Order(StringComparer.Ordinal)];
        return Recipes.All.Select(recipe => new Job($"sound {recipe.Name}", recipe.IsMusic ? [music] : effects, output =>
        {
            using var file = output.Create($"Sounds/{recipe.Name}.sound");
            SoundClip.Write(file, Samples(recipe.Make()));
        }));
    }

    private static short[] Samples(Clip clip)
    {
        short[] samples = new short[clip.Left.Length * 2];
        for (int i = 0; i < clip.Left.Length; i++)
            (samples[2 * i], samples[2 * i + 1]) = ((short)MathF.Round(clip.Left[i] * 32767), (short)MathF.Round(clip.Right[i] * 32767));
        return samples;
    }
}
