using Modules.Contexts.Application.Analytics;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Teaching;

/// <summary>
/// After the first Super Undo: the parked cars are lit, and a tap on one of them sends it back. The lesson brings its own veil, words
/// and finger, since no pop-up can lie below the cars.
/// </summary>
public sealed class SuperUndoBoosterTutorialSystem : BoardTutorial
{
    private const float Darkness = 0.8f, DuskSeconds = 0.2f;

    protected override IEnumerable<SpecialBoxCollider> Colliders => ContextsContainer.Get<GamePlayItemColliderProvider>().SuperUndoColliders;

    /// <summary>Call it when the cars have begun their way to the row. Touches that were switched off before return by themselves.</summary>
    public void ActivateSuperUndoBoosterTutorial()
    {
        var parked = ContextsContainer.Get<SuperUndoLogicHandler>().GetSuperUndoItems();
        if (parked.Count == 0)
        {
            AllowTouches();
            return;
        }

        EventSender.Instance.SendSuperUndoTutorialSecondStepImpressionEvent();
        Begin(Times.SuperUndoTutorialStartDelay, () =>
        {
            AllowTouches();
            Finger.PlaySpawnAndClickAnimation(ContextsContainer.Get<SuperUndoLogicHandler>().GetItemWorldPosition(parked[parked.Count / 2].InstanceId));
        });
        foreach (var item in parked)
            Raise(item.BoardItem);
        Text.ShowTutorialText();
        Veil.Fall(Darkness, DuskSeconds);
    }

    protected override void OnTapped(SpecialBoxCollider collider)
    {
        EventSender.Instance.SendSuperUndoTutorialSecondStepUseEvent();
        Text.HideTutorialText();
        End();
        AllowTouches();
        collider.OnBoardItemClicked();
    }

    private static void AllowTouches()
    {
        SignalBus.Get<EnableInputSystemSignal>().Invoke();
        SignalBus.Get<EnableInputSignal>().Invoke();
    }
}
