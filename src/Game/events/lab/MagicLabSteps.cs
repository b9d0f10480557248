using Engine.Hosting;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.MagicLab;

/// <summary>
/// A whole visit: chests that the player claims are shown, and the lab opens anew; when it is over, what is left is paid. Touches come
/// through to what is shown, and never in between, or a hasty tap on the button at home would begin a second visit.
/// </summary>
public sealed class OpenMagicLabPopUpSequenceCommand : ICommand
{
    private const double Rest = 0.2;

    private readonly MagicLabService _lab = ContextsContainer.Get<MagicLabService>();
    private readonly RewardService _rewards = ContextsContainer.Get<RewardService>();
    private readonly IPopUpService _popUps = ContextsContainer.Get<IPopUpService>();

    public Task ExecuteAsync() => Guard.RunAsync(Open);

    private async Task Open()
    {
        using var touches = new InputBlock();
        while (await ShowLab(touches) is > 0 and var claimed)
            await Give(touches, claimed);
        if (!ContextsContainer.IsHomeContext || _lab.StateService.GetPopUpState() != MagicLabPopUpState.Result)
            return;
        if (_lab.ClaimEvent() is > 0 and var last)
            await Give(touches, last);
        await World.Current.Time.Delay(Rest); // the buttons at home close up
    }

    /// <returns>The stage whose chest was claimed; 0: the player has closed the lab.</returns>
    private async Task<int> ShowLab(InputBlock touches)
    {
        var arguments = new MagicLabPopUpArguments();
        await World.Current.Backstage.Prepare(new GameObject("Kitchen").Add(Kit.Backdrop(MagicLabLook.Scenery), new MagicLabCauldronView().Object));
        if (ContextsContainer.IsHomeContext) // the player may have left while the last chest was shown
            await touches.LiftFor(_popUps.OpenPopupAsync(arguments));
        return arguments.ClaimedStageId;
    }

    private Task Give(InputBlock touches, int stageId) => ContextsContainer.IsHomeContext
        ? touches.LiftFor(_rewards.GiveBulkRewards(CurrencyEarnReason.MagicLab, RewardShow.FromChest(MagicLabLook.ChestOf(stageId))))
        : Task.CompletedTask;
}

/// <summary>After a won level: the first event introduces itself, or something is done in the stage that the player knows.</summary>
public sealed class TryShowMagicLabCommand : HomeStep
{
    private readonly MagicLabStateService _state = ContextsContainer.Get<MagicLabStateService>();

    public override bool IsSkippable() => !_state.ShouldOpenAutomaticallyOnLobbyReturn();

    public override Task ExecuteAsync(bool areRemainingCommandsSkippable) =>
        CancellationToken.IsCancellationRequested || !_state.ShouldOpenAutomaticallyOnLobbyReturn()
            ? Task.CompletedTask
            : Show(new OpenMagicLabPopUpSequenceCommand().ExecuteAsync());
}
