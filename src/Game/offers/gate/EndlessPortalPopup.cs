/*
 * Shows the player's current step and the five after it as cards, and moves the road on when one
 * is taken. A press goes to Take, which claims a free step or waits for a purchase, and then sends
 * the signal that starts PlayAnimation. In _cards the index is the place: card i stands at
 * Places[i], and card 0 is the open one.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Purchases;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.EndlessPortal;

public enum EndlessPortalPopupImpressionSource
{
    LobbyIcon = 0,
    EventStart = 1,
}

public sealed class EndlessPortalPopupArguments : PopUpArguments
{
    /// <summary>
    /// Name must be the popup's type name, because the state service asks by that name whether the
    /// popup is open.
    /// </summary>
    [SetsRequiredMembers]
    public EndlessPortalPopupArguments(EndlessPortalPopupImpressionSource source) => (Name, ImpressionSource) = (nameof(EndlessPortalPopup), source);

    public EndlessPortalPopupImpressionSource ImpressionSource { get; }
}

/// <summary>Six steps on a road that winds down from a gate. The first one can be taken; then all move up.</summary>
public sealed class EndlessPortalPopup(EndlessPortalService portal, IAPService purchases) : PopUp<EndlessPortalPopupArguments>
{
    private const string NotYet = "Accept previous offer to open";
    private const float SlideSeconds = 0.24f, BetweenSlides = 0.18f, LeaveSeconds = 0.3f, EmergeSeconds = 0.3f, LockPause = 0.1f;

    /// <summary>
    /// Gate is a place, where the header stands and new cards begin; Away is an offset, so a taken
    /// card ends at (-5.04, -5.58).
    /// </summary>
    private static readonly Vector3 Gate = new(2.04f, 5.36f, 0), Away = new(-3, -1, 0);

    /// <summary>
    /// From the open place at the bottom up to the one below the gate. Build reads one entry for
    /// each card, so there must be at least StepCountInUI of them.
    /// </summary>
    private static readonly Vector3[] Places =
        [new(-2.04f, -4.58f, 0), new(2.04f, -4.58f, 0), new(2.04f, -0.9f, 0), new(-2.04f, -0.9f, 0), new(-2.04f, 2.78f, 0), new(2.04f, 2.78f, 0)];

    private readonly List<EndlessPortalStepCard> _cards = [];
    private readonly GameObject _road = new("Cards"), _won = new("Won");
    private readonly EndlessPortalHeaderAnimationView _header = new();

    protected override UIElement Build()
    {
        var road = Window(Picture("scene/gate-road", ContentWidth));
        var lit = Sliced("ui/row-own", 4.02f, 3.66f);
        road.Object.Add(_header.Object.At(Gate.X, Gate.Y), lit.Object.At(Places[0].X, Places[0].Y), _road, _won.At(Places[0].X, Places[0].Y));
        for (int i = 0; i < EndlessPortalService.StepCountInUI; i++)
            AddCard(i, Places[i]);
        return Panel("Lucky gate", road).WithClose(Close).WithTimer(TimeLeft(portal.GetEndDate()));
    }

    protected override void OnShow()
    {
        SignalBus.Get<OnEndlessPortalButtonClickedAndStepIncreasedSignal>().Subscribe(PlayAnimation);
        EventSender.Instance.SendEndlessPortalPopupImpressionStat(Arguments.ImpressionSource);
    }

    protected override Sequence Come(GameObject panel) => base.Come(panel).InsertCall(PopUpMotion.Grow, _header.PlayParticle);

    /// <summary>
    /// The step is counted from the player's index at the time of the call, so it matters whether
    /// that index has already moved.
    /// </summary>
    private EndlessPortalStepCard AddCard(int ahead, Vector3 place)
    {
        var card = new EndlessPortalStepCard(portal.GetStep(ahead), isOpen: ahead == 0, pressed => Take(pressed).Forget());
        _cards.Add(card);
        _road.Add(card.Object.At(place.X, place.Y));
        return card;
    }

    private async Task Take(EndlessPortalStepCard card)
    {
        if (!card.IsOpen)
        {
            SignalBus.Get<ShowCustomWarningTextSignal>().Invoke(NotYet, card.Transform.Position);
            return;
        }

        // A purchase that fails ends here without the signal, and the road stays as it is.
        if (card.Step.IAPConfigModel is not { } product)
            portal.ClaimStepRewards();
        else if (!await purchases.ProcessPurchase(product.ProductId, IAPOrigin.EndlessPortal, IAPReason.Endless, giveRewardsWithoutAnimation: true))
            return;
        SignalBus.Get<OnEndlessPortalButtonClickedAndStepIncreasedSignal>().Invoke();
    }

    /// <summary>The taken card leaves, the others slide up, and a new one comes out of the gate. No touch comes between.</summary>
    private void PlayAnimation()
    {
        // Released when the sequence ends, and in OnKill too, so a sequence cut short doesn't
        // leave the input blocked.
        var block = new InputBlock();
        var motion = Sequence.On(Object);
        var taken = _cards[0];
        // Taken out first, so that the index of each card left is already its new place.
        _cards.RemoveAt(0);
        float at = taken.PlayRewardRevealAnimations(motion, _won);
        motion.Insert(at, taken.Object.MoveLocalTo(Places[0] + Away, LeaveSeconds).With(Ease.InQuad))
            .Insert(at, taken.Object.ScaleTo(0, LeaveSeconds).With(Ease.InQuad));
        // The lowest card starts first, the others 0.18 apart: with at = 0.65 they start at 0.83,
        // 1.01 and so on up to 1.55.
        for (int i = 0; i < _cards.Count; i++)
            motion.Insert(at + (i + 1) * BetweenSlides, _cards[i].Object.MoveLocalTo(Places[i], SlideSeconds).With(Ease.InOutSine));
        // The lock falls 0.1 after this card has reached its place.
        _cards[0].UnlockButtonAndPlayLockFallAnimation(motion, at + BetweenSlides + SlideSeconds + LockPause);

        // Now the end of the last slide: 0.65 + 5 × 0.18 + 0.24 = 1.79.
        at += _cards.Count * BetweenSlides + SlideSeconds;
        // Five cards are left, so this asks for the step five ahead. The step index has to have
        // gone up before: from 3 to 4, the cards showed steps 3 to 8 and the new one is 9.
        var next = AddCard(_cards.Count, Gate).Object.Scaled(0);
        motion.InsertCall(at, () =>
            {
                SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorTunnelSpawn);
                _header.PlayParticle();
            })
            .Insert(at, next.ScaleTo(1, EmergeSeconds).With(Ease.OutQuad))
            .Insert(at, next.MoveLocalTo(Places[^1], EmergeSeconds).With(Ease.OutQuad))
            .AppendCall(() =>
            {
                taken.Object.Destroy();
                block.Dispose();
            })
            .OnKill(block.Dispose);
    }
}
