using Engine.Time;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.Home.Events;
using Modules.Contexts.Home.Lobby;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.MagicLab;

/// <summary>"Potion Kitchen": five stages of tasks, most of which other events fill; each finished stage cooks a chest.</summary>
public static class MagicLabs
{
    public static void Install(GameFeatures game)
    {
        game.Services.RegisterSingleton<MagicLabService>();
        game.Services.RegisterSingleton<MagicLabStateService>();
        game.Services.RegisterSingleton<MagicLabRemoteService>();
        game.Services.RegisterSingletonUsingInstance(new MagicLabDataService(new SaveLoad<MagicLabModel>("MagicLabModel")));
        game.LevelWon.Add(Places.LevelWon.PotionKitchen, won =>
        {
            if (won.Difficulty == LevelDifficultyType.SuperHard)
                Lab(game).TryIncreaseTaskProgress(MagicLabTaskType.SuperHardLevel, 1);
        });
        game.AfterWin.Add(Places.AfterWin.PotionKitchen, () => new TryShowMagicLabCommand());
        LobbyButton? button = null;
        game.AtHome.Add(home => home.LobbyButtons.AddLeft(Places.AfterWin.PotionKitchen, button = MagicLabLobbyButton.Create()));
        game.OnStage.Add("lab", new FeatureOnStage(
            () => new { stages = Lab(game).Run?.Stages ?? [] }, () => button, () => (Lab(game).StateService.GetState(), Lab(game).Run)));
        game.Backend.Add(new MagicLabBackend());
        game.Debug.AddRange(
        [
            new("Potion Kitchen", "pop-up", () => Open(Lab(game))),
            new("Potion Kitchen", "finish a task", () => FinishTask(Lab(game))),
            new("Potion Kitchen", "finish a stage", () => FinishStage(Lab(game))),
        ]);
    }

    private static void Open(MagicLabService lab)
    {
        if (lab.Run is not null)
            new OpenMagicLabPopUpSequenceCommand().ExecuteAsync().Forget();
    }

    private static void FinishTask(MagicLabService lab)
    {
        if (lab.Run?.Stages.Find(stage => !stage.IsComplete())?.MagicLabTaskModels.Find(task => !task.IsComplete()) is { } task)
            lab.TryReachTaskProgress(task.MagicLabTaskType, task.RequiredAmount);
    }

    private static void FinishStage(MagicLabService lab)
    {
        for (int left = lab.GetRemainingTaskInStage(lab.GetCurrentStage()); left > 0; left--)
            FinishTask(lab);
    }

    private static MagicLabService Lab(GameFeatures game) => game.Services.GetInstance<MagicLabService>()!;
}
