using Engine.Hosting;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Backend;

/// <summary>
/// The player's two ids. The device's is a secret: it opens the account and goes nowhere but to the login. For all else, from adverts to a
/// mail to the support, there is the public one that the login answers with.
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

    private static readonly PerGame<State> Current = new(() => new State());

    /// <summary>Empty until the first login.</summary>
    public static string PublicId
    {
        get => World.Current.Settings.GetText(PublicKey);
        internal set => World.Current.Settings.SetText(PublicKey, value);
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
