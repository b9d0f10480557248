using LevelFormat;

namespace LevelMaker.Make;

/// <summary>Boards drawn by hand. Each is the first try of one level and comes nowhere else.</summary>
internal static class Gallery
{
    private static readonly Dictionary<string, Board> Boards =
        LevelReader.Read(Resource.Read("gallery.txt"), 0, "gallery.txt").Parts[0].ToDictionary(board => board.Seed);

    /// <returns>The drawing under its new name.</returns>
    public static Board Copy(string name, string seed)
    {
        var drawn = Boards[name];
        var board = new Board(seed, drawn.Width, drawn.Height);
        drawn.Items.CopyTo(board.Items, 0);
        board.Elevators.AddRange(drawn.Elevators);
        return board;
    }
}
