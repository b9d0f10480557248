using Modules.Infrastructure;

namespace Modules.Contexts.Application.RemoteConfig;

/// <summary>The switches that a deployment can turn.</summary>
public sealed class RootLevelConfigModel
{
    public bool IsVibrationOn { get; set; } = true;

    public bool IsOgPlayStyle { get; set; }

    public bool IsAlternativeFailFlow { get; set; }

    public bool IsLastSlotWarningOn { get; set; } = true;

    public bool IsTimerEnabled { get; set; }

    public bool IsEmojiEnabled { get; set; } = true;

    public bool IsUnlockableLobbyEnabled { get; set; }

    public bool ShouldUseLibraryHttp { get; set; } = true;

    public bool IsNoInternetPopupEnable { get; set; }
}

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

/// <summary>Which level configuration to ask the level service for.</summary>
public class BELevelConfig
{
    public string? ConfigName { get; set; }
}

public sealed class BELevelConfigV2 : BELevelConfig;
