using Newtonsoft.Json.Linq;

namespace Modules.Contexts.Application.Backend.Local;

/// <summary>One call as the backend's parts see it.</summary>
public sealed class BackendCall(BackendRequest request, BackendPlayers players, DateTime now)
{
    public BackendRequest Request { get; } = request;

    public DateTime Now { get; } = now;

    public BackendPlayers Players { get; } = players;

    /// <summary>Who calls. Whoever carries no valid token is refused.</summary>
    public BackendPlayer Player { get => field ??= Players.Of(Request) ?? throw new BackendRefusalException(401, "Nobody is logged in."); }

    /// <summary>A member of the body by exactly this name: <c>(int)call["progress"]</c>. One that is missing is a mistake of the caller.</summary>
    public JToken this[string name] => Body[name] ?? throw new BackendRefusalException(400, $"\"{name}\" is missing in {Request}.");

    /// <summary>For members that may be left out.</summary>
    public bool Has(string name) => Body.ContainsKey(name);

    // Some calls say nothing, each in its own way.
    private JObject Body => field ??= BackendAnswer.Read<JObject>(Request.Body) ?? [];
}

/// <summary>Ends a call with an error status.</summary>
public sealed class BackendRefusalException(int status, string message) : Exception(message)
{
    public int Status { get; } = status;
}
