using Engine.Hosting;
using Engine.Scenes;

namespace Modules.Contexts.Application.Ads.Local;

/// <summary>Stands in for a consent platform. Our own breaks follow nobody, so it never asks, and ads may start.</summary>
public sealed class LocalConsent : Component, IConsentPlatform
{
    /// <summary>What the player chose in an earlier game.</summary>
    public bool HasAgreed { get; set; }

    /// <summary>What the player will choose on the form; null: there is none.</summary>
    public bool? Answer { get; set; }

    public bool IsOffline { get; set; }

    /// <summary>How long it takes to find out.</summary>
    public double Seconds { get; set; }

    public ConsentStatus Status => HasAgreed ? ConsentStatus.Obtained : Answer is null ? ConsentStatus.NotRequired : ConsentStatus.Required;

    public bool CanRequestAds => Status is ConsentStatus.Obtained or ConsentStatus.NotRequired;

    public async Task Update()
    {
        await World.Current.Time.Delay(Seconds);
        if (IsOffline)
            throw new IOException("The consent platform can't be reached.");
    }

    public async Task ShowFormIfRequired()
    {
        await World.Current.Time.NextFrame();
        HasAgreed = Answer == true;
    }
}
