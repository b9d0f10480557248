using Newtonsoft.Json.Linq;

namespace Modules.Contexts.Application.Backend;

/// <summary>How a question to the social network ended. The data may hold an "error" that says more.</summary>
public sealed record FacebookAnswer(bool IsCancelled, string Error, JObject Data)
{
    public static FacebookAnswer Cancelled { get; } = new(true, "", []);

    public static FacebookAnswer Failed(string error, JObject? data = null) => new(false, error, data ?? []);

    public static FacebookAnswer Of(JObject data) => new(false, "", data);
}

/// <summary>The social network that players can sign in with. It answers on the game's thread, some day or never.</summary>
public interface IFacebook
{
    /// <summary>It knows no real accounts, and players are told.</summary>
    bool IsForTesting { get; }

    bool IsInitialized { get; }

    bool IsLoggedIn { get; }

    /// <summary>The player is in its dialog, and can leave it there.</summary>
    bool IsAsking { get; }

    /// <summary>Where it answers for pictures.</summary>
    string GraphHost { get; }

    Task Initialize();

    void SetAdvertiserTracking(bool isEnabled);

    void ActivateApp();

    /// <summary>Asks the player, in a dialog of its own.</summary>
    Task<FacebookAnswer> LogIn(IReadOnlyList<string> permissions);

    Task<FacebookAnswer> Get(string path);

    void LogOut();
}
