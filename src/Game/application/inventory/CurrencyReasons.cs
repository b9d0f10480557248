namespace Modules.Contexts.Application.Inventory;

public enum CurrencyEarnReason
{
    None = 0,
    LevelWin = 1,
    HardSuperHardLevel = 2,
    Shop = 3,
    StreakTournament = 4,
    Refill = 5,
    Debugger = 6,
    WeeklyTournament = 7,
    KeyBlaze = 8,
    DailyMission = 9,
    Journey = 10,
    CanyonRoad = 11,
    BroomStreak = 12,
    RewardedOneLife = 13,
    EndlessPortal = 14,
    SpecialOffer = 15,
    NoAdsOffer = 16,
    MagicLab = 17,
    Rewarded2XCoin = 18,
}

public enum CurrencySpendReason
{
    None = 0,
    Boosters = 1,
    Refill = 2,
    PlayOn = 3,
}
