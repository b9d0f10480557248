using LevelFormat;
using LevelMaker.Play;

namespace LevelMaker.Make;

/// <summary>Fills one of the drawn plans with cars and sets the blockers where they belong to the picture.</summary>
internal sealed partial class LayoutMaker
{
    private const int Width = 7;
    private const int Height = 8;

    /// <summary>Emptier boards look unfinished.</summary>
    private const int MostEmpty = 14;

    private readonly Board _board = new("", Width, Height);
    private readonly List<Spot> _spots = [];
    private readonly HashSet<Place> _kept = [];
    private readonly HashSet<Place> _lawn = [];
    private readonly Func<int, int, int> _weave;
    private bool _mirrored;
    private Dice _dice;

    private LayoutMaker(Deck deck, Dice dice)
    {
        _dice = dice;
        _weave = deck.Choose(Weaves.All, 6, ref _dice);
    }

    /// <returns>Null when plan and wish don't go together.</returns>
    public static Layout? Make(Deck deck, int cars, Blockers blockers, Dice dice)
    {
        var maker = new LayoutMaker(deck, dice);
        if (blockers.Theme is { Length: > 0 } theme)
            return maker.Copy(theme[(deck.Turn / 2 + maker._dice.Below(1 + deck.Impatience)) % theme.Length]);
        if (blockers.Family is { } family)
        {
            maker.Follow(family[((deck.Turn & ~1) + maker._dice.Below(2 * (1 + deck.Impatience))) % family.Length]); // two for each level of the ten
            cars = int.MaxValue; // as many as it has room for
        }
        else
        {
            maker.Follow(deck.Choose(Plans.All, 8, ref maker._dice));
        }

        if (!maker.Feeders(blockers) || !maker.Elevators(blockers.ElevatorLayers) || !maker.Fill(cars))
            return null;
        return maker.Boxes(blockers.Boxes) && maker.Keys(blockers.Curtains) ? new(maker._board, maker._spots) : null;
    }

    /// <summary>Where the plan mirrors itself, the colours mostly do so too.</summary>
    private void Follow(Plans.Plan plan)
    {
        bool flipped = _dice.Below(2) == 0;
        for (int i = 0; i < Places.Length; i++)
        {
            var place = flipped ? Mirror(Places[i]) : Places[i];
            if (plan.IsHedge(i))
                _board[place.X, place.Y] = new Wall();
            else if (plan.IsLawn(i))
                _lawn.Add(place);
        }

        _mirrored = _dice.Below(3) > 0 && Places.All(place => _lawn.Contains(place) == _lawn.Contains(Mirror(place))
            && _board[place.X, place.Y] is Wall == _board[Mirror(place).X, Mirror(place).Y] is Wall);
    }

    private static Place Mirror(Place place) => new(Width - 1 - place.X, place.Y);

    private Place Twin(Place place) => _mirrored ? Mirror(place) : place;

    private static readonly Place[] Places = [.. Enumerable.Range(0, Width * Height).Select(i => new Place(i % Width, i / Width))];

    /// <summary>Leaves cells empty in one clear shape until the cars fit.</summary>
    private bool Fill(int cars)
    {
        var open = Places.Where(place => _board[place.X, place.Y] is null && !_lawn.Contains(place)).ToList();
        // Hidden cars come on top, and all together they leave in threes. A plan with too little room makes a shorter level.
        int surplus = Math.Max(0, open.Count - cars);
        surplus += (open.Count - surplus + _spots.Count) % 3;
        if (surplus > MostEmpty)
            return false;
        var cut = Cuts[_dice.Below(Cuts.Length)];
        foreach (var place in open.OrderBy(place => cut(place.X, place.Y)).ToList())
        {
            Place[] twins = [.. new[] { place, Twin(place) }.Where(open.Contains).Distinct()];
            if (twins.Length == 0 || surplus < twins.Length || twins.Any(_kept.Contains))
                continue;
            surplus -= twins.Length;
            open.RemoveAll(twins.Contains);
        }

        foreach (var place in open)
        {
            if (_board[place.X, place.Y] is not null)
                continue;
            var twin = Twin(place);
            int spot = NewSpot(_weave(place.X, place.Y), open.Contains(twin) && twin != place ? 2 : 1);
            _board[place.X, place.Y] = new Car(spot);
            if (open.Contains(twin))
                _board[twin.X, twin.Y] = new Car(spot);
        }

        return surplus == 0;
    }

    /// <summary>The order in which cells become empty.</summary>
    private static readonly Func<int, int, double>[] Cuts =
    [
        (x, y) => y * 4 + Math.Abs(x - 3),
        (x, y) => y * 4 - Math.Abs(x - 3),
        (x, y) => y + Math.Abs(x - 3) + y * 0.01,
        (x, y) => y - Math.Abs(x - 3) + y * 0.01,
        (x, y) => x == 3 ? y : 100 + y * 4 + Math.Abs(x - 3),
        (x, y) => -Math.Abs(x - 3) - Math.Abs(y - 3.5),
        (x, y) => -Math.Abs(x - 3) - y,
        (x, y) => y == 4 ? Math.Abs(x - 3) : 100 + y * 4 + Math.Abs(x - 3),
        (x, y) => x + y + y * 0.01,
        (x, y) => y - x + y * 0.01,
        (x, y) => Math.Min(x + y, 13 - x - y) + y * 0.01,
    ];

    private int NewSpot(int line, int cars, bool hidden = false)
    {
        _spots.Add(new(line, cars, hidden));
        return _spots.Count - 1;
    }
}
