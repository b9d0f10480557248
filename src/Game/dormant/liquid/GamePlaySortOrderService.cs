namespace BakedFluid;

/// <summary>What is drawn over what in a bottle; layers of liquid count from below.</summary>
public sealed class GamePlaySortOrderService
{
    public const int BottleBackFirstSortOrder = 1;
    public const int WaterFirstSortOrder = 200;
    public const int BottleFrontFirstSortOrder = 1000;
    public const int OverBoardItemsSortOrder = 2000;

    private const int Backs = 50;

    public int GetBottleBackSortOrder() => BottleBackFirstSortOrder;

    public int GetBackLiquidSortOrder(int indexOfWater) => WaterFirstSortOrder + indexOfWater;

    public int GetFrontLiquidSortOrder(int indexOfWater) => WaterFirstSortOrder + Backs - indexOfWater;

    /// <summary>A cover that keeps a colour secret.</summary>
    public int GetQuestionMarkSortOrder(int indexOfWater) => GetFrontLiquidSortOrder(indexOfWater) + 1;

    public int GetBottleFrontSortOrder() => BottleFrontFirstSortOrder;

    public int GetOverBoardItemsSortOrder() => OverBoardItemsSortOrder;
}
