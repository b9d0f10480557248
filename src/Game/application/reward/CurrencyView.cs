using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Reward;

/// <summary>The small icon of a reward that flies, with how much it brings. It goes back to its factory when it has landed.</summary>
public sealed class CurrencyView : BasicView
{
    public override int Id { get; set; }

    /// <summary>Coins have none: they come in numbers themselves.</summary>
    public Label? AmountText { get; init; }

    public void SetDuration(TimeSpan duration) => SetAmountText(TimeFormatter.ShortFormat(duration));

    public void SetAmountText(string text)
    {
        if (AmountText is not null)
            AmountText.Text = text;
    }

    public override void Initialize()
    {
    }

    public override void Dispose() => RaiseRecycleEnd();
}

/// <summary>Icons for flights, one kind a currency, used again and again.</summary>
public sealed class CurrencyViewFactory() : BaseViewFactory<CurrencyView>([.. Kinds.Select(Template)])
{
    private const float IconSize = 0.95f;
    private const float TextY = -0.42f;

    /// <summary>Lives without end look different from lives that are counted.</summary>
    private const int LimitlessLife = 102;

    private static readonly (int Id, CurrencyType Type)[] Kinds =
    [
        ((int)CurrencyType.Coin, CurrencyType.Coin), ((int)CurrencyType.Life, CurrencyType.Life), (LimitlessLife, CurrencyType.Life),
        ((int)CurrencyType.Undo, CurrencyType.Undo), ((int)CurrencyType.Shuffle, CurrencyType.Shuffle),
        ((int)CurrencyType.SuperUndo, CurrencyType.SuperUndo), ((int)CurrencyType.Magnet, CurrencyType.Magnet),
        ((int)CurrencyType.NoAds, CurrencyType.NoAds), ((int)CurrencyType.None, CurrencyType.None),
    ];

    /// <summary>Made when they are first needed.</summary>
    protected override int InitialSize => 0;

    public CurrencyView Get(RewardModel reward) => Get(
        reward.IsDurationBased() && reward.CurrencyType == CurrencyType.Life ? LimitlessLife
        : Array.Exists(Kinds, kind => kind.Type == reward.CurrencyType) ? (int)reward.CurrencyType
        : (int)CurrencyType.None);

    private static FactoryTemplate Template((int Id, CurrencyType Type) kind) => new(kind.Id, () =>
    {
        string picture = CurrencyPictures.Of(kind.Type, kind.Id == LimitlessLife);
        var icon = Kit.Icon(kind.Type is CurrencyType.NoAds or CurrencyType.None ? picture : picture + "/plain", IconSize); // those have one picture only
        var amount = kind.Type == CurrencyType.Coin ? null : Kit.Text("", new TextLook(0.6f, TextLook.Outlined(0xFFFFFF, 0x43316F, 0.08f)));
        var view = new GameObject("Reward").With(new SortingGroup { Layer = Layers.Above, StandsAlone = true })
            .With(new CurrencyView { AmountText = amount }).Add(icon.Object);
        return amount is null ? view : view.Add(new GameObject("Amount").At(0, TextY).With(amount));
    });
}
