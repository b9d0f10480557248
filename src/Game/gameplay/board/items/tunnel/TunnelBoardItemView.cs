using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>How a tunnel moves. Times are seconds; the closing sound shuts at 0.19 s.</summary>
public sealed class TunnelAnimationsConfig
{
    public InLevelDigitRendererConfig Count { get; init; } = InLevelDigitRendererConfig.Default;

    public float DoorDuration { get; init; } = 0.22f;

    /// <summary>By then the last car is out from under the awning.</summary>
    public float CloseDelay { get; init; } = 0.36f;

    public Curve OpenCurve { get; init; } = Curve.Smooth((0, 0), (0.7f, 1.06f), (1, 1));

    public Curve CloseCurve { get; init; } = Curve.Smooth((0, 0), (0.8f, 1), (0.9f, 0.93f), (1, 1));
}

/// <summary>A tiled roof with a mouth on one side. An awning hangs over the mouth while nobody can come out.</summary>
public sealed class TunnelBoardItemView(TunnelAnimationsConfig config) : PlainBoardItemView(BoardItemType.Tunnel)
{
    private const float StillInside = 0.5f;

    private readonly GameObject _house = new GameObject("House").With(new MeshRenderer { Mesh = TunnelMesh.House });
    private readonly GameObject _door = new GameObject("Door").At(0, TunnelMesh.Eave.Y, TunnelMesh.Eave.Z).With(new MeshRenderer { Mesh = TunnelMesh.Door });
    private readonly GameObject _sign = new("Sign");
    private readonly InLevelDigitRenderer _count = InLevelDigitRenderer.New(config.Count);

    public Transform DownCenterPivot { get; private init; } = null!;

    public CurtainView CurtainView { get; private init; } = null!;

    public Direction Facing { get; private set; }

    /// <summary>Where cars come out and go in: below the roof.</summary>
    public Vector3 CarSpawnPoint => _house.Transform.Position;

    /// <summary>Cars come out nose first; upwards they back out, as they do from a cell.</summary>
    public Quaternion CarRotation => Facing == Direction.Up ? Quaternion.Identity : _house.Transform.LocalRotation;

    public static TunnelBoardItemView Create(TunnelAnimationsConfig config, CurtainView curtain)
    {
        var pivot = new GameObject("DownCenterPivot");
        var view = new TunnelBoardItemView(config) { DownCenterPivot = pivot.Transform, CurtainView = curtain };
        pivot.Add(view._house.Add(view._door), view._sign.Add(view._count.Object));
        new GameObject("Tunnel").With(view).Add(pivot, curtain.Object.At(0, -0.5f));
        return view;
    }

    public override void Initialize(IBoardItem boardItem)
    {
        base.Initialize(boardItem);
        Tweens.KillAll(_door);
        _door.Transform.LocalScale = Vector3.One;
    }

    public void SetDirection(BoardPosition direction)
    {
        (Facing, float degrees) = (direction.x, direction.y) switch
        {
            ( > 0, _) => (Direction.Right, 90f),
            ( < 0, _) => (Direction.Left, -90f),
            (_, > 0) => (Direction.Up, 180f),
            _ => (Direction.Down, 0f),
        };
        var rotation = _house.Transform.LocalRotation = Rotations.AroundZ(degrees);
        _sign.Transform.LocalPosition = Vector3.Transform(TunnelMesh.Sign, rotation);
    }

    public void SetCount(int count) => _count.SetCount(count);

    /// <summary>The awning rolls up to the eave.</summary>
    public void OpenTunnel() => MoveDoor(TunnelMesh.RolledUp, config.OpenCurve);

    /// <summary>Behind the last car, however long it has to wait for its road.</summary>
    public void CloseTunnel(Transform last)
    {
        Tweens.KillAll(_door);
        Tween.Delay(config.CloseDelay, Close, _door);

        void Close()
        {
            if (Vector3.Distance(last.Position, CarSpawnPoint) < StillInside)
            {
                CloseTunnel(last);
                return;
            }

            MoveDoor(1, config.CloseCurve);
            SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorTunnelDoorClose);
        }
    }

    private void MoveDoor(float scale, Curve curve)
    {
        Tweens.KillAll(_door);
        _door.ScaleTo(new Vector3(1, scale, scale), config.DoorDuration).With(curve);
    }
}
