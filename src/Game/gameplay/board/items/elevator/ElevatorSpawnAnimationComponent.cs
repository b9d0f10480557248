using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>
/// A platform in a brass frame. Its two halves slide apart over a dark shaft, and the next platform comes up with whoever stands on it.
/// </summary>
/// <remarks>
/// The board's ground is a painting without depth: the shaft is drawn over it, belongs to its lift, and goes with it.
/// </remarks>
public sealed class ElevatorSpawnAnimationComponent : IComponent
{
    private static readonly Color InTheDark = Color.Hex(0x5A4C86);

    private readonly ElevatorAnimationConfig _config;
    private readonly GameObject _lift = new("Lift");
    private readonly SpriteRenderer _shaft = Part("board/lift-shaft", SpriteMode.Sliced, 1);
    private readonly SpriteRenderer _platform = Part("board/lift-door", SpriteMode.Tiled, 2);
    private readonly SpriteRenderer _leftDoor = Part("board/lift-door", SpriteMode.Tiled, 3, pivot: 0);
    private readonly SpriteRenderer _rightDoor = Part("board/lift-door", SpriteMode.Tiled, 3, pivot: 0, isMirrored: true);
    private readonly SpriteRenderer _border = Part("board/lift-frame", SpriteMode.Sliced, 4);
    private Vector2 _size;
    private Sequence? _rise;

    public ElevatorSpawnAnimationComponent(GameObject view, ElevatorAnimationConfig config)
    {
        _config = config;
        foreach (var part in (ReadOnlySpan<SpriteRenderer>)[_shaft, _platform, _leftDoor, _rightDoor, _border])
            _lift.Add(new GameObject("Part").With(part));
        view.Add(_lift);
    }

    public bool IsPlaying => _rise is { IsAlive: true };

    public Vector3 GetCenterPosition() => _lift.Transform.Position;

    /// <summary>Measures the lift by its block.</summary>
    /// <param name="isOpen">It has layers: without any, there is only ground.</param>
    public void Place(IReadOnlyList<Cell> cells, bool isOpen)
    {
        _lift.SetActive(isOpen && cells.Count > 0);
        (_border.Alpha, _platform.Sprite, _platform.Material) = (1, _leftDoor.Sprite, _leftDoor.Material);
        if (cells.Count == 0)
            return;
        var (min, max) = (cells[0].WorldPosition, cells[0].WorldPosition);
        foreach (var cell in cells)
            (min, max) = (Vector3.Min(min, cell.WorldPosition), Vector3.Max(max, cell.WorldPosition));
        _lift.Transform.Position = (min + max) / 2;
        _size = new Vector2(max.X - min.X + 1, max.Y - min.Y + 1);
        _shaft.Size = _platform.Size = _size;
        _border.Size = _size + new Vector2(2 * _config.BorderWidth);
        _leftDoor.Transform.LocalPosition = new Vector3(-_size.X / 2, 0, 0);
        _rightDoor.Transform.LocalPosition = new Vector3(_size.X / 2, 0, 0);
        CloseDoors();
    }

    /// <param name="isOnBlock">Cars may be tapped, or taken by the magnet, while they rise.</param>
    public Tween PlaySpawnAnimation(IReadOnlyList<IBoardItem> risen, Func<IBoardItem, bool> isOnBlock, bool isLastLayer)
    {
        var config = _config;
        float arrival = config.ElevatorDelay + config.ElevatorDuration;
        _platform.Object.SetActive(true);
        _platform.Transform.LocalScale = new Vector3(config.ElevatorBelowScale);
        _platform.Color = InTheDark;
        _rise = Sequence.On(_lift)
            .Insert(0, Tween.Number(1, 0, config.DoorOpenDuration, SetDoors, _lift).With(config.DoorMoveCurve))
            .Insert(config.ElevatorDelay, _platform.Object.ScaleTo(1, config.ElevatorDuration).With(config.ElevatorMoveCurve))
            .Insert(config.ElevatorDelay, _platform.ColorTo(Color.White, config.ElevatorDuration));
        foreach (var boardItem in risen)
            _rise.Insert(0, new ElevatorRider(boardItem, GetCenterPosition(), config, isOnBlock).Rise());
        if (isLastLayer)
            BringGround(arrival);
        else
            _rise.InsertCall(arrival, CloseDoors);
        return _rise;
    }

    public void Dispose()
    {
        _rise?.Kill();
        _rise = null;
    }

    private static SpriteRenderer Part(string sprite, SpriteMode mode, int order, float pivot = 0.5f, bool isMirrored = false) => new()
    {
        Sprite = Art.Get(sprite),
        Mode = mode,
        Pivot = new Vector2(pivot, 0.5f),
        FlipX = isMirrored,
        Layer = Layers.Marks - 1,
        Order = order, // over the haze, which lies there too
    };

    private void CloseDoors()
    {
        _platform.Object.SetActive(false);
        _shaft.Object.SetActive(true);
        SetDoors(1);
    }

    private void SetDoors(float width)
    {
        _leftDoor.Size = _rightDoor.Size = new Vector2(width * _size.X / 2, _size.Y);
        _leftDoor.IsVisible = _rightDoor.IsVisible = width > 0;
    }

    /// <summary>Below the last layer there is nothing more: a piece of ground comes up, and gives way to the board's own.</summary>
    private void BringGround(float arrival)
    {
        float start = arrival + _config.LastLayerGroundFadeDelay;
        _platform.Sprite = Art.Get("board/ground-tile");
        _platform.Material = _lift.GetAbove<Evening>()?.Light.Paint ?? Material.Plain;
        _rise!.Insert(0, _border.FadeTo(0, _config.LastLayerFadeDuration))
            .InsertCall(arrival, () => _shaft.Object.SetActive(false))
            .Insert(start, _platform.FadeTo(0, _config.LastLayerFadeDuration))
            .InsertCall(start + _config.LastLayerFadeDuration, () => _lift.SetActive(false));
    }
}
