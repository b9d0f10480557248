using Engine.Hosting;
using Modules.Contexts.Application.Player;
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Application.Sync;

/// <summary>
/// The name and picture that the player chose and the backend doesn't know yet. They are sent again at each start until they have arrived;
/// meanwhile the backend's old name must not replace them.
/// </summary>
internal static class UnsentProfile
{
    private const string Key = "UnsentProfile";

    public static string Text => World.Current.Settings.GetText(Key);

    /// <summary>One that can't be read is given up: the backend's name counts again.</summary>
    public static ProfileInfo? Profile
    {
        get
        {
            try
            {
                return Text is { Length: > 0 } text ? Json.Read<ProfileInfo>(text) : null;
            }
            catch (JsonException error)
            {
                FirebaseCrashlyticsWrapper.LogExceptionImportant("UnsentProfile", error);
                Store("");
                return null;
            }
        }
    }

    public static void Keep(ProfileInfo profile) => Store(Json.Write(profile));

    /// <summary>Unless the player has changed it once more since.</summary>
    public static void HasArrived(string text)
    {
        if (Text == text)
            Store("");
    }

    /// <summary>The player goes on with another account, which has a name of its own.</summary>
    public static void Forget() => Store("");

    private static void Store(string text) => World.Current.Settings.SetText(Key, text);
}
