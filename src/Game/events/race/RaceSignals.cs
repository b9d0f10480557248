namespace Modules.Infrastructure;

/// <summary>The Ruzive Zire challenge changed state.</summary>
public sealed class CanyonRoadEventStateChangedSignal : Signal;
