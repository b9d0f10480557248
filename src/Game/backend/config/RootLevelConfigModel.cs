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

/// <summary>Which level configuration to ask the level service for.</summary>
public class BELevelConfig
{
    public string? ConfigName { get; set; }
}

public sealed class BELevelConfigV2 : BELevelConfig;
