using System.Numerics;
using Engine.Animation;
using Engine.Hosting;
using Engine.Scenes;
using Modules.Contexts.Application.Features;
using Modules.Contexts.GamePlay.Lives;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>
/// One thing that a lost level costs, shown before the player gives up or quits. A feature with something to lose adds one of its own
/// to <see cref="GameFeatures.GiveUpWarnings"/>; both questions then ask it.
/// </summary>
public abstract class AreYouSureContainer : Component
{
    protected const float PictureHeight = 4.6f;

    private const float TitleFrom = 0.7f, TitleSeconds = 0.3f;
    private const double DoubleClickSeconds = 0.45;

    private TaskCompletionSource<bool>? _responseReceived;
    private Button _middleButton = null!;
    private Button _closeButton = null!;
    private double _answersFrom;

    /// <summary>Begins with what is at stake: several questions may follow one another, and few players read on.</summary>
    public abstract string Title { get; }

    /// <summary>The picture and the sentence. The buttons below them belong to the pop-up.</summary>
    public abstract Flow Build(Mood mood);

    /// <summary>Takes the services that it needs from the current context.</summary>
    public virtual void Initialize()
    {
    }

    /// <summary>Whether the player would lose it.</summary>
    public abstract bool ShouldShow();

    /// <summary>Ends with the player's answer: true for the middle button, false for the one that closes.</summary>
    public virtual Task<bool> Show()
    {
        Object.Get<Flow>()!.Show();
        var plate = Object.GetAbove<PanelView>()!.Title!;
        plate.Text = Title;
        plate.Object.ScaleTo(1, TitleSeconds).From(new Vector3(TitleFrom)).With(Ease.OutBack);
        _responseReceived = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        _middleButton.OnSelectSuccessEvent += Confirm;
        _closeButton.OnSelectSuccessEvent += Refuse;
        return _responseReceived.Task;
    }

    /// <summary>Also called on those that were never shown.</summary>
    public virtual void Hide() => Object.Get<Flow>()!.Show(false);

    /// <summary>The next question has the same buttons, and the second half of a double click was not meant for it.</summary>
    internal void GiveWayTo(AreYouSureContainer next)
    {
        Hide();
        next._answersFrom = World.Current.Time.Now + DoubleClickSeconds;
    }

    internal void UseButtons(Button middle, Button close) => (_middleButton, _closeButton) = (middle, close);

    /// <summary>Whoever waits for the answer of a pop-up that is gone would wait for ever, and the command queue with it.</summary>
    protected override void OnDestroyed() => _responseReceived?.TrySetCanceled();

    private void Confirm() => Answer(true);

    private void Refuse() => Answer(false);

    private void Answer(bool isConfirmed)
    {
        if (World.Current.Time.Now < _answersFrom)
            return;
        _middleButton.OnSelectSuccessEvent -= Confirm;
        _closeButton.OnSelectSuccessEvent -= Refuse;
        _responseReceived!.TrySetResult(isConfirmed);
    }
}

/// <summary>All that may warn, in their order. The lost life comes first, so it is always among those that are shown.</summary>
internal static class AreYouSureContainers
{
    /// <summary>Makes one of each, hidden, to be laid above the buttons that they share.</summary>
    public static List<AreYouSureContainer> Create(Mood mood, Button middle, Button close)
    {
        Func<AreYouSureContainer>[] all = [() => new LifeLoseAreYouSureContainer(), .. ContextsContainer.Get<GameFeatures>().GiveUpWarnings];
        return [.. all.Select(make => Guard.Ask(() => Create(make(), mood, middle, close), null)).OfType<AreYouSureContainer>()];
    }

    private static AreYouSureContainer Create(AreYouSureContainer container, Mood mood, Button middle, Button close)
    {
        var content = container.Build(mood);
        content.Piece = Piece.Picture;
        content.Object.With(container).SetActive(false);
        container.UseButtons(middle, close);
        return container;
    }
}
