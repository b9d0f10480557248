using LevelFormat;
using LevelMaker.Play;

namespace LevelMaker.Make;

/// <summary>Boards drawn by hand that gentle levels take over, first in their own colours, later in others.</summary>
internal static class Pictures
{
    /// <summary>By size, so that a level with room for more only adds to the end of the turn.</summary>
    private static readonly List<Board> All =
        [.. LevelReader.Read(Resource.Read("pictures.txt"), 0, "pictures.txt").Parts[0].OrderBy(picture => picture.AllColours().Count())];

    /// <summary>The picture whose turn it is among those of a fitting size, so that one returns only after all the others.</summary>
    public static Board Next(string seed, Goal goal, int turn, ulong chance)
    {
        var fitting = All.Where(picture => picture.AllColours().Count() <= goal.Cars + 12).ToList();
        for (int i = turn; ; i++)
        {
            var board = Copy(fitting[i % fitting.Count], seed, recolour: i >= fitting.Count, new(chance + (ulong)i));
            if (BoardMaker.Judge(board, goal with { Careless = 0.5 }, 1 + (i - turn) / fitting.Count, chance))
                return board;
        }
    }

    private static Board Copy(Board picture, string seed, bool recolour, Dice dice)
    {
        int[] colours = Enumerable.Range(0, 10).ToArray();
        if (recolour)
            dice.Shuffle(colours);
        var board = new Board(seed, picture.Width, picture.Height);
        for (int i = 0; i < board.Items.Length; i++)
            board.Items[i] = picture.Items[i] is Car car ? new Car(colours[car.Colour]) : picture.Items[i];
        return board;
    }
}
