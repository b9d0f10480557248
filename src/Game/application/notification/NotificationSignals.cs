namespace Modules.Infrastructure;

/// <summary>The player switched notifications on or off.</summary>
public sealed class NotificationPreferenceChangedSignal : Signal<bool>;
