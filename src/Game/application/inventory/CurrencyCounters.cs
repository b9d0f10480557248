using System.Numerics;
using Engine.Content;
using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Inventory;

/// <summary>The counters of all screens.</summary>
public static class CurrencyCounters
{
    /// <summary>Coins stand at the upper left wherever they can be spent, so that the counter seems to stay.</summary>
    public const float CoinsX = -3.5f;

    private const float IconScale = 1.2f;

    private static readonly ParticleEffect Sparks = new()
    {
        Sprites = [Art.Get("icons/star/plain")],
        Burst = 6,
        Life = (0.3f, 0.5f),
        Size = (0.15f, 0.3f),
        Speed = (1.5f, 3),
        Gravity = new Vector2(0, -4),
    };

    public static CounterView Coins() => Plain(CurrencyType.Coin, "icons/coin/plain");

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
        counter.With(endless, heart.Transform.LocalPosition.X).WithEnd(Kit.Picture("ui/plus", 0.56f));
        Connect(counter, CurrencyType.Life, new CurrencyDisplayerController
        {
            CurrencyType = CurrencyType.Life,
            AmountText = amount,
            RemainingDurationText = counter.Label,
            NumberIcon = heart,
            LimitlessIcon = endless,
        });
        counter.Object.With(new BoxCollider2D { Size = counter.Size + new Vector2(0.5f, 0.3f) })
            .With(new OpenRefillIfLifeAreNotFullButton { Face = counter.Plate.Object });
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
        var sparks = new ParticleEmitter { Effect = Sparks, Layer = Layers.Flat, Order = 1 };
        counter.Icon!.Object.Scaled(IconScale).Add(new GameObject("Sparks").With(sparks));
        counter.Object.With(controller).With(new CurrencyRewardTarget
        {
            CurrencyType = type,
            CurrencyImage = counter.Icon.Object,
            OnCurrencyArrivedParticleSystem = sparks,
            CurrencyDisplayerController = controller,
        });
    }
}
