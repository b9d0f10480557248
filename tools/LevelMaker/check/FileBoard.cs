using System.Text.Json;
using LevelFormat;
using Modules.Contexts.GamePlay.Serialization;
using Newtonsoft.Json;

namespace LevelMaker.Check;

/// <summary>Turns a level file as the game reads it into a board that can be played and drawn here.</summary>
public static class FileBoard
{
    /// <exception cref="LevelTextException">The board has a blocker that texts have no word for.</exception>
    public static Board From(LevelModel level, string seed)
    {
        var board = new Board(seed, level.GridWidth, level.GridHeight);
        foreach (var cell in level.CellGridModel.CellModels)
        {
            var place = PlaceOf(cell.BoardPositionModel);
            board[place.X, place.Y] ??= cell.BoardItemModel is { } item ? ItemOf(item) : null;
            if (cell.OverBoardItemModel is ElevatorBoardItemModel elevator)
                board.Elevators.Add(ElevatorOf(elevator, place));
        }

        return board;
    }

    private static Item ItemOf(BoardItemModel item) => item switch
    {
        BasicCarBoardItemModel car => new Car((int)car.BasicCarType, car.KeyModel?.KeyId ?? 0),
        QuestionMarkBoardItemModel box => new Box((int)((BasicCarBoardItemModel)box.BoardItemModel).BasicCarType),
        { Type: BoardItemType.Wall } => new Wall(),
        _ => BlockerOf(item),
    };

    private static Blocker BlockerOf(BoardItemModel item)
    {
        var text = BlockerText.All.FirstOrDefault(text => text.Number == (int)item.Type)
            ?? throw new LevelTextException($"The level maker doesn't know the kind {item.Type}.");
        using var file = JsonDocument.Parse(JsonConvert.SerializeObject(item, LevelModelUtils.GetSerializerSettings));
        return text.FromFile(file.RootElement);
    }

    private static Elevator ElevatorOf(ElevatorBoardItemModel elevator, Place node)
    {
        var places = elevator.ElevatorPositions.Select(PlaceOf).DefaultIfEmpty(node).ToList();
        var corner = new Place(places.Min(place => place.X), places.Min(place => place.Y));
        var (width, height) = (places.Max(place => place.X) - corner.X + 1, places.Max(place => place.Y) - corner.Y + 1);
        return new(corner, width, height, [.. elevator.ElevatorLayerModels.Select(layer =>
        {
            var items = new Item?[width * height];
            foreach (var content in layer.ElevatorContentModels)
            {
                var place = PlaceOf(content.BoardPositionModel);
                if (content.BoardItemModel is { } item && places.Contains(place)) items[(place.Y - corner.Y) * width + place.X - corner.X] = ItemOf(item);
            }

            return items;
        })]);
    }

    private static Place PlaceOf(BoardPositionModel position) => new(position.X, position.Y);
}
