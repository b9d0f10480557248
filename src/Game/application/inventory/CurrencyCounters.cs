using System.Numerics;
using Engine.Input;
using Engine.Scenes;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Inventory;

/// <summary>The counters of all screens.</summary>
public static class CurrencyCounters
{
    /// <summary>The row of counters on every screen.</summary>
    public const float Y = 8.72f;

    public const float CoinsInPlayX = -3.5f;

    /// <summary>Beside the player's picture.</summary>
    public const float CoinsAtHomeX = -1.4f, LivesAtHomeX = 2.72f;

    private const float IconScale = 1.2f;

    /// <summary>Coins stand at the same place wherever they can be spent, so that the counter seems to stay.</summary>
    public static float CoinsX => ContextsContainer.IsGamePlayContext ? CoinsInPlayX : CoinsAtHomeX;

    public static CounterView Coins() => Plain(CurrencyType.Coin, "icons/coin/plain");

    /// <summary>With a plus: whoever presses the coins wants more of them.</summary>
    public static CounterView Coins(Button button) => MakePressable(Coins(), button);

    /// <summary>How many there are of a booster, for its button.</summary>
    public static CounterView Booster(CurrencyType type) => Plain(type, CurrencyPictures.Of(type));

    /// <summary>The heart with its number, and when the next one comes.</summary>
    public static CounterView Lives()
    {
        var counter = Kit.Counter("icons/heart/plain", "Full");
        var heart = counter.Icon!;
        var amount = Kit.Text("5", new TextLook(0.6f, TextLook.Outlined(0xFFFFFF, 0x8E1238)));
        var endless = Kit.Icon("icons/heart-endless/plain", heart.Size.X);
        endless.Object.Scaled(IconScale);
        heart.With(amount, 0, 0.03f);
        counter.With(endless, heart.Transform.LocalPosition.X);
        Connect(counter, CurrencyType.Life, new CurrencyDisplayerController
        {
            CurrencyType = CurrencyType.Life,
            AmountText = amount,
            RemainingDurationText = counter.Label,
            NumberIcon = heart,
            LimitlessIcon = endless,
        });
        return MakePressable(counter, new OpenRefillIfLifeAreNotFullButton());
    }

    private static CounterView MakePressable(CounterView counter, Button button)
    {
        button.Face = counter.Plate.Object;
        counter.WithEnd(Kit.Picture("ui/plus", 0.56f)).Object
            .With(new BoxCollider2D { Size = counter.Size + new Vector2(0.5f, 0.3f) }).Add(button);
        return counter;
    }

    private static CounterView Plain(CurrencyType type, string icon)
    {
        var counter = Kit.Counter(icon, "0");
        Connect(counter, type, new CurrencyDisplayerController { CurrencyType = type, AmountText = counter.Label });
        return counter;
    }

    private static void Connect(CounterView counter, CurrencyType type, CurrencyDisplayerController controller)
    {
        var sparks = Kit.Sparks();
        counter.Icon!.Object.Scaled(IconScale).Add(sparks.Object);
        counter.Object.With(controller).With(new CurrencyRewardTarget
        {
            CurrencyType = type,
            CurrencyImage = counter.Icon.Object,
            OnCurrencyArrivedParticleSystem = sparks,
            CurrencyDisplayerController = controller,
        });
    }
}
