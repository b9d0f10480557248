using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Application.Backend;

/// <summary>For deployments that want the game played online only: stays until there is a connection.</summary>
public sealed class NoInternetConnectionPopUp : PopUp
{
    protected override UIElement Build() =>
        Panel("No connection", Stage(HeroCar("blue", 3.8f, isAsleep: true)), Text("The game needs the internet."), MainButton("Try again", TryAgain));

    private void TryAgain()
    {
        if (Connection.IsAvailable)
            Close();
    }
}
