using Engine.Content;

namespace Modules.Contexts.Application.Player;

/// <param name="Id">What the backend and other players know the picture by.</param>
public sealed record ProfileSprite(string Id, Sprite Sprite);

/// <summary>The pictures that players can have.</summary>
public sealed class ProfileSpriteConfig
{
    /// <summary>In the order in which they are offered.</summary>
    public IReadOnlyList<ProfileSprite> Images { get; init; } =
    [
        Player("1", "gardener"), Player("2", "captain"), Player("3", "driver"), Player("4", "racer"), Player("5", "cat"),
    ];

    /// <summary>Only other players have them, so that nobody meets himself.</summary>
    public IReadOnlyList<ProfileSprite> ImagesOfOthers { get; init; } =
    [
        Player("6", "baker"), Player("7", "fisher"), Player("8", "nonna"), Player("9", "painter"), Player("0", "post"),
    ];

    /// <summary>Stands for the player's own photo.</summary>
    public ProfileSprite FacebookSprite { get; init; } = Player("fb", "photo");

    /// <summary>For those whose photo isn't here.</summary>
    public ProfileSprite FacebookDefaultSprite { get; init; } = Player("fb", "photo");

    /// <summary>For those who never chose one.</summary>
    public ProfileSprite DefaultSprite { get; init; } = Player("", "gardener");

    private static ProfileSprite Player(string id, string name) => new(id, Art.Get($"players/player-{name}"));
}
