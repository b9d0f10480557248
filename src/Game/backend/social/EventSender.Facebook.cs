namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    public void SendFacebookConnectedEvent() => SendStateEvent("facebook_connected");

    public void SendFacebookDisconnectedEvent() => SendStateEvent("facebook_disconnected");
}
