namespace ToySound;

/// <summary>One effect: its name, its class of loudness, how many rising variants it has, its recipe and its room in seconds.</summary>
public sealed record Sound(string Name, Level Level, int Variants, Action<Mix, int> Recipe, double Room = 0.45)
{
    public Clip Render(int variant)
    {
        var mix = new Mix(4);
        Recipe(mix, variant);
        return Master.Finish(mix.Render(Room), Level);
    }
}

/// <summary>Every effect of the game; the recipes lie in content/sounds. A recipe gets an empty mix and the number of the variant, counted from 0.</summary>
public static partial class Sounds
{
    public static IReadOnlyList<Sound> All { get; } = [.. Taps, .. Rewards, .. Board, .. Boosters, .. Endings, .. Streak, .. KeyEvent, .. HomeCar];
}
