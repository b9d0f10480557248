using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Reward;

/// <summary>Lets rewards fly to their counters, and pays them as they land.</summary>
public sealed class RewardAnimationService(
    CurrencyViewFactory currencyViewFactory, InventoryService inventoryService, CurrencyAnimationConfig currencyAnimationConfig,
    RemoteConfigs remoteConfigs) : IService
{
    private const int MostGifts = 6;
    private const float GapBetweenRewards = 0.14f;

    private List<CurrencyRewardTarget> _currencyRewardTargets = null!;
    private List<RewardInAir> _inAir = null!;

    public void Initialize()
    {
        (_currencyRewardTargets, _inAir) = ([], []);
        SignalBus.Get<CurrencyRewardTargetActiveSignal>().Subscribe(OnCurrencyDisplayerActiveSignal);
        SignalBus.Get<CurrencyRewardTargetDeactiveSignal>().Subscribe(OnCurrencyDisplayerDeactiveSignal);
        SignalBus.Get<SceneIsChangingSignal>().Subscribe(LandAll);
    }

    /// <summary>From now on the reward belongs to whoever shows it; <see cref="LandAll"/> still pays it if that is cut short.</summary>
    public RewardInAir Take(RewardModel reward)
    {
        var inAir = new RewardInAir(inventoryService, reward);
        _inAir.RemoveAll(other => other.HasLanded);
        _inAir.Add(inAir);
        return inAir;
    }

    /// <summary>Pays everything that is on its way. Icons that land later bring nothing more.</summary>
    public void LandAll()
    {
        foreach (var reward in _inAir)
            reward.LandRest();
        _inAir.Clear();
    }

    /// <summary>Ends when all icons have landed.</summary>
    /// <param name="start">A place in the world; by default where wins are shown.</param>
    public Tween PlayRewardAnimationAndEarnOnAnimationComplete(RewardModel reward, Vector3? start = null) => Fly(Take(reward), start);

    /// <summary>Several at a time; the first leave first. Ends when all have landed.</summary>
    /// <param name="starts">In the world; by default beside each other where wins are shown.</param>
    public Tween FlyTogether(IReadOnlyList<RewardInAir> rewards, IReadOnlyList<Vector3>? starts = null)
    {
        const float Closer = 0.6f; // than on the screen of rewards
        var together = Sequence.Free().Lasting();
        for (int i = 0; i < rewards.Count; i++)
            together.Insert(i * GapBetweenRewards, Fly(rewards[i], starts?[i] ?? Beside(RewardsPopUp.PlainPlace(i, rewards.Count).Place * Closer)));
        return together;

        Vector3? Beside(Vector2 place) => InterfacePlane.Screen?.Transform.ToWorld(currencyAnimationConfig.SpawnPoint + new Vector3(place, 0));
    }

    public Tween Fly(RewardInAir reward, Vector3? start = null)
    {
        var shares = reward.Reward.IsDurationBased()
            ? [0]
            : RewardSplit.Of(reward.Reward.CurrencyType, reward.Reward.Amount, currencyAnimationConfig);
        if (shares.Count == 0 || FindTarget(reward.Reward.CurrencyType) is not { } target || InterfacePlane.Screen is not { } screen)
        {
            reward.LandRest();
            return Sequence.Free();
        }

        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.CoinsAppear);
        var icons = shares.ConvertAll(share => MakeIcon(reward.Reward, share, screen));
        var from = start ?? screen.Transform.ToWorld(currencyAnimationConfig.SpawnPoint);
        return IconStream.Play(icons, from, target.CurrencyImage.Transform.Position, currencyAnimationConfig, Land);

        void Land(int icon, bool isSeen)
        {
            if (icon == shares.Count - 1)
                reward.LandRest();
            else
                reward.Land(shares[icon]);
            if (isSeen)
                Answer(reward.Reward.CurrencyType, VibrationType.RewardSitToPosition);
        }
    }

    /// <summary>Shows what the player has got of a booster, at its introduction: the icons fly to where it will be found. Pays nothing.</summary>
    public Tween GiveAlreadyOwnedBoosterTypeRewards(CurrencyType booster)
    {
        int count = Math.Min(MostGifts, remoteConfigs.FirebaseRemoteConfigs.GameEconomyModel.GetInitialBoosterAmount(booster));
        if (count == 0 || FindTarget(booster) is not { } target || InterfacePlane.Screen is not { } screen)
            return Sequence.Free();
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.CoinsAppear);
        var gift = new RewardModel { CurrencyType = booster, Amount = 1 };
        var icons = Enumerable.Range(0, count).Select(_ => MakeIcon(gift, 0, screen)).ToList();
        var start = screen.Transform.ToWorld(currencyAnimationConfig.SpawnPoint);
        return IconStream.Play(icons, start, target.CurrencyImage.Transform.Position, currencyAnimationConfig, (_, isSeen) =>
        {
            if (isSeen)
                Answer(booster, VibrationType.ButtonClick);
        });
    }

    /// <summary>The counter that is seen now; what has none at home, such as boosters, goes where home says.</summary>
    public CurrencyRewardTarget? FindTarget(CurrencyType type) =>
        _currencyRewardTargets.FindLast(target => target.CurrencyType == type)
        ?? ContextsContainer.CurrentContext?.Container.GetInstance<ICurrencyRewardTargets>()?.GetCurrencyRewardTarget(type);

    private void Answer(CurrencyType type, VibrationType vibration)
    {
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.CoinCounts);
        SignalBus.Get<PlayVibrationSignal>().Invoke(vibration);
        FindTarget(type)?.OnCurrencyArrived();
    }

    private CurrencyView MakeIcon(RewardModel reward, int share, GameObject screen)
    {
        var icon = currencyViewFactory.Get(reward);
        icon.Object.SetParent(screen, keepWorldPlace: false);
        if (reward.IsDurationBased())
            icon.SetDuration(reward.TimeSpan);
        else
            icon.SetAmountText(share == 0 ? "" : Kit.Number(share));
        return icon;
    }

    private void OnCurrencyDisplayerActiveSignal(CurrencyType type, CurrencyRewardTarget target) => _currencyRewardTargets.Add(target);

    private void OnCurrencyDisplayerDeactiveSignal(CurrencyType type, CurrencyRewardTarget target) => _currencyRewardTargets.Remove(target);
}
