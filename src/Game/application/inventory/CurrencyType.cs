namespace Modules.Contexts.Application.Inventory;

/// <summary>What a player can own. The numbers are saved and come from the backend.</summary>
public enum CurrencyType
{
    None = 0,
    Coin = 1,
    Life = 2,
    Undo = 4,
    Shuffle = 5,
    SuperUndo = 6,
    Magnet = 7,
    NoAds = 8,
    Chest = 13,
}
