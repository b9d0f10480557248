using Engine.Scenes;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI.Hud;

/// <summary>Shows its object only in one of the two styles of play that a deployment can choose.</summary>
public sealed class AutoOpenCloseAccordingToOgPlayStyle : Component
{
    public bool ActiveOnOgPlayStyle { get; init; }

    public bool ActiveOnNotOgPlayStyle { get; init; }

    protected override void OnCreated()
    {
        bool isOgPlayStyle = ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.RootLevelConfigModel.IsOgPlayStyle;
        Object.SetActive(isOgPlayStyle ? ActiveOnOgPlayStyle : ActiveOnNotOgPlayStyle);
    }
}
