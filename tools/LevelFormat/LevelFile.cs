using System.Globalization;
using System.Text;
using System.Text.Json;

namespace LevelFormat;

/// <summary>Writes the level file that the game reads, to the byte as the game itself would write it.</summary>
public static class LevelFile
{
    public static string Write(Board board)
    {
        var cells = new List<string>();
        for (int y = 0; y < board.Height; y++)
            for (int x = 0; x < board.Width; x++)
            {
                var place = new Place(x, y);
                var elevator = board.Elevators.Find(elevator => elevator.Corner == place);
                if (board[x, y] is null && elevator is null)
                    continue;
                cells.Add(Tag("CM", "\"BP\":" + Position(place)
                    + (board[x, y] is { } item ? ",\"BIM\":" + Write(item, place) : "")
                    + (elevator is null ? "" : ",\"OBIM\":" + Write(elevator))));
            }

        var size = (board.Width, board.Height);
        return Tag("LM", Text($"\"LID\":\"{board.Seed}\",\"GW\":{size.Width},\"GH\":{size.Height},\"CGM\":")
            + Tag("CGM", Text($"\"H\":{size.Height},\"W\":{size.Width},\"CMS\":") + List(cells)));
    }

    internal static string Write(Item item, Place place) => item switch
    {
        Car car => Tag("BCBIM", Text($"\"CRT\":{car.Colour},\"BIT\":0") + (car.Key > 0 ? ",\"KM\":" + Tag("KM", Text($"\"KI\":{car.Key}")) : "")),
        Wall => Tag("WBIM", "\"BIT\":1"),
        Box box => Tag("QMBIM", "\"BIM\":" + Write(new Car(box.Colour), place) + ",\"BIT\":2"),
        Blocker blocker => blocker.Json(place),
        _ => throw new ArgumentException($"{item} is unknown"),
    };

    private static string Write(Elevator elevator)
    {
        var places = Enumerable.Range(0, elevator.Width * elevator.Height).Select(elevator.PlaceOf).ToArray();
        var layers = elevator.Layers.Select(layer => Tag("ELM", "\"ECMS\":" + List(places.Zip(layer).Where(pair => pair.Second is not null)
            .Select(pair => Tag("ECM", "\"BPM\":" + Position(pair.First) + ",\"BIM\":" + Write(pair.Second!, pair.First))))));
        return Tag("EBIM", "\"EPS\":" + List(places.Select(Position)) + ",\"ELMS\":" + List(layers) + ",\"BIT\":4");
    }

    internal static string Position(Place place) => Tag("BPM", Text($"\"x\":{place.X},\"y\":{place.Y}"));

    internal static Place PlaceOf(JsonElement position) => new(position.GetProperty("x").GetInt32(), position.GetProperty("y").GetInt32());

    internal static string Tag(string tag, string members) => "{\"$type\":\"" + tag + "\"," + members + "}";

    internal static string List(IEnumerable<string> entries) => new StringBuilder("[").AppendJoin(',', entries).Append(']').ToString();

    internal static string Text(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
