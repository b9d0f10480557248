/*
 * Registers the review manager and the rating service as singletons and adds the rating prompt to
 * the steps after a win.
 */
using Modules.Contexts.Application.Features;

namespace Modules.Contexts.Home.Rating;

public static class Ratings
{
    public static void Install(GameFeatures game)
    {
        game.Services.RegisterSingleton<IReviewManager, LocalReviews>();
        game.Services.RegisterSingleton<RateUsService>();
        game.AfterWin.Add(Places.AfterWin.Rating, () => new TryShowRateUsCommand());
    }
}
