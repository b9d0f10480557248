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

/// <summary>Whoever brings ads and fills the screen with them. It answers in its own time, and tells its news on the game's thread.</summary>
public interface IAdNetwork
{
    /// <summary>An ad that is being shown has earned something.</summary>
    event Action<AdFormat>? Paid;

    event Action<AdFormat>? Clicked;

    /// <summary>What an ad showed can be looked up under this id. Told only while the game is in front.</summary>
    event Action<AdFormat, string>? Reviewed;

    /// <summary>What the player said about one of those who take part; null: was never asked.</summary>
    bool? GetAdditionalConsentStatus(int vendor);

    /// <summary>Limits what may be done with data about the player. Without options nothing is limited.</summary>
    void SetDataProcessingOptions(params string[] options);

    /// <param name="userId">The public one: it travels to strangers.</param>
    Task Start(string userId, bool hasUserConsent);

    /// <summary>False when there is none at present.</summary>
    Task<bool> Load(AdFormat format);

    /// <summary>About the ad of this format that was loaded last, if anything is known.</summary>
    AdInfo? GetInfo(AdFormat format);

    /// <summary>Shows the loaded ad; touches are its own until it ends.</summary>
    Task<AdEnd> Show(AdFormat format);
}
