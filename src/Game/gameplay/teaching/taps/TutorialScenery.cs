using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Teaching;

/// <summary>
/// What the lessons on the board show. It stands on the ground, so that fingers and words stay with their cars in every window, and
/// is as large there as the interface.
/// </summary>
public sealed class TutorialScenery : Component
{
    protected override void OnCreated()
    {
        var finger = GamePlayFingerView.Create(TutorialTextView.Lit + 1);
        var veil = TutorialVeil.Create();
        var firstTaps = TutorialTextView.Create("Tap 3 matching cars!", 0.8f, new(0, 6.2f), 0);
        var superUndo = TutorialTextView.Create("Tap any relocated car to move\nthem back to holder!", 0.58f, new(-0.9f, -4), -1.95f);
        Object.Add(veil.Object, firstTaps.Object, superUndo.Object, finger.Object);

        var lessons = ContextsContainer.ApplicationContext!.Container;
        lessons.GetInstance<PlayableTutorialSystem>()!.SetGamePlayObjects(finger, veil, firstTaps);
        lessons.GetInstance<SuperUndoBoosterTutorialSystem>()!.SetGamePlayObjects(finger, veil, superUndo);
    }
}
