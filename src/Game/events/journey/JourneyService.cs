using Engine.Hosting;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Journey;

/// <summary>
/// The road of all levels: gifts, posters, and how far the player has come. It is made anew from the player's level in each game; only
/// what the player chose and has still to see is kept.
/// </summary>
public sealed partial class JourneyService(RemoteConfigs remoteConfigs, IPlayerService playerService, AssetManager assetManager)
    : IRestartableService, IDataInitializable
{
    private const int BufferAtFirst = 150;
    private const int BufferAfterWin = 50;
    private const int LevelOfCloud = 9999999;

    private JourneyViewModel? _journeyViewModel;
    private int _loopedRewardIndex;

    private JourneyConfigModel Config => remoteConfigs.FirebaseRemoteConfigs.JourneyConfigModel;

    private List<IJourneyItemViewModel> Road => GetJourneyViewModel().JourneyViewModels;

    public void InitializeData()
    {
        ChooseAtStart();
        LoadPictures();
        EventSender.Instance.SendJourneyPosterUnlocked(playerService.GetLevel(), _selectedPosterId);
        Guard.Run(ReportUsage);
    }

    public void Dispose()
    {
        _journeyViewModel = null;
        _loopedRewardIndex = 0;
    }

    /// <summary>Whoever asks first builds it: a level may be won before the page was ever seen.</summary>
    public JourneyViewModel GetJourneyViewModel() => _journeyViewModel ??= BuildRoad();

    /// <summary>A gift stands exactly where the player is.</summary>
    public bool HasRewards() => TryGetRewards(playerService.GetLevel(), out _);

    public bool TryGetRewards(int level, out List<RewardModel> rewardModel)
    {
        var gift = Road.OfType<RewardViewModel>().FirstOrDefault(gift => gift.Level == level);
        rewardModel = gift?.Rewards ?? [];
        return gift is not null;
    }

    /// <summary>After the player's level was raised.</summary>
    public void OnLevelWin()
    {
        ExtendRoad();
        SignalBus.Get<JourneyPreProgressUpdateSignal>().Invoke();
        int level = playerService.GetLevel();
        bool isAtItem = false;
        foreach (var item in Road)
            if (!item.IsClaimed && item.Level <= level)
            {
                item.IsClaimed = true;
                isAtItem |= item.Level == level;
            }

        SignalBus.Get<JourneyProgressUpdatedSignal>().Invoke(isAtItem);
        if (TryGetPoster(level, out var poster))
            Load(poster.PosterId, priority: 0);
    }

    private JourneyViewModel BuildRoad()
    {
        int level = playerService.GetLevel();
        int highest = Config.JourneyRewardsConfigs.Select(gift => gift.Level).DefaultIfEmpty().Max();
        IEnumerable<IJourneyItemViewModel> items =
        [
            .. Config.JourneyRewardsConfigs.Select(gift => new RewardViewModel { Level = gift.Level, Rewards = gift.Rewards }),
            .. TryGenerateLoopConfig(BufferAtFirst, highest),
            .. Config.JourneyPosterConfigs.Select(poster => new PosterViewModel
            {
                Level = poster.Level,
                LevelRange = poster.LevelRange,
                PosterId = poster.PosterId,
                PosterName = poster.PosterName,
                IsSelected = poster.PosterId == _selectedPosterId,
            }),
        ];
        List<IJourneyItemViewModel> road = [new CloudViewModel { Level = LevelOfCloud }, .. items.OrderByDescending(item => item.Level)];
        foreach (var item in road)
            item.IsClaimed = item.Level <= level;
        return new JourneyViewModel { JourneyViewModels = road };
    }

    private void ExtendRoad()
    {
        int highest = Math.Max(0, Road.FindIndex(item => item is RewardViewModel));
        var more = TryGenerateLoopConfig(BufferAfterWin, Road.OfType<RewardViewModel>().FirstOrDefault()?.Level ?? 0);
        if (more.Count == 0)
            return;
        foreach (var gift in more)
            Road.Insert(highest, gift);
        SignalBus.Get<JourneyNewRewardsGeneratedSignal>().Invoke();
    }

    /// <summary>The gifts above a level, so far that the player doesn't see the end of the road. They are dealt in the same order in each game.</summary>
    private List<RewardViewModel> TryGenerateLoopConfig(int levelBuffer, int highestLevel)
    {
        var (interval, groups) = (Config.JourneyLoopRewardsConfig.LevelInterval, Config.JourneyLoopRewardsConfig.Rewards);
        if (interval == 0 || groups.Count == 0)
            return [];
        int count = (int)MathF.Ceiling((levelBuffer + playerService.GetLevel() - highestLevel) / (float)interval);
        List<RewardViewModel> gifts = [];
        for (int i = 1; i <= count; i++)
            gifts.Add(new RewardViewModel
            {
                Level = highestLevel + i * interval, Rewards = groups[_loopedRewardIndex++ % groups.Count].Rewards ?? [],
            });
        return gifts;
    }
}
