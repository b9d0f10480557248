namespace Modules.Infrastructure;

/// <summary>The lab event changed state.</summary>
public sealed class MagicLabEventStateChangedSignal : Signal;

/// <summary>The lab tasks' progress changed.</summary>
public sealed class MagicLabTasksAreUpdated : Signal;

/// <summary>The lab pop-up opened.</summary>
public sealed class MagicLabPopUpOpenedSignal : Signal;
