using Engine.Hosting;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Player;
using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Loop;

/// <summary>What a developer can do with the level in play.</summary>
public static class LevelDebugOptions
{
    private static GamePlayStateManager States => InPlay.GetInstance<GamePlayStateManager>()!;

    private static BasicLevel Level => InPlay.GetInstance<ILevelManager>()!.CurrentLevel;

    private static Container InPlay =>
        (ContextsContainer.GamePlayContext ?? throw new InvalidOperationException("No level is being played.")).Container;

    public static void Install(GameFeatures game)
    {
        var player = game.Services.GetInstance<IPlayerService>()!;
        game.Debug.AddRange(
        [
            new DebugNumber("Level", "Current level", player.GetLevel, player.SetLevel),
            new("Level", "Forget downloads", () => ContextsContainer.Get<LevelModelPersistenceService>().ResetForDebugger()),
            new("Level", "Win", () => States.WinState()),
            new("Level", "Get stuck", () => States.StuckState()),
            new("Level", "Add 10 seconds", () => Level.LevelTimer.AddTime(10)),
            new("Level", "Add a minute", () => Level.LevelTimer.AddTime(60)),
            new("Level", "Copy the moves", GetLevelHistory),
        ]);
    }

    private static void GetLevelHistory()
    {
        string history = Level.LevelHistory.GetHistory();
        World.Current.Device.Copy(history);
        NLogger.Log($"LevelHistory: \n{history}");
    }
}
