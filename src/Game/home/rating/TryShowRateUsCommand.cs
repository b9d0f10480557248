/*
 * Asks for a rating as one step at home, which may be skipped only while the service finds nothing
 * to show.
 */
using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Rating;

public sealed class TryShowRateUsCommand : HomeStep
{
    private readonly RateUsService _rateUs = ContextsContainer.Get<RateUsService>();

    public bool IsShowed { get; private set; }

    public override bool IsSkippable() => !_rateUs.ShouldShow();

    public override async Task ExecuteAsync(bool areRemainingCommandsSkippable)
    {
        try
        {
            var question = _rateUs.TryShowRateUsPopup();
            await Show(question);
            IsShowed = await question;
        }
        catch (Exception error)
        {
            // A failure is logged and goes no further, so the caller can carry on with its next
            // step.
            FirebaseCrashlyticsWrapper.LogException(new HandledException(
                $"ReturnToHomeSequenceService TryShowRateUsPopup {error.Message}", nameof(TryShowRateUsCommand)));
        }
    }
}
