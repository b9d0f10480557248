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

    /// <summary>Pays everything that is on its way, and ends it: nobody waits for it any more, and the next screen neither shows nor hears it.</summary>
    public void LandAll()
    {
        List<RewardInAir> all = [.. _inAir];
        _inAir.Clear();
        foreach (var reward in all)
        {
            reward.LandRest();
            reward.Flight?.Kill();
        }
    }

    /// <summary>Ends when all icons have landed.</summary>
    /// <param name="start">A place in the world; by default where wins are shown.</param>
    public Tween PlayRewardAnimationAndEarnOnAnimationComplete(RewardModel reward, Vector3? start = null) => Fly(Take(reward), start);

    public Tween Fly(RewardInAir reward, Vector3? start = null) => Fly(reward, start, currencyAnimationConfig);

    /// <summary>What a screen has shown large flies to its counter itself. Only coins burst into small ones, and tell how many they were.</summary>
    public Tween Gather(RewardInAir reward, CurrencyView view)
    {
        var type = reward.Reward.CurrencyType;
        if (type == CurrencyType.Coin && InterfacePlane.Screen is { } screen)
        {
            var place = view.Transform.Position;
            var zigZag = currencyAnimationConfig with { UseTriangularWaveForSpawn = true };
            return Sequence.Free().Lasting()
                .InsertCall(0, () => RisingAmount.Play(screen, place, $"+{Kit.Number(reward.Reward.Amount)}"))
                .Insert(0, view.ScaleOut())
                .Insert(0, Fly(reward, place, zigZag));
        }

        if (FindTarget(type) is { } target)
            return reward.Flight = view.RewardMoveSequenced(target.CurrencyImage.Transform.Position, isSeen =>
            {
                reward.LandRest();
                if (isSeen)
                    Answer(type, VibrationType.RewardSitToPosition);
            });
        view.Dispose();
        reward.LandRest();
        return Sequence.Free();
    }

    /// <summary>Shows what the player has got of a booster, at its introduction: the icons fly to where it will be found. Pays nothing.</summary>
    public Tween GiveAlreadyOwnedBoosterTypeRewards(CurrencyType booster)
    {
        int stock = remoteConfigs.FirebaseRemoteConfigs.GameEconomyModel.GetInitialBoosterAmount(booster);
        int count = Math.Min(BulkRewardAnimationConfig.MostBoosters, stock);
        if (count == 0 || FindTarget(booster) is not { } target || InterfacePlane.Screen is not { } screen)
            return Sequence.Free();
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.CoinsAppear);
        var config = BulkRewardAnimationConfig.Default;
        var places = BulkRewardAnimationConfig.GetBoosterIntroSpawnLayouts(count);
        var gift = new RewardModel { CurrencyType = booster, Amount = 1 };
        var all = Sequence.Free().Lasting();
        float pause = count * config.ScaleConsecutiveDelay + config.DelayBeforeMoveHitToButton;
        for (int i = 0; i < count; i++)
        {
            var icon = MakeIcon(gift, 0, screen);
            icon.Transform.Position = screen.Transform.ToWorld(currencyAnimationConfig.SpawnPoint + new Vector3(places[i], 0));
            icon.Object.Scaled(0);
            float comes = i * config.ScaleConsecutiveDelay, leaves = pause + i * config.BoosterMoveConsecutiveDelay - comes;
            all.Insert(comes, Sequence.On(icon)
                .Insert(0, icon.Object.ScaleTo(config.BoosterStartScale, config.BoosterScaleDuration).With(config.BoosterScaleCurve))
                .InsertCall(config.BoosterIntroFxDelay, icon.PlayRevealParticle)
                .Insert(leaves, icon.Object.ScaleTo(config.BoosterMoveScaleTarget, config.BoosterMoveDuration).With(config.BoosterMoveCurve))
                .Insert(leaves, icon.Object.MoveTo(target.CurrencyImage.Transform.Position, config.BoosterMoveDuration).With(config.BoosterMoveCurve))
                .Landing(icon, isSeen =>
                {
                    if (isSeen)
                        Answer(booster, VibrationType.ButtonClick);
                }));
        }

        return all;
    }

    /// <summary>The counter that is seen now; what has none at home, such as boosters, goes where home says.</summary>
    public CurrencyRewardTarget? FindTarget(CurrencyType type) =>
        _currencyRewardTargets.FindLast(target => target.CurrencyType == type)
        ?? ContextsContainer.CurrentContext?.Container.GetInstance<ICurrencyRewardTargets>()?.GetCurrencyRewardTarget(type);

    private Tween Fly(RewardInAir reward, Vector3? start, CurrencyAnimationConfig config)
    {
        var shares = reward.Reward.IsDurationBased() ? [0] : RewardSplit.Of(reward.Reward.CurrencyType, reward.Reward.Amount, config);
        if (shares.Count == 0 || FindTarget(reward.Reward.CurrencyType) is not { } target || InterfacePlane.Screen is not { } screen)
        {
            reward.LandRest();
            return Sequence.Free();
        }

        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.CoinsAppear);
        var icons = shares.ConvertAll(share => MakeIcon(reward.Reward, share, screen));
        var from = start ?? screen.Transform.ToWorld(config.SpawnPoint);
        return reward.Flight = IconStream.Play(icons, from, target.CurrencyImage.Transform.Position, config, Land);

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
