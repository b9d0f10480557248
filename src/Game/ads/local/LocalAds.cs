using Engine.Hosting;
using Engine.Scenes;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Backend.Local;

namespace Modules.Contexts.Application.Ads.Local;

/// <summary>What becomes of the ads, for a try: the setting "LocalAds" names one.</summary>
public enum LocalAdOutcome
{
    /// <summary>The player decides: watches to the end, or closes it.</summary>
    Panel,

    /// <summary>Nothing can be loaded, as without a connection.</summary>
    NoneReady,
    FailsToShow,
    ClosedEarly,
    Rewarded,
}

/// <summary>Stands in for a network of ads: short breaks of our own, which earn nothing.</summary>
public sealed class LocalAds : Component, IAdNetwork
{
    private const double LoadSeconds = 1;
    private const double ScriptedSeconds = 1;

    private static readonly AdInfo Interstitial = new() { AdUnitId = "local-interstitial", AdFormat = "INTER", NetworkName = "Local" };
    private static readonly AdInfo Rewarded = new() { AdUnitId = "local-rewarded", AdFormat = "REWARDED", NetworkName = "Local" };

    public event Action<AdFormat>? Paid;

    public event Action<AdFormat>? Clicked
    {
        add { } // there is nowhere to go
        remove { }
    }

    public event Action<AdFormat, string>? Reviewed
    {
        add { } // nobody but us makes them
        remove { }
    }

    public static LocalAdOutcome Outcome => StandIn.Choice<LocalAdOutcome>("LocalAds");

    public bool? GetAdditionalConsentStatus(int vendor) => null;

    public void SetDataProcessingOptions(params string[] options)
    {
        // Breaks learn nothing about anybody.
    }

    public Task Start(string userId, bool hasUserConsent) => World.Current.Time.NextFrame();

    public async Task<bool> Load(AdFormat format)
    {
        await World.Current.Time.Delay(LoadSeconds);
        return Outcome != LocalAdOutcome.NoneReady && Connection.IsAvailable;
    }

    public AdInfo? GetInfo(AdFormat format) => format == AdFormat.Rewarded ? Rewarded : Interstitial;

    public async Task<AdEnd> Show(AdFormat format)
    {
        await World.Current.Time.NextFrame();
        var outcome = Outcome;
        if (outcome == LocalAdOutcome.FailsToShow)
            return AdEnd.Failed;
        var adBreak = AdBreak.Create(format);
        Object.Add(adBreak.Object);
        Paid?.Invoke(format);
        try
        {
            if (outcome is not (LocalAdOutcome.ClosedEarly or LocalAdOutcome.Rewarded))
                return await adBreak.End;
            await World.Current.Time.Delay(ScriptedSeconds);
            return outcome == LocalAdOutcome.Rewarded ? AdEnd.Watched : AdEnd.ClosedEarly;
        }
        finally
        {
            adBreak.Object.Destroy();
        }
    }
}
