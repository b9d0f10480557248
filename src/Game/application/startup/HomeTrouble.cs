using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Loading;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Startup;

/// <summary>Home can't be opened: better a button than a loading screen that never ends.</summary>
public static class HomeTrouble
{
    private const float WordsY = 0.74f;
    private const float ButtonY = -6.3f;

    public static void Show(SplashView splash, Action tryAgain)
    {
        var words = Kit.Bubble(Kit.Text("The road into town\nis closed just now."));
        var view = new GameObject("Home trouble").With(new SortingGroup { Layer = Layers.Loading, Order = 1 });
        view.Add(Kit.Blocker().Object, new GameObject("Lower edge").With(new LowerEdgeKeeper()).Add(
            words.Object.At(0, WordsY),
            Kit.MainButton("Try again", TryAgain).Object.At(0, ButtonY)));
        World.Current.Backstage.IsHurrying = false;
        splash.IsLoading = false;
        splash.Show();
        splash.Object.Add(view);
        SignalBus.Get<EnableInputSignal>().Invoke();

        void TryAgain()
        {
            SignalBus.Get<DisableInputSignal>().Invoke();
            view.Destroy();
            splash.IsLoading = true;
            tryAgain();
        }
    }
}
