namespace Modules.Contexts.Application.Ads;

public enum AdFormat
{
    Interstitial,
    Rewarded,
}

public enum AdEnd
{
    Watched,
    ClosedEarly,
    Failed,
}

/// <summary>Whoever brings ads and fills the screen with them. It answers in its own time.</summary>
public interface IAdNetwork
{
    Task Start(bool hasUserConsent);

    /// <summary>False when there is none at present.</summary>
    Task<bool> Load(AdFormat format);

    /// <summary>Shows the loaded ad; touches are its own until it ends.</summary>
    Task<AdEnd> Show(AdFormat format);
}
