using Engine.Animation;
using Engine.Hosting;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Presents the booster of the player's level once, and lets its stock fly to where it will be used.</summary>
public sealed class TryShowBoosterIntroPopupOnLobbyReturnCommand : HomeStep
{
    private const double Delay = 0.3;

    private readonly BoostersService _boosters = ContextsContainer.Get<BoostersService>();
    private Tween? _gift;

    public override bool IsSkippable() => !_boosters.ShouldShowBoosterIntroPopupOnHome();

    public override async Task ExecuteAsync(bool areRemainingCommandsSkippable)
    {
        if (!_boosters.ShouldShowBoosterIntroPopupOnHome())
            return;
        var booster = _boosters.GetBoosterUnlockedAtCurrentLevel();
        await World.Current.Time.Delay(Delay);
        await Show(new PopUpArguments { Name = nameof(BoosterIntroPopup) });
        if (CancellationToken.IsCancellationRequested)
            return;
        // First of all: whoever leaves during the flight has seen it.
        _boosters.SetCurrentBoosterShownInPopup(true);
        EventSender.Instance.SendBoosterIntroductionClaimedEvent(booster.ToString());
        _gift = ContextsContainer.Get<RewardAnimationService>().GiveAlreadyOwnedBoosterTypeRewards(booster);
        await _gift.Wait();
    }

    protected override void CleanUp() => _gift?.Complete();
}
