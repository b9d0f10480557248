using Modules.Infrastructure;

namespace Modules.Contexts.Application.Purchases;

/// <summary>How the shop treats a product.</summary>
public enum ProductType
{
    Consumable = 0,
    NonConsumable = 1,
    Subscription = 2,
}

/// <summary>A product as the configuration has it.</summary>
public sealed class IAPConfigModel
{
    public string ProductId { get; set; } = "";

    public ProductType ProductType { get; set; }

    [Bounds(0, 1000)]
    public float DollarEquivalent { get; set; }
}

/// <summary>A product as the shop sells it.</summary>
public sealed record IAPModel(string ProductId, ProductType ProductType, float DollarEquivalent)
{
    /// <summary>In the player's currency and way of writing; empty until the shop has opened.</summary>
    public string PriceString { get; init; } = "";

    public decimal LocalizedPrice { get; init; }

    public string IsoCurrencyCode { get; init; } = "";

    public string Title { get; init; } = "";

    public string Description { get; init; } = "";
}
