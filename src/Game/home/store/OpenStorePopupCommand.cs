using Modules.Contexts.Application.Backend;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Store;

/// <summary>Opens the store over whatever is shown. Run it directly, not through the command queue; it ends when the store closes.</summary>
public sealed class OpenStorePopupCommand(StorePopUpArguments arguments) : ICommand
{
    public async Task ExecuteAsync()
    {
        try
        {
            await ContextsContainer.Get<IPopUpService>().OpenPopupAsync(arguments);
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant("OpenStorePopupCommand:", e);
        }
    }
}
