using Engine.Animation;
using Engine.Input;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Motion;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Teaching;

/// <summary>
/// A lesson on the board: play rests, the clock too, and only the cars that the lesson asks for answer. They drive all the same.
/// A new board or another scene ends it.
/// </summary>
public abstract class BoardTutorial : IBoardTutorial
{
    private readonly List<BasicCarTutorialComponent> _tutorialComponents = [];
    private LevelTrafficController? _traffic;
    private Tween? _start;
    private bool _isClickingEnabled;

    public bool IsTutorialActive { get; private set; }

    protected GamePlayFingerView Finger { get; private set; } = null!;

    protected TutorialVeil Veil { get; private set; } = null!;

    protected TutorialTextView Text { get; private set; } = null!;

    protected static LevelEndAnimationConfig Times => ContextsContainer.Get<LevelServices>().LevelEndAnimationConfig;

    /// <summary>What the finger may meet, in this order.</summary>
    protected abstract IEnumerable<SpecialBoxCollider> Colliders { get; }

    /// <summary>They come with the play scene.</summary>
    public void SetGamePlayObjects(GamePlayFingerView fingerView, TutorialVeil tutorialBackground, TutorialTextView tutorialTextView) =>
        (Finger, Veil, Text) = (fingerView, tutorialBackground, tutorialTextView);

    /// <summary>The first thing under the finger decides. Cars on their way are no obstacle.</summary>
    public void HandleBoardClick(Ray ray)
    {
        if (_isClickingEnabled && Colliders.FirstOrDefault(one => one.BoxCollider.IsEnabled && one.BoxCollider.IsHit(ray, out _)) is { } tapped)
            OnTapped(tapped);
    }

    /// <summary>Takes away all that is left of the lesson.</summary>
    public void HideTutorialText()
    {
        PutAway();
        Text.HideTutorialText();
        SignalBus.Leave(this);
    }

    protected abstract void OnTapped(SpecialBoxCollider collider);

    /// <param name="delay">Until taps are accepted.</param>
    /// <param name="onAccepted">Shows the first of them.</param>
    protected void Begin(float delay, Action onAccepted)
    {
        HideTutorialText();
        SignalBus.Get<OnLevelStartedSignal>().Subscribe(OnLevelStarted);
        SignalBus.Get<ContextChangedSignal>().Subscribe(OnContextChanged);
        IsTutorialActive = true;
        ContextsContainer.Get<GamePlayStateManager>().GamePauseState();
        _traffic = ContextsContainer.Get<LevelTrafficController>();
        _traffic.ActivatePlayableTutorial();
        _start = Tween.Delay(delay, () =>
        {
            _isClickingEnabled = true;
            onAccepted();
        });
    }

    /// <summary>Lifts a car above the veil until the lesson ends.</summary>
    protected void Raise(IBoardItem car)
    {
        if (car.GetComponent<BasicCarTutorialComponent>() is not { } component)
            return;
        component.ActivateTutorial();
        _tutorialComponents.Add(component);
    }

    /// <summary>Nothing more is asked for; touches are the game's again.</summary>
    protected void StopAsking()
    {
        IsTutorialActive = _isClickingEnabled = false;
        _start?.Kill();
        Finger.Hide();
    }

    /// <summary>Back to play, unless that has gone elsewhere.</summary>
    protected void End()
    {
        PutAway();
        ContextsContainer.Get<GamePlayStateManager>().EndPause();
    }

    private void PutAway()
    {
        StopAsking();
        Veil.Remove();
        _tutorialComponents.ForEach(component => component.DeactivateTutorial());
        _tutorialComponents.Clear();
        _traffic?.DeactivatePlayableTutorial();
        _traffic = null;
    }

    /// <summary>The words of a lesson that is over leave with their board.</summary>
    private void OnLevelStarted()
    {
        if (_traffic is not null)
            HideTutorialText();
    }

    private void OnContextChanged()
    {
        if (!ContextsContainer.IsGamePlayContext)
            HideTutorialText();
    }
}
