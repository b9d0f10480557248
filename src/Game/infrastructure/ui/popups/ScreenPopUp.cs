using Engine.Animation;
using Engine.Scenes;
using static Modules.Infrastructure.Kit;

namespace Modules.Infrastructure;

/// <summary>
/// A pop-up as large as the window: scenery, something on it, and above both a head with title, clock, "?" and close. Lists and climbs
/// pass behind the head.
/// <code>
/// public sealed class HatParadePopup(HatParadeService parade) : ScreenPopUp
/// {
///     protected override string Title => "Hat Parade";
///
///     protected override string Scenery => "events/hats/beach";
///
///     protected override GameObject Content() => new GameObject("Rows").At(0, -2).With(_rows = …);
///
///     protected override void OnShow() => Head.CountDown(parade.GetEndDate(), Refresh);
/// }
/// </code>
/// </summary>
public abstract class ScreenPopUp : PopUp
{
    private const float ComeSeconds = 0.42f, GoSeconds = 0.22f;

    /// <summary>So far it rises above its place and sinks back.</summary>
    private static readonly Curve Rise = Curve.Smooth((0, 0), (0.62f, 1.012f), (1, 1));

    private bool _covers;

    protected ScreenHead Head { get; private set; } = null!;

    protected abstract string Title { get; }

    /// <summary>
    /// The path of a picture as large as the view; its twin "…-wide" shows in wide windows. Not asked by a <see cref="Background"/> of
    /// one's own.
    /// </summary>
    protected virtual string Scenery => throw new NotSupportedException($"{GetType().Name} has neither a picture nor a background.");

    /// <summary>The pop-up behind "?"; none: there is no such button.</summary>
    protected virtual string? Information => null;

    /// <summary>What stands on the scenery, counted from the middle of the view.</summary>
    protected abstract GameObject Content();

    /// <summary>For scenery that moves, or lies in layers.</summary>
    protected virtual GameObject Background() => Backdrop(Scenery);

    protected sealed override UIElement Build()
    {
        Head = new ScreenHead(Title, Close, Information);
        return new GameObject("Screen").Add(Background(), Content()).With(Head).Add(new BasicUIElement(View));
    }

    /// <summary>It rises from below the window, so nothing of the screen behind shows at its edges.</summary>
    protected override Sequence Come(GameObject panel)
    {
        Cover(true);
        panel.At(0, -2 * ScreenMarkers.HalfWindow().Y);
        return PopUpMotion.PopParts(Sequence.On(panel).Append(panel.MoveLocalYTo(0, ComeSeconds).With(Rise)), Object);
    }

    protected override Sequence Go(GameObject panel) =>
        Sequence.On(panel).Append(panel.MoveLocalYTo(-2 * ScreenMarkers.HalfWindow().Y, GoSeconds).With(Ease.InQuad));

    protected override void OnDestroyed()
    {
        Cover(false);
        base.OnDestroyed();
    }

    private void Cover(bool covers)
    {
        if (covers == _covers)
            return;
        _covers = covers;
        SignalBus.Get<ScreenIsCoveredSignal>().Invoke(covers);
    }
}

/// <summary>One that is opened with data of its own.</summary>
public abstract class ScreenPopUp<TArguments> : ScreenPopUp
    where TArguments : PopUpArguments
{
    protected new TArguments Arguments => (TArguments)base.Arguments;
}
