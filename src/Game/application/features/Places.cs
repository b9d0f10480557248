namespace Modules.Contexts.Application.Features;

/// <summary>
/// Who comes when: the places of all features in the lists that they share. Each list runs from top to bottom; the gaps are for newcomers.
/// </summary>
public static class Places
{
    /// <summary>Steps that greet a player who starts at home.</summary>
    public static class Welcoming
    {
        public const int Boosters = 20;
        public const int RockHop = 30;
        public const int KeyLane = 40;
        public const int DailyMissions = 50;
        public const int MoonRide = 60;
        public const int SpecialOffers = 70;

        /// <summary>When it opens it is the last: the parade waits for another time.</summary>
        public const int WeeklyCup = 80;

        public const int HatParade = 90;
    }

    /// <summary>Steps at home after a won level. The buttons at home stand in this order, too.</summary>
    public static class AfterWin
    {
        public const int Boosters = 20;
        public const int LevelCoins = 30;
        public const int Journey = 40;
        public const int RockHopAdvance = 50;
        public const int RockHopResult = 60;
        public const int RockHop = 70;
        public const int KeyLane = 80;
        public const int MoonRideFlight = 90;
        public const int MoonRide = 100;
        public const int DailyMissions = 110;
        public const int HatParadeHats = 120;
        public const int HatParade = 130;
        public const int Rating = 140;
        public const int LuckyGate = 150;
        public const int SpecialOffers = 160;
        public const int QuietSiesta = 170;
        public const int PotionKitchen = 180;
        public const int WeeklyCup = 190;

        /// <summary>What no step of its own has shown.</summary>
        public const int EarlierRewards = 200;
    }

    /// <summary>Steps at home after a lost or quit level.</summary>
    public static class AfterLoss
    {
        /// <summary>Of levels that led straight to this one.</summary>
        public const int LevelCoins = 5;

        public const int KeyLane = 10;
        public const int EarlierRewards = 20;
        public const int DailyMissions = 30;
    }

    public static class LevelStarted
    {
        public const int HatParade = 10;
        public const int Boosters = 20;
    }

    public static class LevelWon
    {
        public const int LevelCoins = 90;
        public const int Journey = 100;
        public const int HatParade = 110;
        public const int KeyLane = 120;
        public const int DailyMissions = 130;
        public const int RockHop = 140;
        public const int PotionKitchen = 150;
        public const int MoonRide = 160;

        /// <summary>Here the player reaches the next level.</summary>
        public const int LevelIsRaised = 170;

        public const int WeeklyCup = 180;
        public const int JourneyRoad = 190;
    }

    public static class LevelLost
    {
        public const int KeyLane = 30;
        public const int DailyMissions = 40;
        public const int MoonRide = 50;

        /// <summary>Here the level itself ends.</summary>
        public const int LevelIsEnded = 60;

        public const int HatParade = 70;
        public const int RockHop = 80;
    }

    public static class LevelAbandoned
    {
        public const int KeyLane = 30;
        public const int DailyMissions = 40;
        public const int MoonRide = 50;
    }

    /// <summary>What a lost level leads to before "Try again" opens: priorities of its steps.</summary>
    public static class BeforeTryAgain
    {
        public const int RockHop = 0;
        public const int MoonRide = 2;
    }

    /// <summary>Below the panel after a win or a loss only one has room.</summary>
    public static class LevelEndStrips
    {
        public const int MoonRide = 10;
        public const int HatParade = 20;
    }

    /// <summary>The dearest first: beside the lost life only two are seen.</summary>
    public static class GiveUpWarnings
    {
        public const int RockHop = 10;
        public const int MoonRide = 20;
        public const int KeyLane = 30;
        public const int DailyMissions = 40;
        public const int HatParade = 50;
        public const int WinStreak = 60;
    }
}
