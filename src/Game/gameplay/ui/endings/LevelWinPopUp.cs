using System.Diagnostics.CodeAnalysis;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI;

public sealed class LevelWinPopUpArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public LevelWinPopUpArguments(LevelDifficultyType difficulty) => (Name, Difficulty) = (nameof(LevelWinPopUp), difficulty);

    public LevelDifficultyType Difficulty { get; }
}

/// <summary>What the win brought, more of it for a video, and the next level.</summary>
public sealed class LevelWinPopUp(
    AdService ads, RemoteConfigs configs, IPlayerService player, RewardService rewards, GamePlayStateManager states) : PopUp<LevelWinPopUpArguments>
{
    private const float PanelY = -0.8f;
    private const float WordsAt = 0.25f;

    private PerfectTextAnimation _words = null!;
    private GameObject _panel = null!;

    private int EarnedCoins => configs.FirebaseRemoteConfigs.GameEconomyModel.GetLevelWinCoinRewardByDifficulty(Arguments.Difficulty);

    protected override UIElement Build()
    {
        var mood = Arguments.Difficulty.ToMood();
        var panel = Panel($"Level {player.GetLevel() - 1}", mood,
            Kit.Stage(4.6f, mood, HeroCar("red", 4), HeroCar("yellow", 2.6f), HeroCar("turquoise", 2.6f)).With(Amount("icons/coin", Number(EarnedCoins)), 0, -2.3f),
            Room(1, 0.1f),
            ads.ShouldShow2XRewarded()
                ? RewardedButton.Create("Make it", AdRequestSource.Rewarded2XCoin, OnVideoWatched, ads.Get2XRewardedCoinAmount(Arguments.Difficulty))
                : null,
            StartButton("Next level", PlayNext, mood)).WithDifficulty(Arguments.Difficulty);
        _panel = new GameObject("Panel").At(0, PanelY).With(panel);
        _words = PerfectTextAnimation.Create("Well", "done!");
        return new GameObject("Win").Add(
            Rays(11).Object.At(0, 6),
            new GameObject("Bunting").At(0, Celebration.BuntingY).With(Bunting()),
            _panel,
            _words.Object.At(0, 6.6f),
            Petals()).Add(new BasicUIElement(View));
    }

    protected override void OnShow()
    {
        EventSender.Instance.SendLevelWinImpressionEvent();
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.CoinsAppear);
        _words.Hide();
    }

    protected override Sequence Come(GameObject panel) => PopUpMotion.Come(_panel).InsertCall(WordsAt, _words.Play);

    /// <summary>Whoever doesn't go home gets the coins at once: they may be needed in the next level.</summary>
    private void PlayNext()
    {
        rewards.ApplyAllPending();
        states.LevelInit();
    }

    /// <summary>Home, where the coins are paid, whether the video was watched to its end or not.</summary>
    private void OnVideoWatched(bool isEarned)
    {
        if (isEarned)
            rewards.QueueReward(CurrencyEarnReason.Rewarded2XCoin, new RewardModel
            {
                CurrencyType = CurrencyType.Coin,
                Amount = Math.Max(0, ads.Get2XRewardedCoinAmount(Arguments.Difficulty) - EarnedCoins),
            });
        states.GamePlaySceneToHomeSceneState();
    }
}
