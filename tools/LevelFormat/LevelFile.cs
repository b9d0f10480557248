using System.Globalization;
using System.Text;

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

    private static string Write(Item item, Place place) => item switch
    {
        Car car => Tag("BCBIM", Text($"\"CRT\":{car.Colour},\"BIT\":0") + (car.Key > 0 ? ",\"KM\":" + Tag("KM", Text($"\"KI\":{car.Key}")) : "")),
        Wall => Tag("WBIM", "\"BIT\":1"),
        Box box => Tag("QMBIM", "\"BIM\":" + Write(new Car(box.Colour), place) + ",\"BIT\":2"),
        Tunnel tunnel => Tag("TBIM", Queue(tunnel) + Curtain(tunnel, place) + ",\"BIT\":3"),
        Crossroad crossroad => Tag("CBIM", Queue(crossroad) + ",\"BIT\":6"),
        _ => throw new ArgumentException($"{item} is unknown"),
    };

    private static string Queue(Feeder feeder) =>
        "\"BIMS\":" + List(feeder.Queue.Select(colour => Write(new Car(colour), default))) + ",\"TBP\":" + Position(feeder.Exit);

    private static string Curtain(Tunnel tunnel, Place place) => tunnel.Curtain is not { } curtain ? "" : ",\"TCM\":"
        + Tag("TCM", Text($"\"CL\":{curtain.Length},\"CBP\":") + List(Board.Covered(place, tunnel).Select(Position)) + Text($",\"KI\":{curtain.Key}"));

    private static string Write(Elevator elevator)
    {
        var places = Enumerable.Range(0, elevator.Width * elevator.Height).Select(elevator.PlaceOf).ToArray();
        var layers = elevator.Layers.Select(layer => Tag("ELM", "\"ECMS\":" + List(places.Zip(layer).Where(pair => pair.Second is not null)
            .Select(pair => Tag("ECM", "\"BPM\":" + Position(pair.First) + ",\"BIM\":" + Write(pair.Second!, pair.First))))));
        return Tag("EBIM", "\"EPS\":" + List(places.Select(Position)) + ",\"ELMS\":" + List(layers) + ",\"BIT\":4");
    }

    private static string Position(Place place) => Tag("BPM", Text($"\"x\":{place.X},\"y\":{place.Y}"));

    private static string Tag(string tag, string members) => "{\"$type\":\"" + tag + "\"," + members + "}";

    private static string List(IEnumerable<string> entries) => new StringBuilder("[").AppendJoin(',', entries).Append(']').ToString();

    private static string Text(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
