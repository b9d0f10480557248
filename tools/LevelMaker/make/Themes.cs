using LevelFormat;

namespace LevelMaker.Make;

/// <summary>Boards that join blockers in a way of their own, drawn by hand without colours. Each theme has some.</summary>
internal static class Themes
{
    private static readonly ILookup<string, Board> Boards =
        LevelReader.Read(Resource.Read("themes.txt"), 0, "themes.txt").Parts[0].ToLookup(board => board.Seed[..board.Seed.LastIndexOf('-')]);

    /// <returns>None when there is no such theme.</returns>
    public static Board[] Of(string theme) => [.. Boards[theme]];
}
