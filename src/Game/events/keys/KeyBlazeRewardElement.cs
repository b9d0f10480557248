using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;
using System.Globalization;
using System.Numerics;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.KeyBlaze;

/// <summary>A door of the lane and what is behind it: still shut, the next one, or open.</summary>
public sealed class KeyBlazeRewardElement : UIElement
{
    private const float Height = 1.83f, DoorX = -4, DoorWidth = 1.56f, RowX = 1.04f, RowWidth = 7.3f, RowHeight = 1.5f, EndX = 2.95f;

    private static readonly TextLook RankLook = new(0.72f, TextLook.Outlined(0xFFF9E6, 0x2C1D52));

    private readonly Image _door = Picture("events/keys/door", DoorWidth);
    private readonly Image _background = Sliced("ui/row", RowWidth, RowHeight);
    private readonly Image _tip = Picture("events/keys/tip");
    private readonly Image _stick = Sliced("events/keys/rod", 0.4f, Height + 0.3f);
    private readonly Label _rankText = Text("", RankLook);
    private readonly Image _greenTick = Icon("icons/check", 0.72f);
    private readonly GameObject _shine;
    private readonly Image _lockIcon = Icon("icons/padlock", 0.66f);
    private readonly Label _missing = Text("", TextLook.Note with { Size = 0.4f });
    private readonly GameObject _keys;
    private readonly GameObject _currencyContainer = new("Gift");

    public KeyBlazeRewardElement()
    {
        _keys = new GameObject("Keys").At(EndX, 0.06f).Add(Icon("icons/key", 0.82f).Object.At(0, 0.16f), _missing.Object.At(0, -0.44f));
        _stick.SpriteRenderer.Order = -1; // behind all doors
        _shine = new GameObject("Shine").With(new Shine(_background));
        new GameObject("Door").Add(
            _stick.Object.At(DoorX, Height / 2),
            _tip.Object.At(RowX - RowWidth / 2 - _tip.Size.X / 2 + 0.12f, 0.03f),
            new GameObject("Row").At(RowX, 0).Add(_background.Object, _shine, _currencyContainer, _lockIcon.Object.At(EndX, 0.02f), _keys),
            new GameObject("Place").At(DoorX, 0.06f).Add(_door.Object, _rankText.Object.At(0, 0.16f), _greenTick.Object.At(0.36f, -0.36f))).Add(this);
    }

    public override Vector2 Size => new(View.X, Height);

    public void SetModel(KeyBlazeRewardElementViewModel model)
    {
        var (door, row, tip) = model.IsClaimed ? ("door-open", "ui/row-done", "tip-reached")
            : model.IsCurrentReward ? ("door-now", "ui/row-own", "tip-now")
            : ("door", "ui/row", "tip");
        (_door.Sprite, _background.Sprite, _tip.Sprite) = (Art.Get("events/keys/" + door), Art.Get(row), Art.Get("events/keys/" + tip));
        _stick.Sprite = Art.Get(model.IsClaimed ? "events/keys/rod-reached" : "events/keys/rod");
        _rankText.Text = model.Rank.ToString(CultureInfo.InvariantCulture);
        _greenTick.Object.SetActive(model.IsClaimed);
        _lockIcon.Object.SetActive(!model.IsClaimed && !model.IsCurrentReward);
        _keys.SetActive(model.IsCurrentReward);
        _shine.SetActive(model.IsCurrentReward);
        _missing.Text = string.Create(CultureInfo.InvariantCulture, $"{model.CurrentScore}/{model.RewardScore}");
        foreach (var old in _currencyContainer.Children.ToArray())
            old.Destroy();
        _currencyContainer.Add(model.IsClaimed ? Text("Open", TextLook.Body with { Style = TextLook.Plain(0xA98A78) }).Object : Gift(model.RewardModel));
    }

    /// <summary>Chests tell what is in them.</summary>
    public static GameObject Gift(RewardModel reward)
    {
        if (reward.CurrencyType != CurrencyType.Chest)
            return Row(Icon(CurrencyPictures.Of(reward), 1), Text(CurrencyPictures.AmountOf(reward), TextLook.Body with { Size = 0.66f })).Object;
        var chest = ChestView.Create(reward.ChestType, 1.35f, hasTooltip: true);
        chest.SetChestToolbarModel(reward);
        return new GameObject("Chest").Add(chest.Object.At(-0.8f, 0.1f), Text("Chest", TextLook.Body).Object.At(0.85f, 0));
    }

    /// <summary>A light runs over the row now and then.</summary>
    private sealed class Shine(Image row) : Component
    {
        private const float Seconds = 0.7f, Rest = 2.6f;

        private readonly Image _light = Picture("ui/shine");

        protected override void OnCreated() => Object.With(new MaskGroup())
            .Add(new GameObject("Opening").With(new SpriteMask { Sprite = row.Sprite, Size = row.Size }), _light.Object);

        protected override void OnEnabled()
        {
            float way = (row.Size.X + _light.Size.X) / 2;
            _light.Object.At(-way, 0);
            Sequence.On(_light.Object).AppendInterval(Rest).Append(_light.Object.MoveLocalXTo(way, Seconds).With(Ease.InOutSine)).Loop(-1).Lasting();
        }

        protected override void OnDisabled() => Tweens.KillAll(_light.Object);
    }
}

/// <summary>The last door is a gate: behind it stands the grand prize.</summary>
public sealed class KeyBlazeLastRewardElement : UIElement
{
    private const float Width = 8.84f, Height = 5;

    private readonly GameObject _currencyContainer = new GameObject("Gift").At(0, -2.35f);
    private readonly Image _greenTick = Icon("icons/check", 1.3f);

    public KeyBlazeLastRewardElement()
    {
        var (gate, rays) = (Picture("events/keys/gate", Width), Rays(13));
        rays.SpriteRenderer.Order = -2; // behind the doors below, too
        new GameObject("Gate").Add(
            rays.Object.At(0, 0.6f), gate.Object.At(0, 0.2f), Icon("chests/chest-4", 3.1f).Object.At(0, 0.35f),
            Plate("Grand prize", height: 1.15f).Object.At(0, -1.45f), _currencyContainer, _greenTick.Object.At(1.5f, -0.5f)).Add(this);
    }

    public override Vector2 Size => new(View.X, Height);

    public void SetModel(KeyBlazeRewardElementViewModel model)
    {
        _greenTick.Object.SetActive(model.IsClaimed);
        foreach (var old in _currencyContainer.Children.ToArray())
            old.Destroy();
        _currencyContainer.Add(model.RewardModel.CurrencyType == CurrencyType.Chest
            ? KeyBlazeRewardElement.Gift(model.RewardModel)
            : Amount(CurrencyPictures.Of(model.RewardModel), CurrencyPictures.AmountOf(model.RewardModel), 0.85f).Object);
    }
}
