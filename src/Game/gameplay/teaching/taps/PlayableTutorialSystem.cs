using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Teaching;

/// <summary>The very first taps: a finger shows three cars, one after another.</summary>
public sealed class PlayableTutorialSystem : BoardTutorial
{
    private const float Darkness = 0.72f;

    private static readonly BoardPosition[] Taps = [new(2, 3), new(3, 3), new(4, 3)];

    private int _currentTutorialIndex;

    protected override IEnumerable<SpecialBoxCollider> Colliders =>
        ContextsContainer.Get<GamePlayItemColliderProvider>().RowOrderedCollidersList.SelectMany(row => row);

    public void ActivateFirstLevelTutorial()
    {
        _currentTutorialIndex = 0;
        if (!FindNext())
            return; // another board than the one that was drawn for it
        Begin(Times.TutorialStartDelay, PlayFingerAnimation);
        Text.ShowTutorialText();
        Veil.Fall(Darkness, Times.TutorialFadeInDelay);
    }

    /// <summary>The words stay when the lesson is over, and leave with the board.</summary>
    public bool IsTutorialTextActive() => Text.IsActive();

    public Transform GetTutorialTextTransform() => Text.GetTextTransform();

    protected override void OnTapped(SpecialBoxCollider collider)
    {
        if (collider.BoardPosition != Taps[_currentTutorialIndex])
            return;
        _currentTutorialIndex++;
        if (FindNext())
            PlayFingerAnimation();
        else
            Finish();
        collider.OnBoardItemClicked();
    }

    private static Cell? CellOf(BoardPosition place) => ContextsContainer.Get<ILevelManager>().CurrentLevel.CellGrid.GetAtPosition(place);

    /// <summary>Only a car that can drive may be asked for: there is no other way out of the lesson.</summary>
    private bool FindNext()
    {
        while (_currentTutorialIndex < Taps.Length && CellOf(Taps[_currentTutorialIndex])?.BoardItem is not BasicCarBoardItem { IsEnabled: true })
            _currentTutorialIndex++;
        return _currentTutorialIndex < Taps.Length;
    }

    private void PlayFingerAnimation()
    {
        var cell = CellOf(Taps[_currentTutorialIndex])!;
        Raise(cell.BoardItem!);
        Finger.PlaySpawnAndClickAnimation(cell.WorldPosition);
    }

    private void Finish()
    {
        StopAsking();
        Veil.Lift(Times.TutorialFadeOutDuration).OnComplete(() =>
        {
            Text.SetSortOrderToDefault();
            End();
        });
    }
}
