using Engine.Hosting;
using Engine.Scenes;
using Modules.Contexts.Application.Backend;

namespace Modules.Contexts.Application.Ads.Local;

/// <summary>Stands in for a network of ads: short breaks of our own, always at hand unless told otherwise.</summary>
public sealed class LocalAds : Component, IAdNetwork
{
    private const double LoadSeconds = 1;

    /// <summary>Nothing can be loaded, as without a connection.</summary>
    public bool IsOffline { get; set; }

    /// <summary>The next ads don't come onto the screen.</summary>
    public bool FailsToShow { get; set; }

    public Task Start(bool hasUserConsent) => World.Current.Time.NextFrame();

    public async Task<bool> Load(AdFormat format)
    {
        await World.Current.Time.Delay(LoadSeconds);
        return !IsOffline && Connection.IsAvailable;
    }

    public async Task<AdEnd> Show(AdFormat format)
    {
        await World.Current.Time.NextFrame();
        if (FailsToShow)
            return AdEnd.Failed;
        var adBreak = AdBreak.Create(format);
        Object.Add(adBreak.Object);
        try
        {
            return await adBreak.End;
        }
        finally
        {
            adBreak.Object.Destroy();
        }
    }
}
