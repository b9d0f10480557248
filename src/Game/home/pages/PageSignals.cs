using Modules.Contexts.Home.Pages;

namespace Modules.Infrastructure;

/// <summary>Move the home page menu to this page, animated.</summary>
public sealed class SwipeScreenToIndexSignal : Signal<PageType>;

/// <summary>Move to this page without animation.</summary>
public sealed class SwipeScreenToIndexImmediatelySignal : Signal<PageType>;

/// <summary>A bottom-bar tab was tapped.</summary>
public sealed class SwipeScreenToIndexNavigationSignal : Signal<PageType>;

/// <summary>Jumps to the home page, coming back from a level.</summary>
public sealed class SwipeHomeImmediatelySignal : Signal;

/// <summary>The page menu arrived at a page.</summary>
public sealed class OnSwipeScreenToIndexSignal : Signal<PageType>;
