using Modules.Contexts.Application.Features;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.KeyBlaze;

/// <summary>"Key Lane": wins bring keys, wins in a row multiply them, and keys open doors with gifts.</summary>
public static class KeyLanes
{
    public static void Install(GameFeatures game)
    {
        game.Services.RegisterSingleton<KeyBlazeService>();
        game.Services.RegisterSingleton<KeyBlazeStateService>();
        game.Services.RegisterSingleton<KeyBlazeRemoteService>();
        game.Services.RegisterSingletonUsingInstance(new KeyBlazeDataService(new SaveLoad<KeyBlazeModel>("KeyBlazeModel")));
        game.LevelWon.Add(Places.LevelWon.KeyLane, won => Lane.OnLevelWon(won.Difficulty));
        game.LevelLost.Add(Places.LevelLost.KeyLane, _ => Lane.OnLevelLost());
        game.LevelAbandoned.Add(Places.LevelAbandoned.KeyLane, () => Lane.ResetStreakMultiplier());
        game.Welcoming.Add(Places.Welcoming.KeyLane, () => new KeyBlazeHomeWelcomingCommand());
        game.AfterWin.Add(Places.AfterWin.KeyLane, () => new TryPlayKeyBlazeProgressBarAnimationOnLobbyReturnCommand());
        game.AfterLoss.Add(Places.AfterLoss.KeyLane, () => new TryPlayKeyBlazeTutorialCommand());
        game.GiveUpWarnings.Add(Places.GiveUpWarnings.KeyLane, () => new KeyBlazeAreYouSureContainer());
        game.AtHome.Add(home => ContextsContainer.HomeContext!.Container.RegisterSingletonUsingInstance(KeyBlazeController.AddTo(home)));
        game.ReachedForLab[MagicLabTaskType.KeyBlazeStepReach] = () =>
            ContextsContainer.Get<KeyBlazeStateService>().CanGetScoreForMagicLab() ? Lane.GetTotalCompletedStepCount() : 0;
        game.WinCounts[WonEvent.KeyBlaze] = () => Data.GetKeyBlazeWinCount();
        game.Backend.Add(new KeyBlazeBackend());
        game.OnStage["keys"] = new FeatureOnStage(
            Describe, () => ContextsContainer.Get<KeyBlazeController>().Door, () => (ContextsContainer.Get<KeyBlazeStateService>().GetState(), Lane.Run));
        KeyBlazeDebug.AddTo(game);
    }

    private static KeyBlazeDataService Data => ContextsContainer.Get<KeyBlazeDataService>();

    private static KeyBlazeService Lane => ContextsContainer.Get<KeyBlazeService>();

    private static object Describe() => new
    {
        Keys = Data.GetRewardScore(),
        Doors = Lane.GetStepIndexInRewards(),
        Multiplier = Lane.GetMultiplierAmountForCurrentStep(),
    };
}

/// <summary>The event began, ended, or comes to be seen.</summary>
public sealed class KeyBlazeStateChangedSignal : Signal;
