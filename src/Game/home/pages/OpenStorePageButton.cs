using Modules.Infrastructure;

namespace Modules.Contexts.Home.Pages;

/// <summary>Whoever presses the coins wants more of them.</summary>
public sealed class OpenStorePageButton(Button button) : SwipeMenuButton(button, PageType.Shop);
