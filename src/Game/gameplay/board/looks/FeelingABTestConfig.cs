using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>How the board feels, for comparing variants.</summary>
public sealed class FeelingABTestConfig
{
    [Bounds(0.5, 2)]
    public float BoxScale { get; set; } = 1;

    [Bounds(0.2, 5)]
    public float MatchAnimationTimeScale { get; set; } = 1;

    [Bounds(0, 1)]
    public float DisableCarDarkPercentage { get; set; } = 0.15f;

    public bool IsDarkTextureEnable { get; set; }

    public bool IsNewWallEnabled { get; set; }

    public bool IsNewBoxEnabled { get; set; }

    public bool AreNewCarModelsEnabled { get; set; }

    /// <summary>The looks that ship.</summary>
    public static FeelingABTestConfig CreateMockConfig() =>
        new() { BoxScale = 1, MatchAnimationTimeScale = 1, DisableCarDarkPercentage = 0.15f, IsNewWallEnabled = true, IsNewBoxEnabled = true };

    /// <summary>The looks that they are compared with.</summary>
    public static FeelingABTestConfig CreateMockOriginalConfig() =>
        new() { BoxScale = 1, MatchAnimationTimeScale = 1, DisableCarDarkPercentage = 0.15f };
}
