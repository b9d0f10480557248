using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Store;

/// <summary>The short form of a good end.</summary>
public sealed class PurchaseSuccessfulPopup : PopUp
{
    protected override UIElement Build() => Panel("Completed!", MainButton("Great", Close));
}

/// <summary>The short form of a bad one.</summary>
public sealed class PurchaseFailedPopup : PopUp
{
    protected override UIElement Build() => Panel("Failed!", MainButton("Got it", Close));
}
