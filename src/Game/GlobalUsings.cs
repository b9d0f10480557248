// The game's clock and not System's, which no test can stop.
global using TimeProvider = Modules.Infrastructure.TimeProvider;
// The countdown that the player sees, not one that runs on threads of its own.
global using Timer = Modules.Infrastructure.Timer;
