namespace ToySound;

/// <summary>Something to be computed; effects that rise have one for each step: "WexmoorHolderMatch-1".</summary>
public sealed record Recipe(string Name, bool IsMusic, Func<Clip> Make);

public static class Recipes
{
    /// <summary>The long ones first, so that they don't end last.</summary>
    public static IEnumerable<Recipe> All =>
    [
        new("HomeMusic", true, Music.Home),
        new("WexmoorMusic", true, Music.Play),
        new("WexmoorMusicHard", true, Music.PlayHard),
        .. Sounds.All.SelectMany(sound => Enumerable.Range(0, sound.Variants).Select(n =>
            new Recipe(sound.Variants == 1 ? sound.Name : $"{sound.Name}-{n + 1}", false, () => sound.Render(n)))),
    ];
}
