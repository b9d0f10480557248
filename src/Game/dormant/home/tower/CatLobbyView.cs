using Modules.Contexts.Home.BroomStreak;

namespace Modules.Contexts.Home.TowerWinStreak;

/// <summary>On the tower's button the cat does what she does on Moon Ride's.</summary>
public sealed class CatLobbyView : BroomStreakCatLobbyView;
