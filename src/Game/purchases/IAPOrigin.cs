namespace Modules.Contexts.Application.Purchases;

/// <summary>Where a purchase started.</summary>
public enum IAPOrigin
{
    None = 0,
    StorePreview = 1,
    StoreExpanded = 2,
    EndlessPortal = 3,
    SpecialOffer = 4,
    NoAdsOffer = 5,
}

/// <summary>Why the player was there.</summary>
public enum IAPReason
{
    None = 0,
    Booster = 1,
    Navigation = 2,
    PlayOn = 3,
    Refill = 4,
    Endless = 5,
    SpecialOffer = 6,
    NoAdsOffer = 7,
}
