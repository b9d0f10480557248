using System.Globalization;
using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Multipliers;

/// <summary>Five places, each with what a win counts there, and a marker on the one that the player has reached.</summary>
public abstract class MultiplierRow : UIElement
{
    protected static readonly KeyBlazeAreYouSureAnimationConfig Config = KeyBlazeAreYouSureAnimationConfig.Default;

    private const int Places = 5;

    private readonly Image _board;
    private readonly Vector2[] _places = new Vector2[Places];
    private readonly Label[] _numbers = new Label[Places];
    private readonly TextLook _plain;
    private readonly TextLook _gold;
    private Sequence? _motion;

    /// <param name="look">Where things stand, counted from the middle of each place.</param>
    protected MultiplierRow(Image board, Look look)
    {
        (_board, _plain, _gold) = (board, look.Plain, look.Gold);
        Marker = new GameObject("Marker").With(look.Marker);
        var (places, numbers) = (new GameObject("Places"), new GameObject("Numbers"));
        for (int i = 0; i < Places; i++)
        {
            float x = (i - (Places - 1) / 2f) * (board.Size.X - look.Margin) / (Places - 1);
            _places[i] = new Vector2(x, look.Y) + look.MarkerPlace;
            _numbers[i] = Kit.Text("", look.Plain, 1.2f);
            places.Add(new GameObject($"{i + 1}").At(x, look.Y).With(Kit.Picture(look.Place, look.PlaceWidth)));
            numbers.Add(new GameObject($"{i + 1}").At(x, look.NumberY).Add(_numbers[i].Object));
        }

        new GameObject("Multipliers").With(this).Add(board, places);
        Object.Add(look.HasNumbersOnMarker ? [Marker, OnMarker, numbers] : [numbers, Marker, OnMarker]);
        SetPivotToIndex(0);
    }

    public override Vector2 Size => _board.Size;

    protected GameObject Marker { get; }

    /// <summary>For what covers the marker.</summary>
    protected GameObject OnMarker { get; } = new("On marker");

    public void SetMultipliers(IReadOnlyList<int> values)
    {
        for (int i = 0; i < Math.Min(values.Count, Places); i++)
            _numbers[i].Text = "x" + values[i].ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>At once. There is no place beyond the last.</summary>
    public void SetPivotToIndex(int index)
    {
        if (!Has(index))
            return;
        Marker.At(_places[index].X, _places[index].Y).Transform.LocalEulerAngles = Vector3.Zero;
        ShowReached(index);
    }

    /// <summary>Something that lies over a place shines up a few times.</summary>
    public Tween FlashIndexWarning(SpriteRenderer warning) =>
        warning.FadeTo(1, Config.WarningFlashDuration).Loop(Config.FlashLoopCount, LoopMode.BackAndForth);

    public void Dispose() => _motion?.Kill();

    protected static bool Has(int index) => index is >= 0 and < Places;

    protected Vector3 PlaceOf(int index) => new(_places[index], 0);

    /// <summary>The number of the reached place is golden; none while the marker is on its way.</summary>
    protected void ShowReached(int? index)
    {
        for (int i = 0; i < Places; i++)
        {
            (_numbers[i].Renderer.Style, _numbers[i].Renderer.Size) = i == index ? (_gold.Style, _gold.Size) : (_plain.Style, _plain.Size);
            _numbers[i].Transform.LocalPosition = default;
        }
    }

    /// <summary>For a marker that is on its way below the numbers: it takes the nearest one along.</summary>
    protected void CarryNumber()
    {
        float x = Marker.Transform.LocalPosition.X;
        int nearest = Enumerable.Range(0, Places).MinBy(i => Math.Abs(_places[i].X - x));
        ShowReached(nearest);
        _numbers[nearest].Transform.LocalPosition = new Vector3(x - _places[nearest].X, 0, 0);
    }

    /// <summary>From the first place to the second, once or again and again, in place of what plays.</summary>
    protected Sequence Begin(int current, bool isEndless)
    {
        _motion?.Kill();
        SetPivotToIndex(current);
        _motion = Sequence.On(Object).InsertCall(0, () => SetPivotToIndex(current));
        return isEndless ? (Sequence)_motion.Loop(-1) : _motion;
    }

    protected sealed record Look
    {
        public required string Place { get; init; }

        public float PlaceWidth { get; init; }

        public required UIElement Marker { get; init; }

        public Vector2 MarkerPlace { get; init; }

        /// <summary>What both ends of the board leave free, together.</summary>
        public float Margin { get; init; }

        public float Y { get; init; }

        public float NumberY { get; init; }

        public bool HasNumbersOnMarker { get; init; }

        public required TextLook Plain { get; init; }

        public required TextLook Gold { get; init; }
    }
}
