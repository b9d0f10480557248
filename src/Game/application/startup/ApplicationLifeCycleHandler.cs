using Engine.Scenes;
using Modules.Contexts.Application.Analytics;

namespace Modules.Contexts.Application.Startup;

public sealed class ApplicationLifeCycleHandler : Component, IQuitHook
{
    public void OnQuit() => EventSender.Instance.SendAppKillEvent();
}
