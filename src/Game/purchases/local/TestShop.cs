using System.Globalization;
using System.Text;
using Engine.Hosting;
using Engine.Storage;
using Engine.Time;
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Application.Purchases.Local;

/// <summary>
/// Stands in for a phone's shop and says that it does: no money is taken, and the player chooses how the purchase goes. Like a real one
/// it remembers what was never confirmed, in a file of its own.
/// </summary>
public sealed class TestShop : IPurchaseStore
{
    private const double WorkSeconds = 0.6;

    private readonly string _path = Path.Combine(World.Current.Files.Services, "test-shop.json");
    private readonly Dictionary<string, IAPModel> _products = [];
    private List<StorePurchase> _unconfirmed = [];
    private IPurchaseListener _listener = null!;

    public bool IsForTesting => true;

    /// <summary>It doesn't open, as without a connection.</summary>
    public bool IsOffline { get; set; }

    public void Start(IReadOnlyCollection<IAPConfigModel> products, IPurchaseListener listener)
    {
        _listener = listener;
        foreach (var product in products)
            _products[product.ProductId] = new IAPModel(product.ProductId, product.ProductType, product.DollarEquivalent)
            {
                PriceString = product.DollarEquivalent.ToString("$0.00", CultureInfo.InvariantCulture),
                LocalizedPrice = Math.Round((decimal)product.DollarEquivalent, 2),
                IsoCurrencyCode = "USD",
            };
        Open().Forget();
    }

    public void Buy(string productId) => Sell(productId).Forget();

    public void Confirm(StorePurchase purchase)
    {
        if (_unconfirmed.Remove(purchase))
            Save();
    }

    public void RestorePurchases()
    {
        foreach (var purchase in _unconfirmed.ToArray())
            _listener.ProcessPurchase(purchase);
    }

    private async Task Open()
    {
        await World.Current.Time.NextFrame();
        if (IsOffline)
        {
            _listener.OnInitializeFailed(new PurchaseFailureDescription(PurchaseFailureReason.PurchasingUnavailable, "The test shop is offline."));
            return;
        }

        _unconfirmed = Load();
        _listener.OnInitialized(_products.Values);
        RestorePurchases();
    }

    private async Task Sell(string productId)
    {
        var sheet = new TestShopPopUpArguments(_products[productId]);
        await ContextsContainer.Get<IPopUpService>().OpenPopupAsync(sheet);
        await World.Current.Time.Delay(WorkSeconds);
        if (sheet.Refusal is { } reason)
        {
            _listener.OnPurchaseFailed(productId, reason);
            return;
        }

        var purchase = new StorePurchase(Guid.NewGuid().ToString("N"), productId);
        _unconfirmed.Add(purchase);
        Save();
        _listener.ProcessPurchase(purchase);
    }

    private void Save()
    {
        try
        {
            SafeFile.Write(_path, Encoding.UTF8.GetBytes(Json.Write(_unconfirmed)));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            FirebaseCrashlyticsWrapper.LogException(error); // the purchase itself goes on
        }
    }

    private List<StorePurchase> Load()
    {
        try
        {
            return File.Exists(_path) ? Json.Read<List<StorePurchase>>(File.ReadAllText(_path)) ?? [] : [];
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            FirebaseCrashlyticsWrapper.LogException(error); // nothing was paid, so nothing is lost
            return [];
        }
    }
}
