/*
 * Puts a product's price on a button and keeps it current. Show chooses the product, and the text
 * is written again when the shop opens and its own prices are known.
 */
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Purchases;

/// <summary>Writes a product's price on its button, as the shop says it.</summary>
public sealed class IAPPriceView(Button button) : Component
{
    private IAPConfigModel? _product;

    /// <summary>A green button that buys what it shows at that moment.</summary>
    public static (Button Button, IAPPriceView Price) Create(ButtonLook look, Action<IAPConfigModel> buy)
    {
        IAPPriceView price = null!;
        // The view needs the button first, so the click reads the variable only when pressed. Show
        // must have named a product by then.
        var button = Kit.ButtonOf(look, "", () => buy(price._product!));
        price = button.Object.Add(new IAPPriceView(button));
        return (button, price);
    }

    public void Show(IAPConfigModel product)
    {
        _product = product;
        Write();
        Object.SetActive(true);
    }

    public void Hide() => Object.SetActive(false);

    protected override void OnCreated()
    {
        SignalBus.Get<StoreInitializedSignal>().Subscribe(Write);
        Write();
    }

    private void Write()
    {
        // The shop may open before Show was called.
        if (_product is null)
            return;
        bool isKnown = ContextsContainer.Get<IAPService>().TryGetIAPModel(_product.ProductId, out var product);
        // Without a shop price the configured dollars are written, with a point in any language:
        // 4.99 becomes $4.99.
        button.Look().Text = isKnown && product!.PriceString.Length > 0
            ? PriceFormatter.ConvertToTurkishLira(product.PriceString)
            : FormattableString.Invariant($"${_product.DollarEquivalent}");
    }
}
