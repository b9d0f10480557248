using Modules.Infrastructure;

namespace Modules.Contexts.Home.Rating;

/// <summary>How the place where the game was bought asks for stars. It doesn't tell the game what the player answered.</summary>
public interface IReviewManager
{
    /// <summary>Whether it can ask now.</summary>
    Task<bool> RequestReviewFlow();

    /// <summary>Asks, and ends when the player is done with it.</summary>
    Task<bool> LaunchReviewFlow();
}

/// <summary>Asks with a panel of the game's own. Nothing of it leaves the device.</summary>
public sealed class LocalReviews(IPopUpService popUps) : IReviewManager
{
    public Task<bool> RequestReviewFlow() => Task.FromResult(true);

    public async Task<bool> LaunchReviewFlow()
    {
        await popUps.OpenPopupAsync(new PopUpArguments { Name = nameof(RateUsPopUp) });
        return true;
    }
}
