using LevelFormat;
using LevelMaker.Play;

namespace LevelMaker.Make;

/// <summary>Moves colours about on a board, in whole pieces of lines where it can, until it is as hard as it should be and still looks drawn.</summary>
internal sealed class Recolouring
{
    private const int Steps = 1200;
    private const int Games = 150;
    private const int SummitGames = 16;

    /// <summary>After so many steps the games begin anew with other luck.</summary>
    private const int StepsWithOneLuck = 50;

    /// <summary>Pieces that are moved as one.</summary>
    private static readonly (int Width, int Height)[] Pieces = [(1, 1), (1, 1), (2, 1), (1, 2), (3, 1), (1, 3), (2, 2), (4, 1), (1, 4)];

    private readonly Layout _layout;
    private readonly Goal _goal;
    private readonly int[] _drawn;
    private readonly int[] _colours;
    private readonly int[] _hidden;
    private readonly bool _mirrored;
    private readonly int _mostColours;
    private readonly double _lines;
    private readonly double _fidelity;
    private readonly double _severity;
    private Dice _dice;

    private Recolouring(Board board, Goal goal, double freedom, ulong chance)
    {
        (_layout, _drawn) = Layout.Of(board);
        (_colours, _goal, _dice) = ([.. _drawn], goal, new(chance));
        _hidden = [.. Enumerable.Range(0, _drawn.Length).Where(spot => _layout.Spots[spot].Hidden)];
        _mirrored = Look.Mirrored(board) > 0.9;
        _mostColours = Math.Max(_drawn.Distinct().Count(), BoardMaker.Colours(goal.Lost) + 1) + (int)Math.Round(3 * freedom);
        _severity = 3 + 5 * freedom;
        _lines = (goal.IsPicture ? Math.Min(goal.Lines, Look.Lines(board)) : goal.Lines) - Goal.Tolerance * freedom;
        _fidelity = (goal.IsPicture ? 1.5 : 0.3) * (1 - 0.8 * freedom);
    }

    /// <param name="freedom">From 0 to 1: how much the picture may suffer.</param>
    /// <returns>The board in other colours, as near to the goal as it came.</returns>
    public static Board Of(Board board, Goal goal, double freedom, ulong chance) => new Recolouring(board, goal, freedom, chance).Run(board);

    private Board Run(Board board)
    {
        ulong luck = _dice.Next();
        double now = Fault(luck, double.MaxValue);
        int[] before = new int[_colours.Length];
        int steps = _goal.Kind is Goal.Kinds.Milder or Goal.Kinds.Summit ? Steps / 3 : Steps;
        for (int step = 0; step < steps; step++)
        {
            if (step % StepsWithOneLuck == StepsWithOneLuck - 1)
                now = Fault(luck = _dice.Next(), double.MaxValue);
            _colours.CopyTo(before, 0);
            if (!Change())
                continue;
            double enough = now + 0.02 * (steps - step) / steps * _dice.Share();
            double fault = Fault(luck, enough);
            if (fault <= enough)
                now = fault;
            else
                before.CopyTo(_colours, 0);
        }

        var changed = _layout.Paint(_colours, board.Seed);
        changed.Note = board.Note;
        return changed;
    }

    /// <summary>What is wrong with the colours: how far they are from the goal, how early players lose, and how much the picture suffers.</summary>
    /// <param name="enough">Nobody needs to know how much greater the fault is.</param>
    private double Fault(ulong luck, double enough)
    {
        double lines = _layout.Lines(_colours);
        var board = _layout.Paint(_colours);
        int changed = 0;
        for (int i = 0; i < _colours.Length; i++)
            changed += _colours[i] != _drawn[i] && !_layout.Spots[i].Hidden ? 1 : 0;
        double picture = 3 * Math.Max(0, _lines + 0.03 - lines) - 0.6 * Look.Beauty(board) + _fidelity * changed / _colours.Length
            + (_mirrored ? 0.6 * (1 - Look.Mirrored(board)) : 0);
        if (picture > enough)
            return picture;
        var rules = new Rules(board);
        if (_goal.Kind == Goal.Kinds.Summit)
            return picture + 2 * _goal.Summit(rules, SummitGames, luck);
        var average = Measure.Of(rules, Player.Average, Games, luck);
        return picture + _severity * Math.Max(0, _goal.Distance(average.Losses) - 0.01) + 0.6 * Math.Min(1, 10 * average.Losses) * (1 - average.Late);
    }

    private bool Change()
    {
        if (_hidden.Length > 0 && _dice.Below(4) == 0)
            return Swap(_hidden[_dice.Below(_hidden.Length)], _dice.Below(_colours.Length));
        var (width, height) = Pieces[_dice.Below(Pieces.Length)];
        int from = _dice.Below(_layout.Template.Items.Length);
        return width * height == 3 && _dice.Below(2) == 0 ? Repaint(from, width, height)
            : Move(from, _dice.Below(_layout.Template.Items.Length), width, height);
    }

    private bool Swap(int one, int other)
    {
        (_colours[one], _colours[other]) = (_colours[other], _colours[one]);
        return _colours[one] != _colours[other];
    }

    /// <summary>Two pieces of equal shape change places, and so do their mirror images.</summary>
    private bool Move(int from, int to, int width, int height)
    {
        if (Spots(from, width, height, false) is not { } one || Spots(to, width, height, false) is not { } other || one.Intersect(other).Any())
            return false;
        bool changed = false;
        for (int i = 0; i < one.Length; i++)
            changed |= Swap(one[i], other[i]);
        if (_mirrored && Spots(from, width, height, true) is { } oneImage && Spots(to, width, height, true) is { } otherImage
            && !oneImage.Concat(otherImage).Intersect(one.Concat(other)).Any())
            for (int i = 0; i < one.Length; i++)
                Swap(oneImage[i], otherImage[i]);
        return changed;
    }

    /// <summary>Three cars of one colour in a row, and their mirror image, get another.</summary>
    private bool Repaint(int from, int width, int height)
    {
        if (Spots(from, width, height, false) is not { } piece || piece.Any(spot => _colours[spot] != _colours[piece[0]]))
            return false;
        if (_mirrored && Spots(from, width, height, true) is { } image && image.All(spot => _colours[spot] == _colours[piece[0]]))
            piece = [.. piece.Union(image)];
        int colour = _dice.Below(10);
        if (piece.Length % 3 != 0 || colour == _colours[piece[0]] || (!_colours.Contains(colour) && _colours.Distinct().Count() >= _mostColours))
            return false;
        foreach (int spot in piece)
            _colours[spot] = colour;
        return true;
    }

    /// <returns>The cars in a piece of the board, or null if anything else stands there.</returns>
    private int[]? Spots(int from, int width, int height, bool image)
    {
        var board = _layout.Template;
        int[] spots = new int[width * height];
        for (int i = 0; i < spots.Length; i++)
        {
            var (x, y) = (from % board.Width + i % width, from / board.Width + i / width);
            if (x >= board.Width || y >= board.Height || board[image ? board.Width - 1 - x : x, y] is not Car car)
                return null;
            spots[i] = car.Colour;
        }

        return spots;
    }
}
