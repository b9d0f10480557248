using Engine.Scenes;
using Modules.Contexts.Home.TowerWinStreak;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>For the day on which Moon Ride's balloon needs other times than the tower's star.</summary>
public sealed class BroomstreakLobbyIconCollectibleAnimation(Image collectible, GameObject lobbyIcon, LobbyIconCollectibleAnimationConfig config)
    : LobbyIconCollectibleAnimation(collectible, lobbyIcon, config);

public sealed record LobbyIconCollectibleAnimationConfig : TowerWinStreak.LobbyIconCollectibleAnimationConfig;

public sealed record BroomStreakLobbyButtonAnimationConfig : TowerWinStreakLobbyButtonAnimationConfig;
