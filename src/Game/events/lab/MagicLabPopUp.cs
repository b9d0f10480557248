using System.Diagnostics.CodeAnalysis;
using Engine.Hosting;
using Engine.Scenes;
using Engine.Time;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.MagicLab;

public sealed class MagicLabPopUpArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public MagicLabPopUpArguments() => Name = nameof(MagicLabPopUp);

    /// <summary>Its chest was claimed, which closed the pop-up; 0: the player closed it.</summary>
    public int ClaimedStageId { get; set; }
}

/// <summary>The kitchen: a pot, five chests on their shelf, and the tasks of one stage at a time. First it shows what was done since the last visit.</summary>
public sealed class MagicLabPopUp(MagicLabService lab, IPopUpService popUps) : ScreenPopUp<MagicLabPopUpArguments>
{
    private const double Comes = 0.55;

    private readonly GameObject _kitchen = new("Kitchen");
    private MagicLabViewModel _model = null!;
    private MagicLabController _magicLabController = null!;
    private bool _isTellingNews;

    protected override string Title => "Potion Kitchen";

    protected override string Scenery => MagicLabLook.Scenery;

    protected override string Information => nameof(MagicLabInfoPopup);

    protected override GameObject Content()
    {
        Furnish();
        return _kitchen;
    }

    protected override void OnShow()
    {
        Head.CountDown(_model.FinishTime, OnTimeIsUp);
        lab.SyncLastSeen(); // the model still knows what is new
        if (_model.MagicLabPopUpState == MagicLabPopUpState.FirstShowEver)
            Introduce().Forget();
        else if (_model.ShouldPlayStageCompleteAnimation || _model.ShouldPlayTaskCompleteAnimation)
            ShowNews().Forget();
        SignalBus.Get<MagicLabPopUpOpenedSignal>().Announce();
    }

    /// <summary>The kitchen turns to what was finished.</summary>
    private void OnTimeIsUp()
    {
        lab.StateService.UpdateState();
        if (!_isTellingNews && _model.MagicLabPopUpState != MagicLabPopUpState.Result)
            FurnishAnew();
    }

    private async Task Introduce()
    {
        using (HoldTouches())
            await World.Current.Time.Delay(Comes);
        if (TakesTouches && !IsDestroyed)
            await popUps.OpenPopupAsync(new PopUpArguments { Name = nameof(MagicLabInfoPopup) });
    }

    private void Furnish()
    {
        _model = lab.GetViewModel();
        _magicLabController = new MagicLabController(_model, Claim);
        _kitchen.Add(_magicLabController.Object);
    }

    private void FurnishAnew()
    {
        _magicLabController.Object.Destroy();
        Furnish();
    }

    /// <summary>A tap leads from the potions to the chest, and from there to the end. It reaches nothing else.</summary>
    private async Task ShowNews()
    {
        using var hold = HoldTouches();
        _isTellingNews = true;
        await World.Current.Time.Delay(Comes);
        if (!TakesTouches || IsDestroyed)
            return;
        Head.HasButtons = false;
        var taps = Kit.Anywhere(_magicLabController.Hurry).Object;
        taps.Add(new HurryingTap());
        Object.Add(taps);
        hold.AllowOnly<HurryingTap>();
        bool isSeen = await _magicLabController.PlayNews();
        if (IsDestroyed)
            return;
        taps.Destroy();
        _isTellingNews = false;
        bool hasEnded = _model.MagicLabPopUpState != lab.StateService.GetPopUpState();
        if (!isSeen || hasEnded)
        {
            FurnishAnew();
            await _magicLabController.PlayArrival();
        }

        Head.HasButtons = true;
    }

    private void Claim(int stageId)
    {
        if (!TakesTouches || !lab.TryClaimStage(stageId))
            return;
        Arguments.ClaimedStageId = stageId;
        Close();
    }

    private sealed class HurryingTap : Component;
}
