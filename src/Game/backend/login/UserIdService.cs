using Engine.Hosting;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Backend;

/// <summary>
/// The player's two ids. The device's is a secret: it opens the account and goes nowhere but to the login. For all else, from adverts to a
/// mail to the support, there is the public one that the login answers with. Until then, or where it has none, the game makes its own.
/// </summary>
public static class UserIdService
{
    private sealed class State
    {
        public string? UserId;
        public bool Changed;
        public bool WasNull;
    }

    private const string Key = "CorvelUserId";
    private const string PublicKey = "CorvelUserPublicId";
    private const string OwnKey = "CorvelUserOwnPublicId";

    private static readonly PerGame<State> Current = new(() => new State());

    public static string PublicId => GivenId is { Length: > 0 } id ? id : OwnId;

    /// <summary>As the backend knows the player. Empty until a login says it.</summary>
    internal static string GivenId
    {
        get => World.Current.Settings.GetText(PublicKey);
        set => World.Current.Settings.SetText(PublicKey, value);
    }

    private static string OwnId
    {
        get
        {
            var settings = World.Current.Settings;
            if (!settings.Has(OwnKey))
                settings.SetText(OwnKey, $"{Guid.NewGuid():N}");
            return settings.GetText(OwnKey);
        }
    }

    /// <summary>The secret, for the login alone.</summary>
    public static string GetUniqueDeviceID() => Cached().UserId!;

    public static string GetUniqueDeviceIDForAndroid() => GetUniqueDeviceID();

    /// <summary>The device gave no id, so it was made up.</summary>
    public static bool WasNull() => Cached().WasNull;

    public static bool HasChanged() => Cached().Changed;

    public static void CacheUserId()
    {
        var settings = World.Current.Settings;
        var state = Current.Value;
        string stored = settings.GetText(Key);
        string device = World.Current.Device.UniqueId;
        state.WasNull = string.IsNullOrEmpty(device);
        // A made-up id is kept, or every start would begin a new account.
        state.UserId = !state.WasNull ? device : stored.StartsWith(Key, StringComparison.Ordinal) ? stored : $"{Key}_{Guid.NewGuid()}";
        state.Changed = state.WasNull || (stored.Length > 0 && stored != state.UserId);
        settings.SetText(Key, state.UserId);
    }

    private static State Cached()
    {
        if (Current.Value.UserId is null)
            CacheUserId();
        return Current.Value;
    }
}
