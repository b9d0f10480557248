namespace Modules.Contexts.GamePlay.Levels;

/// <summary>The first levels are one lesson. Whoever leaves it begins it again.</summary>
public static class FirstLevels
{
    /// <summary>Up to here a won level flows into the next one, without pop-ups and coins.</summary>
    public const int LastFlowing = 3;

    /// <summary>Ends with a party, and leads home for the first time.</summary>
    public const int WithoutCoins = 4;

    /// <summary>A finger shows the first taps.</summary>
    public const int Guided = 1;

    /// <summary>Costs no life, however it ends.</summary>
    public const int WithoutLife = 1;

    /// <summary>From here on the player begins at home.</summary>
    public const int FirstFromHome = 5;
}
