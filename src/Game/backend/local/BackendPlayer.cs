using Newtonsoft.Json.Linq;

namespace Modules.Contexts.Application.Backend.Local;

/// <summary>What the backend knows of one player.</summary>
public sealed class BackendPlayer
{
    public string PublicId { get; set; } = "";

    public string Name { get; set; } = "";

    public string Picture { get; set; } = "";

    /// <summary>The address of a photo from a social network.</summary>
    public string PhotoUrl { get; set; } = "";

    public string SocialId { get; set; } = "";

    /// <summary>The level that came with the copy.</summary>
    public int Progress { get; set; }

    /// <summary>The copy of the saved models, as it came.</summary>
    public JObject? Copy { get; set; }

    /// <summary>Somebody mended the copy, and the game has to take it whatever its own level is.</summary>
    public bool IsCopyForced { get; set; }

    /// <summary>What the parts remember, each under its name.</summary>
    public Dictionary<string, JToken> Notes { get; set; } = [];

    /// <summary>What a part remembers of the player, such as a score and what was claimed; new when there is nothing yet.</summary>
    public T Recall<T>() where T : class, new() => Notes.TryGetValue(NameOf(typeof(T)), out var note) ? note.ToObject<T>() ?? new T() : new T();

    public void Remember<T>(T note) where T : class, new() => Notes[NameOf(typeof(T))] = JToken.FromObject(note);

    /// <summary>Two parts may have a class of one name.</summary>
    private static string NameOf(Type note) => note.DeclaringType is { } part ? $"{part.Name}.{note.Name}" : note.FullName!;
}
