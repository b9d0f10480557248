using System.Diagnostics.CodeAnalysis;
using Engine.Hosting;
using Modules.Contexts.Application.Analytics;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Journey;

/// <summary>Which poster home shows, which ones are still to be presented, and their pictures.</summary>
public sealed partial class JourneyService
{
    private const string SelectedPosterIdKey = "SelectedPosterId";
    private const string UnseenPosterIdsKey = "UnseenPosterIds";

    /// <summary>When no other one can be shown.</summary>
    private const string FirstPoster = "poster1";

    private string _selectedPosterId = null!;
    private JourneyPosterTimeTracker? _journeyPosterTimeTracker;

    /// <summary>Reached, also on the way through several levels, and not presented yet. The oldest comes first.</summary>
    public IReadOnlyList<PosterViewModel> UnseenPosters => [.. UnseenPosterIds.Select(GetPosterViewModelById).OfType<PosterViewModel>()];

    private static string[] UnseenPosterIds
    {
        get => World.Current.Settings.GetText(UnseenPosterIdsKey).Split(',', StringSplitOptions.RemoveEmptyEntries);
        set => World.Current.Settings.SetText(UnseenPosterIdsKey, string.Join(',', value));
    }

    public string GetSelectedPosterId() => _selectedPosterId;

    public bool TryGetPoster(int level, [NotNullWhen(true)] out PosterViewModel? posterViewModel)
    {
        posterViewModel = Road.OfType<PosterViewModel>().FirstOrDefault(poster => poster.Level == level);
        return posterViewModel is not null;
    }

    public PosterViewModel? GetPosterViewModelById(string posterId) => Road.OfType<PosterViewModel>().FirstOrDefault(poster => poster.PosterId == posterId);

    public void SetSelectedPosterId(string posterId)
    {
        _selectedPosterId = posterId;
        World.Current.Settings.SetText(SelectedPosterIdKey, posterId);
        SignalBus.Get<SetPosterSignal>().Invoke(posterId);
        if (GetPosterViewModelById(posterId) is { } chosen)
        {
            foreach (var poster in Road.OfType<PosterViewModel>())
                poster.IsSelected = poster == chosen;
            SignalBus.Get<PosterSelectedSignal>().Invoke(chosen);
        }

        _journeyPosterTimeTracker?.TryChangeTrackingState(posterId);
    }

    /// <summary>It is presented at home after a won level, however many levels later that is.</summary>
    public void RememberToPresent(PosterViewModel poster)
    {
        if (HasPicture(poster.PosterId) && !UnseenPosterIds.Contains(poster.PosterId))
            UnseenPosterIds = [.. UnseenPosterIds, poster.PosterId];
    }

    public void MarkPresented(PosterViewModel poster) => UnseenPosterIds = [.. UnseenPosterIds.Where(id => id != poster.PosterId)];

    /// <summary>The player has come to nothing else since.</summary>
    public bool IsLastReached(PosterViewModel poster) => Road.Find(item => item.IsClaimed) == poster;

    public Task AwaitLoadingFallbackPoster() => assetManager.AwaitLoad(_selectedPosterId);

    /// <summary>The one that everybody has.</summary>
    public string GetFallbackPosterId() => Posters.MinBy(poster => poster.Level)?.PosterId ?? FirstPoster;

    public static string ThumbnailOf(string posterId) => posterId + "_thumbnail";

    /// <summary>Only what can be shown at home.</summary>
    private IEnumerable<JourneyPosterConfig> Posters => Config.JourneyPosterConfigs.Where(poster => HasPicture(poster.PosterId));

    private bool HasPicture(string posterId) => assetManager.FindTemplate(posterId) is not null;

    private void ChooseAtStart()
    {
        int level = playerService.GetLevel();
        string saved = World.Current.Settings.GetText(SelectedPosterIdKey);
        string[] unseen = UnseenPosterIds; // home doesn't give them away
        _selectedPosterId = saved.Length > 0 && HasPicture(saved) ? saved
            : Posters.Where(poster => poster.Level > 0 && poster.Level <= level && !unseen.Contains(poster.PosterId)).MaxBy(poster => poster.Level)?.PosterId
            ?? GetFallbackPosterId();
    }

    private void LoadPictures()
    {
        Load(_selectedPosterId, priority: 0);
        foreach (var poster in Posters)
            Load(ThumbnailOf(poster.PosterId), poster.PosterId == _selectedPosterId ? 0 : Math.Abs(poster.Level - playerService.GetLevel()));
    }

    private void Load(string id, int priority)
    {
        assetManager.RequestDownload(id, priority);
        assetManager.RequestLoad(id, priority);
    }

    private void ReportUsage()
    {
        _journeyPosterTimeTracker = new JourneyPosterTimeTracker(_selectedPosterId);
        int level = playerService.GetLevel();
        EventSender.Instance.SendJourneyPosterTimeTracking(Config.JourneyPosterConfigs.Select(poster => KeyValuePair.Create(
            poster.PosterId, level < poster.Level ? "locked" : _journeyPosterTimeTracker.GetUsageTime(poster.PosterId))));
    }
}
