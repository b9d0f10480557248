namespace Modules.Contexts.Home.EndlessPortal;

/// <summary>For the welcoming at the start of a game. It doesn't take part there: the gate waits for a won level.</summary>
public sealed class EndlessPortalHomeWelcomingCommand : ShowEndlessPortalOnce;
