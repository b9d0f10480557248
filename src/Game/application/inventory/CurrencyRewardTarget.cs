using Engine.Scenes;

namespace Modules.Contexts.Application.Inventory;

/// <summary>Marks a counter as the place where flying rewards of one currency land.</summary>
public sealed class CurrencyRewardTarget : Component
{
    public CurrencyType CurrencyType { get; init; }

    public required GameObject CurrencyImage { get; init; }
}
