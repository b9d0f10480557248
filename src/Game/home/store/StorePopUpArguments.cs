/*
 * Tells the store pop-up why it was opened, and fixes the pop-up's name to nameof(StorePopUp), so
 * that a caller supplies nothing but the source.
 */
using System.Diagnostics.CodeAnalysis;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Store;

/// <summary>What the player wanted when coins ran out.</summary>
public enum StorePopUpSource
{
    None = 0,
    Booster = 1,
    Navigation = 2,
    PlayOn = 3,
    Refill = 4,
}

public sealed class StorePopUpArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public StorePopUpArguments(StorePopUpSource source) => (Name, StorePopUpSource) = (nameof(StorePopUp), source);

    public StorePopUpSource StorePopUpSource { get; }
}
