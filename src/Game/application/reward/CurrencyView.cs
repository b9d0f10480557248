using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Reward;

/// <summary>
/// A reward that moves, with how much it brings: the small icon of a flight, which goes back to its factory, or a large picture for one
/// occasion, which ends when it is done.
/// </summary>
public sealed partial class CurrencyView : BasicView
{
    private const string Flip = "Flip";
    private const float EdgeOfCoin = 0.25f;

    public override int Id { get; set; }

    /// <summary>Coins that fly have none: they come in numbers themselves.</summary>
    public Label? AmountText { get; init; }

    /// <summary>What the amount stands on.</summary>
    public GameObject? Banner { get; init; }

    /// <summary>Of what turns while it flies.</summary>
    public ClipPlayer? Animator { get; init; }

    public ParticleEmitter? RevealParticle { get; init; }

    /// <param name="picture">With the amount on it.</param>
    public static CurrencyView Create(Image picture)
    {
        var view = new CurrencyView
        {
            AmountText = picture.Object.GetBelow<Label>(),
            Banner = picture.Object.GetBelow<CounterView>()?.Object,
            RevealParticle = SparksBehind(picture.Size.X),
        };
        view.OnRecycleEndEvent += static done => done.Object.Destroy();
        new GameObject("Reward").With(view).Add(view.RevealParticle.Object, picture.Object);
        return view;
    }

    /// <summary>They belong in front of the icon in the tree: gold on gold would only hide what was won.</summary>
    public static ParticleEmitter SparksBehind(float width)
    {
        var sparks = Kit.Sparks(width);
        sparks.Order = 0;
        return sparks;
    }

    /// <summary>A coin: it turns about its upright axis.</summary>
    public static ClipPlayer CreateFlip() => new(new Clip(Flip, 1).Looping().Part("", Curve.Lines((0, 0), (1, MathF.Tau)), static (coin, turn) =>
        coin.Transform.LocalScale = new Vector3(Math.Max(EdgeOfCoin, MathF.Sqrt(MathF.Abs(MathF.Cos(turn)))), 1, 1)));

    public void SetDuration(TimeSpan duration) => SetAmountText(TimeFormatter.ShortFormat(duration));

    public void SetAmountText(string text)
    {
        if (AmountText is not null)
            AmountText.Text = text;
    }

    /// <summary>Each of several at its own speed and from its own side.</summary>
    public void PlayFlip(int index, Spread speed) =>
        Animator?.Play(Flip, IconStream.Chance(index, 0.618f), float.Lerp(speed.From, speed.To, IconStream.Chance(index, 0.414f)));

    public void PlayRevealParticle() => RevealParticle?.Play();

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
        var view = new GameObject("Reward").With(new SortingGroup { Layer = Layers.Above, StandsAlone = true });
        if (kind.Type == CurrencyType.Coin)
            return view.With(new CurrencyView { Animator = icon.Object.Add(CurrencyView.CreateFlip()) }).Add(icon.Object);
        var amount = Kit.Text("", new TextLook(0.6f, TextLook.Outlined(0xFFFFFF, 0x43316F, 0.08f)));
        var sparks = CurrencyView.SparksBehind(1.4f);
        return view.With(new CurrencyView { AmountText = amount, RevealParticle = sparks })
            .Add(sparks.Object, icon.Object, new GameObject("Amount").At(0, TextY).With(amount));
    });
}
