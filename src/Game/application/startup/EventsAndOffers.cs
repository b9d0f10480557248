using Modules.Contexts.Application.Features;
using Modules.Contexts.Home.BroomStreak;
using Modules.Contexts.Home.CanyonRoad;
using Modules.Contexts.Home.DailyMission;
using Modules.Contexts.Home.EndlessPortal;
using Modules.Contexts.Home.Journey;
using Modules.Contexts.Home.KeyBlaze;
using Modules.Contexts.Home.MagicLab;
using Modules.Contexts.Home.NoAdsOffer;
using Modules.Contexts.Home.SpecialOffer;
using Modules.Contexts.Home.StreakTournament;
using Modules.Contexts.Home.WeeklyTournament;

namespace Modules.Contexts.Application.Startup;

/// <summary>All that runs for a while. In this order their models are loaded, saved and taken over from the backend's copy.</summary>
internal static class EventsAndOffers
{
    public static Action<GameFeatures>[] All { get; } =
    [
        // Hat Parade
        StreakTournaments.Install,
        // Weekly Cup
        WeeklyTournaments.Install,
        // Key Lane
        KeyLanes.Install,
        // Daily missions
        DailyMissions.Install,
        // Journey
        Journeys.Install,
        // Rock Hop
        CanyonRoads.Install,
        // Moon Ride
        BroomStreaks.Install,
        // Lucky gate
        EndlessPortals.Install,
        // Special offers
        SpecialOffers.Install,
        // Quiet siesta
        NoAdsOffers.Install,
        // Potion Kitchen
        MagicLabs.Install,
    ];
}
