using LevelFormat;

namespace LevelMaker.Make;

/// <summary>Boards drawn by hand. Each is the first try of one level and comes nowhere else.</summary>
internal static class Gallery
{
    private static readonly Dictionary<string, Board> Boards =
        LevelReader.Read(Resource.Read("gallery.txt"), 0, "gallery.txt").Parts[0].ToDictionary(board => board.Seed);

    /// <returns>The drawing under its new name, or null when it has blockers that are not allowed.</returns>
    public static Board? Copy(string name, string seed, IReadOnlySet<string> allowed)
    {
        var drawn = Boards[name];
        if (!Blockers.On(drawn).All(allowed.Contains))
            return null;
        var board = new Board(seed, drawn.Width, drawn.Height) { Note = name };
        drawn.Items.CopyTo(board.Items, 0);
        board.Elevators.AddRange(drawn.Elevators);
        return board;
    }
}
