using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.LevelEditor;

/// <summary>Makes a queue longer or shorter, and mixes it. What stays keeps its colours and keys.</summary>
public static class QueueChange
{
    /// <summary>Newcomers have no colour yet.</summary>
    public static List<BoardItemModel> To(IReadOnlyList<BoardItemModel> queue, int cars, int boxes, Random random)
    {
        (cars, boxes) = Limit(cars, boxes);
        var changed = queue.ToList();
        int newCars = Keep<BasicCarBoardItemModel>(changed, cars), newBoxes = Keep<QuestionMarkBoardItemModel>(changed, boxes);
        BoardItemModel[] mixed = [.. changed, .. Some(newCars, NewCar), .. Some(newBoxes, NewBox)];
        random.Shuffle(mixed);
        return [.. mixed];
    }

    /// <summary>As many as a level file may hold; the cars come first.</summary>
    public static (int Cars, int Boxes) Limit(int cars, int boxes)
    {
        cars = Math.Clamp(cars, 0, LevelModelCheck.LongestQueue);
        return (cars, Math.Clamp(boxes, 0, LevelModelCheck.LongestQueue - cars));
    }

    /// <summary>Takes out what is too much, from the end and open colours first. Answers how many are missing.</summary>
    private static int Keep<T>(List<BoardItemModel> queue, int count)
        where T : BoardItemModel
    {
        var present = queue.OfType<T>().ToList();
        var leaving = present.AsEnumerable().Reverse().OrderBy(item => IsOpen(item) ? 0 : 1).Take(present.Count - count);
        foreach (var item in leaving.ToList())
            queue.Remove(item);
        return Math.Max(0, count - present.Count);
    }

    private static bool IsOpen(BoardItemModel item) =>
        QueuedCars.Find(item) is { BasicCarType: BasicCarType.Black, KeyModel: null };

    private static IEnumerable<BoardItemModel> Some(int count, Func<BoardItemModel> create) => Enumerable.Range(0, count).Select(_ => create());

    private static BasicCarBoardItemModel NewCar() => new() { BasicCarType = BasicCarType.Black };

    private static QuestionMarkBoardItemModel NewBox() => new() { BoardItemModel = NewCar() };
}
