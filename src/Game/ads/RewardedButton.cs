using Engine.Time;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Ads;

/// <summary>Offers something for watching a video.</summary>
public static class RewardedButton
{
    private const string Video = "icons/video";

    /// <summary>The action hears whether the video was watched to its end; no touch comes between. Without a video it isn't called.</summary>
    public static Button Create(string label, AdRequestSource source, Action<bool> watched, int coins = 0)
    {
        LoadingBarView loading = null!;
        var button = Kit.OfferButton(label, () => Show(source, watched, loading).Forget(), coins, Video);
        loading = button.Object.Add(new LoadingBarView(button.Look().Mark!));
        return button;
    }

    /// <summary>Plays a video. True only when it was watched to its end; no touch comes between.</summary>
    public static async Task<bool> ShowRewarded(AdRequestSource source)
    {
        var ads = ContextsContainer.Get<AdService>();
        if (!ads.IsRewardedReady())
        {
            SignalBus.Get<ShowNoConnectionTextSignal>().Invoke();
            return false;
        }

        using var block = new InputBlock();
        try
        {
            return await ads.ShowRewarded(source);
        }
        catch (Exception e)
        {
            // No reward, but the screen behind the video must go on.
            FirebaseCrashlyticsWrapper.LogExceptionImportant("RewardedButton ShowRewarded", e);
            return false;
        }
    }

    private static async Task Show(AdRequestSource source, Action<bool> watched, LoadingBarView loading)
    {
        bool isThereOne = ContextsContainer.Get<AdService>().IsRewardedReady();
        if (isThereOne)
            loading.Show(); // until there is the next
        bool isEarned = await ShowRewarded(source);
        if (isThereOne)
            watched(isEarned);
    }
}
