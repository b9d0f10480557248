namespace Modules.Infrastructure;

/// <summary>The current context switched between home and play.</summary>
public sealed class ContextChangedSignal : Signal;

/// <summary>A switch between home and play begins; whatever runs on the old screen ends.</summary>
public sealed class SceneIsChangingSignal : Signal;

/// <summary>The game restarts; the home scene still stands.</summary>
public sealed class RestartGameSignal : Signal;

/// <summary>
/// Blocks every touch until another moment switches them on: at the start, at a scene change, at a restart. A plain flag; all else uses
/// an <see cref="InputBlock"/>, which counts and cannot forget to unblock.
/// </summary>
public sealed class DisableInputSignal : Signal;

/// <summary>Lets touches through again, to every kind of element.</summary>
public sealed class EnableInputSignal : Signal;

/// <summary>Lets only the home play button be touched, while steps that may be skipped are still shown.</summary>
public sealed class EnableInputSignalForOnlyPlayButton : Signal;

/// <summary>Lets only elements of this class be touched.</summary>
public sealed class EnableInputSignalForOnlyType : Signal<Type>;

/// <summary>Touches reach the board again.</summary>
public sealed class EnableInputSystemSignal : Signal;

/// <summary>Touches no longer reach the board; buttons still work.</summary>
public sealed class DisableInputSystemSignal : Signal;

/// <summary>A pop-up closed: a touch that began on it must not go on.</summary>
public sealed class RefreshInputsSignal : Signal;

/// <summary>A touchable element came into being.</summary>
public sealed class UITouchableElementIsCreatedSignal : Signal<UITouchableElement>;

/// <summary>A touchable element went away.</summary>
public sealed class UITouchableElementIsDestroyedSignal : Signal<UITouchableElement>;

/// <summary>The element's place in the touch order changed.</summary>
public sealed class RaycastOrderUpdatedSignal : Signal<UITouchableElement>;

/// <summary>A touch went down on a world UI element.</summary>
public sealed class UIElementTouchDownSignal : Signal;
