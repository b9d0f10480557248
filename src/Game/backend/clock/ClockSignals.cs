namespace Modules.Infrastructure;

/// <summary>Time to ask the backend for news.</summary>
public sealed class CustomIntervalUpdateSignal : Signal;
