// The game's clock and not System's, which no test can stop.
global using TimeProvider = Modules.Infrastructure.TimeProvider;
