using Engine.Time;
using Modules.Contexts.Home.Store;

namespace Modules.Contexts.GamePlay.Loop;

/// <summary>Holds play while the store lies over it.</summary>
public sealed class GamePlayPopupFlowHandler(GamePlayStateManager gamePlayStateManager)
{
    /// <summary>The player wants a booster and has too few coins.</summary>
    public void ShowStorePopupFromBoosterButton() => ShowStore().Forget();

    private async Task ShowStore()
    {
        gamePlayStateManager.GamePauseState();
        try
        {
            await new OpenStorePopupCommand(new StorePopUpArguments(StorePopUpSource.Booster)).ExecuteAsync();
        }
        finally
        {
            gamePlayStateManager.EndPause();
        }
    }
}
