using System.Diagnostics.CodeAnalysis;
using Engine.Hosting;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Application.Purchases.Local;

public sealed class TestShopPopUpArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public TestShopPopUpArguments(IAPModel product) => (Name, Product) = (nameof(TestShopPopUp), product);

    public IAPModel Product { get; }

    /// <summary>What the player chose; none: bought. Whoever ends the sheet in another way has cancelled.</summary>
    public PurchaseFailureReason? Refusal { get; set; } = PurchaseFailureReason.UserCancelled;
}

/// <summary>Asks how a purchase goes that costs nothing.</summary>
public sealed class TestShopPopUp : PopUp<TestShopPopUpArguments>
{
    protected override UIElement Build() => Panel("Test shop",
        Text("This is only a test.\nNo money is taken."),
        Choice(ButtonLook.Buy, $"Buy for {Arguments.Product.PriceString}", null),
        World.Current.IsForDebugging ? Choice(ButtonLook.Offer, "Payment fails", PurchaseFailureReason.PaymentDeclined) : null,
        Choice(ButtonLook.Quiet, "Cancel", PurchaseFailureReason.UserCancelled));

    private Button Choice(ButtonLook look, string label, PurchaseFailureReason? refusal) => SheetButton.Create(look, label, () =>
    {
        Arguments.Refusal = refusal;
        Close();
    });
}
