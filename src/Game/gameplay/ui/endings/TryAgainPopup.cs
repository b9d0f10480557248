using System.Diagnostics.CodeAnalysis;
using Engine.Animation;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Loop;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI;

public sealed class TryAgainPopupArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public TryAgainPopupArguments(TryAgainPopupOpenPlace openPlace) => (Name, OpenPlace) = (nameof(TryAgainPopup), openPlace);

    public TryAgainPopupOpenPlace OpenPlace { get; }
}

/// <summary>After a loss: what a win would bring, and one button that starts the level again.</summary>
public sealed class TryAgainPopup(
    IPlayerService player, ILevelModelService levels, RemoteConfigs configs, InventoryService inventory, GamePlayStateManager states)
    : PopUp<TryAgainPopupArguments>
{
    private LevelEndStrip? _strip;

    protected override UIElement Build()
    {
        int level = player.GetLevel();
        var difficulty = levels.GetLevelDifficulty(level);
        var mood = difficulty.ToMood();
        int coins = configs.FirebaseRemoteConfigs.GameEconomyModel.GetLevelWinCoinRewardByDifficulty(difficulty);
        var panel = Panel($"Level {level}", mood,
            Kit.Stage(4.8f, mood, HeroCar("red", 4, isAsleep: true)),
            Text("Not this time"),
            level > FirstLevels.WithoutCoins ? Row(Note("A win brings"), Icon("icons/coin", 0.6f), Text(Number(coins))) : null,
            StartButton("Try again", () => EnterLevel().Forget(), mood),
            QuietButton("Home", states.GamePlaySceneToHomeSceneState, mood: mood)).WithDifficulty(difficulty);
        var place = new GameObject("Place").Add(panel.Object.At(0, Celebration.LowestEdge + panel.Size.Y / 2));
        _strip = LevelEndStrip.Create(isWon: false);
        if (_strip is not null)
            place.Add(_strip.Object);
        return place.Add(new BasicUIElement(View));
    }

    protected override void OnShow() => ContextsContainer.Get<NextBoard>().KeepGroundPainted().Forget();

    protected override Sequence Come(GameObject panel)
    {
        float delay = Arguments.OpenPlace == TryAgainPopupOpenPlace.Stuck
            ? FailFlowAnimationConfig.Default.TryAgainStuckEnterDelay : FailFlowAnimationConfig.Default.TryAgainQuitEnterDelay;
        var motion = TryAgainMotion.Come(panel, delay);
        _strip?.ComeAfter(motion, delay);
        return motion;
    }

    /// <summary>For a life, and sometimes after an ad.</summary>
    private async Task EnterLevel()
    {
        if (!inventory.DoesEnoughVisibleCurrency(CurrencyType.Life, 1))
        {
            SignalBus.Get<OpenPopUpSignal>().Invoke(new RefillPopupArguments(RefillPopUpOpenReason.TryAgainPopup));
            return;
        }

        await Interstitials.TryShow(AdRequestSource.LevelFail);
        states.LevelInit();
    }
}
