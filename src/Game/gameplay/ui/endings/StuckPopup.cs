using System.Diagnostics.CodeAnalysis;
using Engine.Animation;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI;

public sealed class StuckPopupArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public StuckPopupArguments(LevelWinLoseReason reason) => (Name, Reason) = (nameof(StuckPopup), reason);

    public LevelWinLoseReason Reason { get; }
}

/// <summary>
/// No place or no time is left: play on for coins, or give up. Its three parts leave in different ways, so that a glance tells what
/// was chosen.
/// </summary>
public sealed class StuckPopup(
    PlayOnLogicHandler playOn, GamePlayStateManager states, IPopUpService popUps, RemoteConfigs configs, StackController holder) : PopUp<StuckPopupArguments>
{
    private const float HideBoardAt = 0.05f;

    private PanelView _header = null!;
    private Button _playOnButton = null!;
    private Button _giveUpButton = null!;

    private static FailFlowAnimationConfig Config => FailFlowAnimationConfig.Default;

    private bool IsNoSpace => Arguments.Reason == LevelWinLoseReason.NoSpace;

    protected override UIElement Build()
    {
        _playOnButton = PlayOnButton.Create(IsNoSpace ? "Add Space" : "Add Time", Arguments.Reason, playOn, PlayOn);
        _giveUpButton = QuietButton("Give up", () => GiveUp().Forget());

        var playOnPlace = PlaceOf(_playOnButton);
        var giveUpPlace = PlaceOf(_giveUpButton);
        _header = IsNoSpace
            ? Panel("No space left", StuckPictures.FullHolder(holder.GetStackItems()), Text("Let three cars out and play on."), playOnPlace, giveUpPlace)
            : Panel("Time is up", StuckPictures.Alarm(), Text($"Take {playOn.ExtraSeconds} more seconds."), playOnPlace, giveUpPlace);

        // Beside the panel, not on it: each goes its own way in the end.
        var parts = new GameObject("Parts").Add(_header, _playOnButton, _giveUpButton).Add(new BasicUIElement(View));
        _playOnButton.Transform.Position = playOnPlace.Transform.Position;
        _giveUpButton.Transform.Position = giveUpPlace.Transform.Position;
        return parts;
    }

    protected override float DarkensAfter => Config.StuckReaction;

    protected override Sequence Come(GameObject panel)
    {
        var motion = base.Come(panel).InsertCall(HideBoardAt + ExtraDelay, HideBoostersAndLevelText);
        panel.SetActive(false);
        return Sequence.On(panel).InsertCall(Config.StuckReaction, () => panel.SetActive(true)).Insert(Config.StuckReaction, motion);
    }

    protected override Sequence Go(GameObject panel) => StaysDark ? MoveDown() : PlayExitAnimations();

    private float ExtraDelay => configs.FirebaseRemoteConfigs.RootLevelConfigModel.IsAlternativeFailFlow
        ? 0 : Config.NormalFailFlowStuckPopupEntranceDelay;

    private static BasicUIElement PlaceOf(Button button)
    {
        var place = Room(button.Size.X, button.Size.Y);
        place.Piece = Piece.Button;
        return place;
    }

    private static void HideBoostersAndLevelText()
    {
        SignalBus.Get<HideBoosterButtons>().Invoke();
        SignalBus.Get<HideLevelTextStuck>().Invoke();
    }

    private void PlayOn()
    {
        if (!playOn.TryUse())
            return;
        Close();
        states.ActivePlayState();
    }

    private async Task GiveUp()
    {
        StaysDark = true;
        await popUps.ClosePopUpAsync();
        try
        {
            await popUps.OpenPopupAsync(new PopUpArguments { Name = nameof(StuckAreYouSurePopup) });
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant("StuckPopup GiveUp", e);
            states.TryAgainState();
        }
    }

    /// <summary>The way is free: up, left and right.</summary>
    private Sequence PlayExitAnimations()
    {
        var (header, playOnModel, giveUp) = (Config.StuckPopupHeader, Config.StuckPopupPlayOnButton, Config.StuckPopupGiveUpButton);
        return Sequence.On(Object)
            .Insert(header.ExitDelay, ToTop(_header, header.ExitDuration).With(header.ExitEase))
            .Insert(playOnModel.ExitDelay, ToSide(_playOnButton, -1, playOnModel.ExitDuration).With(playOnModel.ExitEase))
            .Insert(giveUp.ExitDelay, ToSide(_giveUpButton, 1, giveUp.ExitDuration).With(giveUp.ExitEase));
    }

    /// <summary>Makes room for the question that comes from above.</summary>
    private Sequence MoveDown()
    {
        float seconds = Config.MoveDownAnimationDuration;
        float bottom = -ScreenMarkers.Top(_playOnButton.Size.Y);
        return Sequence.On(Object)
            .Insert(Config.MoveDownAnimationDelay, ToTop(_header, seconds).With(Config.StuckAreYouSureMoveDownAnimationCurve))
            .Insert(Config.MoveDownAnimationDelay, _playOnButton.Object.MoveLocalYTo(bottom, seconds).With(Config.StuckPopupPlayOnButton.ExitEase))
            .Insert(Config.MoveDownAnimationDelay, ToTop(_giveUpButton, seconds).With(Config.StuckPopupGiveUpButton.ExitEase));
    }

    private static ValueTween ToTop(UIElement part, float seconds) =>
        part.Object.MoveLocalYTo(ScreenMarkers.Top(part.Size.Y + 1), seconds);

    private static ValueTween ToSide(Button button, int side, float seconds) =>
        button.Object.MoveLocalXTo(side * ScreenMarkers.Right(button.Size.X), seconds);
}
