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

    /// <param name="onLanded">Called with each item as it stands.</param>
    public Tween PlaySpawnAnimation(IReadOnlyList<IBoardItem> risen, Action<IBoardItem> onLanded, bool isLastLayer)
    {
        var config = _config;
        float arrival = config.ElevatorDelay + config.ElevatorDuration;
        _platform.Object.SetActive(true);
        _platform.Transform.LocalScale = new Vector3(config.ElevatorBelowScale);
        _platform.Color = InTheDark;
        _rise = Sequence.On(_lift)
            .Insert(0, Tween.Number(1, 0, config.DoorOpenDuration, SetDoors, _lift).With(config.DoorMoveCurve))
            .Insert(config.ElevatorDelay, _platform.Object.ScaleTo(1, config.ElevatorDuration).With(config.ElevatorMoveCurve))
            .Insert(config.ElevatorDelay, _platform.ColorTo(Color.White, config.ElevatorDuration))
            .InsertCall(arrival, CloseDoors);
        foreach (var boardItem in risen)
            _rise.Insert(config.ElevatorDelay, Rise(boardItem, onLanded));
        if (isLastLayer)
            Fade(arrival);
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
        _border.Alpha = _leftDoor.Alpha = _rightDoor.Alpha = 1;
        _shaft.Object.SetActive(true);
        SetDoors(1);
    }

    private void SetDoors(float width)
    {
        _leftDoor.Size = _rightDoor.Size = new Vector2(width * _size.X / 2, _size.Y);
        _leftDoor.IsVisible = _rightDoor.IsVisible = width > 0;
    }

    /// <summary>Below the last layer there is nothing: the board's own ground shows through.</summary>
    private void Fade(float arrival)
    {
        float start = arrival + _config.LastLayerGroundFadeDelay;
        _rise!.InsertCall(start, () => _shaft.Object.SetActive(false));
        foreach (var part in (ReadOnlySpan<SpriteRenderer>)[_border, _leftDoor, _rightDoor])
            _rise.Insert(start, part.FadeTo(0, _config.LastLayerFadeDuration));
        _rise.InsertCall(start + _config.LastLayerFadeDuration, () => _lift.SetActive(false));
    }

    /// <summary>Out of the dark, a little too far, and down onto the board.</summary>
    private Sequence Rise(IBoardItem boardItem, Action<IBoardItem> onLanded)
    {
        var config = _config;
        var visual = boardItem.GetComponent<IBoardItemVisual>();
        var root = visual?.VisualRootTransform?.Object ?? ((WallBoardItemView)boardItem.BoardItemView!).ShowByItself();
        var meshes = root.GetAllBelow<MeshRenderer>();
        boardItem.BoardItemView!.Object.SetActive(false);
        SetShadow(0);
        return Sequence.On(root)
            .AppendCall(Appear)
            .Append(root.MoveLocalTo(Vector3.Zero, config.ElevatorDuration).With(config.ElevatorMoveCurve))
            .Join(root.ScaleTo(1, config.ElevatorDuration).With(config.ElevatorMoveCurve))
            .Join(Tween.Number(0, 1, config.ElevatorDuration, SetShadow, root))
            .AppendCall(() => onLanded(boardItem))
            .Append(root.MoveLocalZTo(-config.JumpOffset, config.JumpDuration / 2).With(Ease.OutSine))
            .Append(root.MoveLocalZTo(0, config.JumpDuration / 2).With(Ease.InSine))
            .OnComplete(Shake)
            .OnKill(Stand);

        void Appear()
        {
            boardItem.BoardItemView.Object.SetActive(true);
            root.Transform.LocalScale = new Vector3(config.ElevatorBelowScale);
            root.Transform.LocalPosition = (GetCenterPosition() - boardItem.BoardItemView.Transform.Position) * (1 - config.ElevatorBelowScale);
        }

        void Shake()
        {
            if (boardItem is QuestionMarkBoardItem)
                root.ShakeRotation(config.ShakeStrengthBox, config.ShakeDurationBox, config.ShakeVibratoBox, randomness: 0);
            else
                visual?.PlayBodyXRotationShake(isIntroAnimation: false);
        }

        void Stand()
        {
            root.Transform.LocalPosition = Vector3.Zero;
            root.Transform.LocalScale = Vector3.One;
            SetShadow(1);
        }

        void SetShadow(float alpha)
        {
            foreach (var mesh in meshes)
                mesh.ShadowAlpha = alpha;
        }
    }
}
