using Engine.Hosting;
using Engine.Input;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Debugging;

/// <summary>F1 opens the panel for developers. It is only there in a game that was started for debugging.</summary>
public sealed class DebugKey : Component, IFrameHook
{
    public void OnFrame(float seconds)
    {
        if (World.Current.Keys.IsPressed(Key.F1) && !ContextsContainer.Get<IPopUpService>().IsPopUpOpen(nameof(DebugPopUp)))
            SignalBus.Get<OpenPopUpSignal>().Invoke(new PopUpArguments { Name = nameof(DebugPopUp) });
    }
}
