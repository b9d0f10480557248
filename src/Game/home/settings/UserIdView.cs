using Engine.Hosting;
using Engine.Scenes;
using Modules.Contexts.Application.Backend;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Settings;

/// <summary>What the player tells the support; a tap copies it. Before the first login there is none.</summary>
public static class UserIdView
{
    public static UIElement? Create()
    {
        string id = UserIdService.PublicId;
        if (id.Length == 0)
            return null;
        Button button = null!;
        button = Kit.PictureButton(Kit.Text($"Player {id}", TextLook.Note, Kit.ContentWidth), CopyUserId);
        return button;

        void CopyUserId()
        {
            World.Current.Device.Copy(id);
            SignalBus.Get<ShowCustomWarningTextSignal>().Invoke("Copied", button.Transform.Position);
        }
    }
}
