using LevelFormat;

namespace LevelMaker.Make;

internal sealed partial class LayoutMaker
{
    /// <summary>Takes over a drawing with all its blockers; only the colours are still missing.</summary>
    private Layout Copy(Board drawn)
    {
        _mirrored = _dice.Below(4) > 0 && Places.All(place => drawn[place.X, place.Y]?.GetType() == drawn[Mirror(place).X, place.Y]?.GetType());
        foreach (var place in Places)
            _board[place.X, place.Y] = drawn[place.X, place.Y] switch
            {
                Car car => car with { Colour = place != Mirror(place) && _board[Mirror(place).X, place.Y] is Car twin && _mirrored
                    ? twin.Colour : NewSpot(_weave(place.X, place.Y), _mirrored && place != Mirror(place) ? 2 : 1) },
                Feeder feeder => feeder with { Queue = Queue(feeder.Queue.Count) },
                var other => Hide(other),
            };
        _board.Elevators.AddRange(drawn.Elevators.Select(
            elevator => elevator with { Layers = [.. elevator.Layers.Select(layer => layer.Select(Hide).ToArray())] }));
        return new(_board, _spots);
    }

    private Item? Hide(Item? item) => item switch
    {
        Car => new Car(NewSpot(-1, 1, hidden: true)),
        Box => new Box(NewSpot(-1, 1, hidden: true)),
        _ => item,
    };
}
