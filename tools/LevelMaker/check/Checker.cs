using LevelFormat;
using LevelMaker.Make;
using LevelMaker.Play;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.GamePlay.Serialization;

namespace LevelMaker.Check;

/// <summary>Says in words what is wrong with a board. What it passes can be won, and never gets stuck for want of a road.</summary>
public static class Checker
{
    public static IEnumerable<string> Check(string file)
    {
        try
        {
            if (!file.EndsWith(".json", StringComparison.Ordinal))
                return [.. Check(LevelReader.ReadFile(file))];
            var level = LevelModelUtils.Read(File.ReadAllText(file));
            return BoardFaults.Of(level) is { Count: > 0 } faults ? faults : [.. Check(FileBoard.From(level, Path.GetFileNameWithoutExtension(file)))];
        }
        catch (Exception e) when (e is LevelTextException or LevelFileException)
        {
            return [e.Message];
        }
    }

    public static Board ReadFile(string file) => FileBoard.From(LevelModelUtils.Read(File.ReadAllText(file)), Path.GetFileNameWithoutExtension(file));

    public static IEnumerable<string> Check(Level level)
    {
        var complaints = level.Boards.SelectMany(board => Check(board).Select(complaint => $"board {board.Seed}: {complaint}")).ToList();
        return complaints.Count > 0 ? complaints : level.Parts.SelectMany(Retries).Concat(Plan(level));
    }

    /// <summary>A level of the journey is as hard as the plan says, but for a little that nobody notices.</summary>
    private static IEnumerable<string> Plan(Level level)
    {
        if (Curve.Levels.FirstOrDefault(wish => wish.Level == level.Number) is not { } wish || !level.Boards.All(Rules.CanPlay))
            yield break;
        var aim = Aim.Of(wish);
        var (player, games, planned, allowance) = aim.IsSummit ? (Player.Good, 60, aim.Good, 0.1) : (Player.Average, 1000, aim.Average, 0.05);
        double won = level.Parts.Aggregate(1.0, (won, part) => won * (1 - Measure.Of(new(part[0]), player, games, 1).Losses));
        if (won < planned - allowance || (won > planned + allowance && !aim.IsRest))
            yield return FormattableString.Invariant(
                $"level {level.Number}: {(aim.IsSummit ? "good" : "average")} players win {100 * won:0} % of first tries, planned are {100 * planned:0} %");
    }

    /// <summary>Whoever fails gets an easier board. The allowance is for the chance in so few games.</summary>
    private static IEnumerable<string> Retries(List<Board> tries)
    {
        double[] lost = [.. tries.Select(board => Rules.CanPlay(board) ? Measure.Of(new(board), Player.Average, 400, 1).Losses : 0)];
        for (int i = 1; i < lost.Length; i++)
            if (lost[i] > lost[i - 1] + 0.08)
                yield return $"board {tries[i].Seed}: it is harder than {tries[i - 1].Seed}, which the player just failed";
    }

    public static IEnumerable<string> Check(Board board)
    {
        if (!LevelConfigModel.IsSeed(board.Seed))
            yield return "its name can't be a file's name: use letters, digits, - and _";
        var faults = Shape(board).ToList();
        foreach (string fault in faults)
            yield return fault;
        if (faults.Count > 0 || !Rules.CanPlay(board))
            yield break;

        var rules = new Rules(board);
        if (!Measure.AlwaysEmpties(rules, 10, 1))
            yield return "some car never gets a road";
        else if (new Solver(rules).Solve() is null)
            yield return "no way to win it was found";
    }

    private static IEnumerable<string> Shape(Board board)
    {
        if (Rules.Refuse(board) is { } reason)
            yield return reason;
        foreach (string fault in BoardFaults.Of(LevelModelUtils.Read(LevelFile.Write(board))))
            yield return fault;

        for (int i = 0; i < board.Items.Length; i++)
        {
            if (board.Items[i] is not Feeder feeder)
                continue;
            var place = new Place(i % board.Width, i / board.Width);
            string at = $"at column {place.X}, row {place.Y}";
            if (feeder is Crossroad && board[feeder.Exit.X, feeder.Exit.Y] is not (Car or Box))
                yield return $"no car stands before the crossroad {at}, so nothing ever calls its cars";
            if (feeder.Queue.Count == 0)
                yield return $"the {Name(feeder)} {at} is empty";
        }

        foreach (var elevator in board.Elevators)
            if (!Enumerable.Range(0, elevator.Width * elevator.Height).Select(elevator.PlaceOf).Any(place => board[place.X, place.Y] is Car or Box))
                yield return "nothing stands on an elevator, so it never rises";
    }

    private static string Name(Feeder feeder) => feeder is Tunnel ? "tunnel" : "crossroad";
}
