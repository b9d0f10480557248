using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.Home.TowerWinStreak;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>For the day on which Moon Ride's button gets something else than its balloon: the tower's flight, with times of its own.</summary>
public sealed class BroomstreakLobbyIconCollectibleAnimation(Image collectible, GameObject lobbyIcon, Vector3[] way, LobbyIconCollectibleAnimationConfig config)
    : LobbyIconCollectibleAnimation(collectible, lobbyIcon, way, config);

public sealed record LobbyIconCollectibleAnimationConfig : TowerWinStreak.LobbyIconCollectibleAnimationConfig;

public sealed record BroomStreakLobbyButtonAnimationConfig : TowerWinStreakLobbyButtonAnimationConfig;
