/*
 * Sends the analytics events for seeing the profile and for saving it. The editor sends
 * name_changed on every save, even an unchanged one, so the reason tells the cases apart: a new
 * name with the old picture gives "picture", a change of both gives "none".
 */
namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    public void SendProfileImpressionEvent() => SendStateEvent("profile_impression");

    /// <summary>The reason says what stayed the same.</summary>
    public void SendNameChangedEvent(string previousName, string newName, string previousPictureId, string newPictureId) =>
        SendEvent(new Event("name_changed").AddData("game_state", GameState)
            .AddData("old_name", previousName).AddData("new_name", newName)
            .AddData("old_picture_id", previousPictureId).AddData("new_picture_id", newPictureId)
            .AddData("reason", (previousName == newName, previousPictureId == newPictureId) switch
            {
                (true, true) => "both",
                (true, false) => "name",
                (false, true) => "picture",
                _ => "none",
            }));
}
