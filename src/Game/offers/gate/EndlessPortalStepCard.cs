/*
 * Builds one card from a step and plays the two changes it goes through, from locked to open and
 * from open to taken. The popup owns the sequence and passes it in; the card inserts its tweens
 * and, when taken, returns the time at which it may leave. Every card starts in the locked look,
 * and Light turns it into the open one, at once in the constructor or later as the lock falls. A
 * step that is a single chest is shown by _chest, any other by the icons and amounts in _rewards.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.EndlessPortal;

/// <summary>One step of the road: what it brings, and its button, locked until the player stands before it.</summary>
public sealed class EndlessPortalStepCard : UIElement
{
    private const float Width = 3.66f, Height = 3.26f;
    private const float LockSize = 0.85f, LockX = -1.3f, LabelAside = 0.24f;
    private const float ButtonY = -0.98f;

    /// <summary>The middle of the road, seen from the place of its first card.</summary>
    private static readonly Vector2 Shown = new(2.04f, 4.2f);

    /// <summary>
    /// Has to stand before Paid and Locked: static fields are set in the order of the text, and
    /// both read it. They share its size, so the button keeps its measure when it unlocks.
    /// </summary>
    private static readonly ButtonLook Free = ButtonLook.Small with { Size = new(2.9f, 1.02f), TextSize = 0.56f };
    private static readonly ButtonLook Paid = ButtonLook.Price with { Size = Free.Size };
    private static readonly ButtonLook Locked = new(ButtonLook.OffSprite, Free.Size, Free.TextSize, ButtonLook.OffOutline);

    private readonly Image _plate = Sliced("ui/row-done", Width, Height);
    /// <summary>
    /// Icon and amount of each reward in turn; empty when the step is a chest.
    /// </summary>
    private readonly List<UIElement> _rewards = [];
    private readonly Button _button;
    private readonly GameObject _lock = new GameObject("Lock").At(LockX, ButtonY);
    private readonly Image _shackle = LockPart("shackle"), _body = LockPart("body");
    private ChestView? _chest;

    public EndlessPortalStepCard(EndlessPortalRewardStepModel step, bool isOpen, Action<EndlessPortalStepCard> pressed)
    {
        (Step, IsOpen) = (step, isOpen);
        // A locked card reports its press too; the popup looks at IsOpen and shows a warning
        // instead.
        _button = ButtonOf(Locked, "Free", () => pressed(this));
        if (step.IAPConfigModel is { } product)
            _button.Object.Add(new IAPPriceView(_button)).Show(product);
        // Puts the card on its own game object. ShowRewards and the lines after it add to Object,
        // so this comes first.
        new GameObject("Step").Add(_plate.Object).Add(this);
        ShowRewards();
        Object.Add(_button.Object.At(0, ButtonY), _lock.Add(_shackle.Object, _body.Object));
        if (isOpen)
            Light();
        // While the lock hangs at the left, the label stands 0.24 to the right of the middle;
        // unlocking slides it back to 0.
        LabelPlace.Transform.LocalPosition = new Vector3(isOpen ? 0 : LabelAside, 0, 0);
        _lock.SetActive(!isOpen);
    }

    public override Vector2 Size => new(Width, Height);

    public EndlessPortalRewardStepModel Step { get; }

    /// <summary>It can be taken.</summary>
    public bool IsOpen { get; private set; }

    private GameObject LabelPlace => _button.Look().Label!.Object.Parent!;

    /// <summary>A tick in place of the button, and the rewards grow out of the card. A chest opens first.</summary>
    /// <param name="won">Where they come out, over all cards.</param>
    /// <returns>When the card may leave: the more there is to see, the later.</returns>
    public float PlayRewardRevealAnimations(Sequence motion, GameObject won)
    {
        const float RevealAt = 0.15f, SeenAfter = 0.5f, EachMore = 0.12f, One = 2.6f, OneOfSome = 1.75f;
        var tick = Icon("icons/check", 1.1f);
        Object.Add(tick.Object.At(0, ButtonY).Scaled(0));
        motion.Insert(0, _button.Object.ScaleTo(0, 0.12f).With(Ease.InQuad))
            .Insert(0.12f, tick.Object.ScaleTo(1, 0.22f).With(Ease.OutBack))
            .InsertCall(0.2f, () => Spark(0, 1.6f));
        // Without a chest the rewards come at 0.15, with one at the time that Open returns.
        float at = _chest?.Open(RevealAt) ?? RevealAt;
        // What a chest holds is in the Rewards of its one model; null counts as nothing.
        var rewards = _chest is null ? Step.RewardModels : Step.RewardModels[0].Rewards ?? [];
        // Sound and reveal wait inside the call, or they would start while the sequence is still
        // being put together.
        motion.InsertCall(at, () =>
        {
            SignalBus.Get<PlayOneShotSoundEffect>()
                .Invoke(rewards.Exists(reward => reward.CurrencyType == CurrencyType.Life) ? SoundType.HeartPopUp : SoundType.CoinsAppear);
            RewardReveal.Play(won, rewards, Shown, rewards.Count == 1 ? One : OneOfSome, onTiles: true);
        });
        // Only loose icons and amounts shrink here; a chest is left to its own view.
        if (_chest is null)
            foreach (var reward in _rewards)
                motion.Insert(at, reward.Object.ScaleTo(0, 0.12f).With(Ease.InQuad));
        // Each reward after the first adds 0.12: one loose reward gives 0.15 + 0.5 = 0.65, three
        // give 0.89.
        return at + SeenAfter + (rewards.Count - 1) * EachMore;
    }

    /// <summary>The lock's shackle lifts and turns; it hops, drifts aside and falls. The card lights up.</summary>
    public void UnlockButtonAndPlayLockFallAnimation(Sequence motion, float at)
    {
        // The lock hops from -0.98 to -0.68 in 0.15 seconds, then falls to -3.38 in 0.35 while it
        // shrinks to nothing. Over the whole 0.5 it drifts from -1.3 to -1.85.
        const float Hop = 0.3f, HopSeconds = 0.15f, Fall = 2.4f, FallSeconds = 0.35f, Aside = 0.55f, Lift = 0.12f;
        // True at once, before the lock has moved; the popup's input block keeps presses away
        // until the sequence is over.
        IsOpen = true;
        motion.InsertCall(at, () =>
            {
                Light();
                Spark(LockX, 1.2f);
                SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.KeyBlazeKeyCollision);
            })
            .Insert(at, _shackle.Object.TurnTo(new Vector3(0, 0, 24), HopSeconds).With(Ease.OutBack))
            .Insert(at, _shackle.Object.MoveLocalYTo(_shackle.Transform.LocalPosition.Y + Lift, HopSeconds).With(Ease.OutBack))
            .Insert(at, _lock.MoveLocalXTo(LockX - Aside, HopSeconds + FallSeconds).With(Ease.OutSine))
            .Insert(at, _lock.MoveLocalYTo(ButtonY + Hop, HopSeconds).With(Ease.OutQuad))
            .Insert(at, LabelPlace.MoveLocalXTo(0, 0.2f).With(Ease.OutQuad))
            .Insert(at + HopSeconds, _lock.MoveLocalYTo(ButtonY - Fall, FallSeconds).With(Ease.InQuad))
            .Insert(at + HopSeconds, _lock.TurnTo(new Vector3(0, 0, -35), FallSeconds))
            .Insert(at + HopSeconds, _lock.ScaleTo(0, FallSeconds).With(Ease.InQuad));
    }

    private static Image LockPart(string name)
    {
        string part = "icons/padlock/" + name;
        // Measured against the width of the whole padlock, so that shackle and body keep their
        // proportion: a part half as wide as the padlock becomes 0.425 wide.
        return Picture(part, Art.Get(part).Size.X * LockSize / Art.Get("icons/padlock").Size.X);
    }

    private void Spark(float x, float width)
    {
        var sparks = Sparks(width);
        Object.Add(sparks.Object.At(x, ButtonY));
        sparks.Play();
    }

    private void Light()
    {
        // Plate and button change together; whether the step has a product decides between the
        // Paid and the Free look.
        _plate.Sprite = Art.Get("ui/row");
        _button.Look().Wear(Step.IAPConfigModel is null ? Free : Paid);
    }

    private void ShowRewards()
    {
        // Matches only a chest that is the sole reward. A chest among others is drawn as an icon
        // like the rest.
        if (Step.RewardModels is [{ CurrencyType: CurrencyType.Chest } chest])
        {
            var view = _chest = ChestView.Create(chest.ChestType, 2, hasTooltip: true);
            view.SetChestToolbarModel(chest);
            Object.Add(view.Object.At(0, 0.48f));
            return;
        }

        int count = Step.RewardModels.Count;
        // The more rewards, the smaller the icons, so that the row fits the card.
        float size = count switch { 1 => 1.5f, 2 => 1.25f, _ => 0.98f };
        for (int i = 0; i < count; i++)
        {
            var reward = Step.RewardModels[i];
            // Centres the row on the card: two rewards stand at -0.775 and 0.775, three at -1.14,
            // 0 and 1.14, and a single one at 0.
            float x = (i - (count - 1) / 2f) * (count == 2 ? 1.55f : 1.14f);
            var icon = Icon(CurrencyPictures.Of(reward), size);
            var amount = Text(CurrencyPictures.AmountOf(reward), TextLook.Body with { Size = count == 3 ? 0.4f : 0.46f }, 1.6f);
            // Kept so that the reveal can shrink them when the step is taken.
            _rewards.AddRange([icon, amount]);
            Object.Add(icon.Object.At(x, 0.74f), amount.Object.At(x, -0.16f));
        }
    }
}
