using Modules.Infrastructure;

namespace Modules.Contexts.Home.Play;

/// <summary>The big button of the home screen; a type of its own, so that touches can be limited to it.</summary>
public sealed class PlayButton : Button
{
    public PlayButton() => ButtonSfxType = ButtonSfxType.ToonyButton;
}
