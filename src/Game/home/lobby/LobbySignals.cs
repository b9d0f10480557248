namespace Modules.Infrastructure;

/// <summary>A home feature button appeared or vanished; re-arrange the visible ones.</summary>
public sealed class LobbyButtonStateChangedSignal : Signal;
