using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>How a booster's button looks: its icon, and in a corner or below it what it costs.</summary>
internal sealed class BoosterTile
{
    private const float IconSize = 1.28f, IconSizeForSale = 1.12f;
    private const float IconY = 0.1f, IconYForSale = 0.2f;

    private readonly Button _button;
    private readonly GameObject _locked;
    private readonly Image _icon;
    private readonly GameObject _freeView;
    private readonly GameObject _inventoryView;
    private readonly BadgeView _amount;
    private readonly GameObject _purchaseView;
    private readonly CounterView _price;

    public BoosterTile(CurrencyType booster, Action click)
    {
        var size = new Vector2(1.96f, 1.86f);
        _icon = Icon(CurrencyPictures.Of(booster), IconSize);
        _amount = Badge(1, isAlert: false);
        _price = Amount("icons/coin", "0", 0.62f);
        _freeView = new GameObject("Free").At(0.48f, 0.84f).With(GreenTag("Free"));
        _freeView.Transform.LocalEulerAngles = new Vector3(0, 0, 5);
        _inventoryView = new GameObject("Stock").At(0.8f, 0.82f).With(_amount);
        _purchaseView = new GameObject("Price").At(0.04f, -0.66f).With(_price);
        _button = TileButton(size, click, new GameObject("Icon").With(_icon), _freeView, _inventoryView, _purchaseView);
        _locked = new GameObject("Locked").With(Sliced("ui/tile-locked", size.X, size.Y).With(Icon("icons/padlock"), 0, 0.04f));
        Object.Add(_locked);
    }

    public GameObject Object => _button.Object;

    public void Show(BoosterButtonViewState state, int amount, int price)
    {
        bool isForSale = state == BoosterButtonViewState.PricePurchase;
        _locked.SetActive(state == BoosterButtonViewState.Locked);
        _button.Face!.SetActive(state != BoosterButtonViewState.Locked);
        _freeView.SetActive(state == BoosterButtonViewState.Free);
        _inventoryView.SetActive(state == BoosterButtonViewState.AmountInventory);
        _purchaseView.SetActive(isForSale);
        _icon.Object.At(0, isForSale ? IconYForSale : IconY).Scaled(isForSale ? IconSizeForSale / IconSize : 1);
        _amount.Set(amount);
        _price.Text = Kit.Number(price);
    }
}
