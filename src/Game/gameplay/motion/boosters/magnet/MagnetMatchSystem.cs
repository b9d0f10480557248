using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Flies two cars to the one that waits in the holder; over it the three burst.</summary>
public sealed class MagnetMatchSystem(
    MagnetMoveAnimationConfig config, LevelEndAnimationConfig levelEnd, IParticleService particles, BoosterSigns signs, ILevelManager levels)
{
    /// <summary>Two cars out of the same tunnel's mouth would fly inside of each other.</summary>
    private const float SamePlace = 0.15f;

    private static readonly ParticleEffect Tail = new()
    {
        Sprites = [Art.Get("car/glow")],
        Rate = 60,
        Life = (0.35f, 0.5f),
        Size = (0.7f, 1f),
        Growth = static t => 1 - 0.7f * t,
        Colors = new Gradient((0, Color.Hex(0xFFF0DC).WithAlpha(0.6f)), (1, Color.Hex(0xFFE0D0).WithAlpha(0))),
    };

    private static readonly ParticleEffect Sparks = new()
    {
        Sprites = [Art.Get("scene/petals/8")],
        Rate = 14,
        Life = (0.3f, 0.5f),
        Size = (0.2f, 0.34f),
        Speed = (0.2f, 0.6f),
        Direction = (0, 360),
        Colors = new Gradient((0, Color.White), (1, Color.White.WithAlpha(0))),
    };

    /// <param name="onMatch">Told when the three have met, before anybody asks whether the board is won.</param>
    public void MagnetMatchAnimationCall(MagnetMatchGroup group, Action onMatch)
    {
        IBoardItem[] cars = [group.MergeItem, .. group.OtherItems.Select(static item => item.BoardItem)];
        foreach (var car in cars)
            Prepare(car);
        var start = group.MergeItem.BoardItemView!.Transform.Position;
        var merge = start + new Vector3(0, config.YOffsetForMergePoint, config.HeightOffset);
        foreach (var item in group.OtherItems)
            if (item.MagnetItemPlace == MagnetItemPlace.Tunnel)
                item.BoardItem.BoardItemView!.Transform.LocalScale = new Vector3(config.TunnelSpawnScale);
            else if (item.MagnetItemPlace == MagnetItemPlace.Elevator)
                item.BoardItem.BoardItemView!.Transform.Position = item.CenterPosition;

        float farthest = group.OtherItems.Max(item => Vector3.Distance(PlaceOf(item), merge));
        float seconds = config.PathDuration + Math.Clamp(farthest / config.Speed - config.PathDuration, 0, config.MaxAdditionalDurationTotal);
        var flight = Sequence.Free()
            .Insert(0, group.MergeItem.BoardItemView.Object
                .FollowPath([merge, start + new Vector3(0, 0, 0.1f), merge - new Vector3(0, 0, 0.1f)], seconds, PathKind.CubicBezier).With(config.PathCurve))
            .Insert(0, Shrink(group.MergeItem, seconds));
        AddFlights(flight, group.OtherItems, merge, seconds);
        GameObject[] tails = [.. group.OtherItems.Select(static item => AddTail(item.BoardItem.BoardItemView!.Object))];
        Glow(cars, seconds);
        var sign = signs.ShowMagnet(start + new Vector3(0, 1.35f, 0));
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorMagnet);
        flight.OnKill(CutTails).OnComplete(() =>
        {
            CutTails();
            BoosterSigns.End(sign);
            OnAnimationComplete(group, cars, merge, onMatch);
        });

        void CutTails() => Array.ForEach(tails, static tail => tail.Destroy());
    }

    private void AddFlights(Sequence flight, List<MagnetItem> items, Vector3 merge, float seconds)
    {
        bool isFromElevator = items.Exists(static item => item.MagnetItemPlace == MagnetItemPlace.Elevator);
        bool areFromElevators = items.TrueForAll(static item => item.MagnetItemPlace == MagnetItemPlace.Elevator);
        bool areFromOneTunnel = items.TrueForAll(static item => item.MagnetItemPlace == MagnetItemPlace.Tunnel)
            && Vector3.Distance(PlaceOf(items[0]), PlaceOf(items[1])) < SamePlace;
        for (int i = 0; i < items.Count; i++)
        {
            var car = items[i].BoardItem.BoardItemView!.Object;
            var tunnel = areFromElevators ? Direction.Down
                : items[i].MagnetItemPlace == MagnetItemPlace.Tunnel ? items[i].TunnelDirection : Direction.None;
            var side = areFromElevators || areFromOneTunnel ? i == 0 ? config.LeftOffset : config.RightOffset : Vector3.Zero;
            if (areFromOneTunnel && tunnel is Direction.Left or Direction.Right)
                side = new Vector3(0, side.X + side.Y, side.Z);
            if (items[i].MagnetItemPlace == MagnetItemPlace.Elevator)
                car.Transform.LocalScale = Vector3.Zero;
            flight
                .Insert(0, isFromElevator
                    ? car.ScaleTo(config.EndScale, config.ElevatorScaleDuration).With(config.ElevatorScaleCurve)
                    : items[i].MagnetItemPlace == MagnetItemPlace.Tunnel ? GrowAndShrink(items[i].BoardItem, seconds)
                    : Shrink(items[i].BoardItem, seconds))
                .Insert(0, car.FollowPath(GetBezierControlPoints(PlaceOf(items[i]), merge, config.GetConfigOffsets(tunnel), side), seconds,
                    PathKind.CubicBezier)
                    .With(config.PathCurve))
                .Insert(0, car.TurnTo(new Vector3(0, -1, 0), 0.1f).With(Ease.InSine));
        }
    }

    private static Vector3[] GetBezierControlPoints(Vector3 start, Vector3 merge, MagnetConfigOffsets offsets, Vector3 side)
    {
        var first = start + offsets.PathFirstNodeOffset + side;
        return
        [
            first, start + offsets.BezierAPointOffset, first + offsets.BezierBPointOffset,
            merge, first + offsets.BezierCPointOffset, merge + offsets.BezierDPointOffset,
        ];
    }

    private static GameObject AddTail(GameObject car)
    {
        var (pale, sparks) =
            (new ParticleEmitter { Effect = Tail, Layer = Layers.Air, Order = -2 }, new ParticleEmitter { Effect = Sparks, Layer = Layers.Air, Order = -1 });
        var tail = new GameObject("Tail").With(pale).With(sparks);
        car.Add(tail);
        pale.Play();
        sparks.Play();
        return tail;
    }

    private void OnAnimationComplete(MagnetMatchGroup group, IBoardItem[] cars, Vector3 merge, Action onMatch)
    {
        var color = group.MergeItem.GetComponent<BasicCarColorComponent>()!.GetCarType();
        foreach (var car in cars)
        {
            car.BoardItemView!.Transform.LocalScale = Vector3.One;
            car.GetComponent<BoardItemMoveComponent>()?.OnMagnetComplete();
        }

        group.DisposeItem();
        onMatch();
        levels.CurrentLevel.LevelWinLoseHandler.CheckLevelWin(levelEnd.MagnetLevelEndDelay);
        particles.PlayMergeAt(merge, color);
        SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.MagnetMatch);
    }

    private void Prepare(IBoardItem car)
    {
        // On a side street or on its way to a cell it would refuse to wake.
        var interaction = car.GetComponent<BoardItemInteractionComponent>()!;
        interaction.EnableStrategy = levels.CurrentLevel.Board.Services.Strategies.BasicCarEnableStrategy;
        interaction.EnableItem();
        if (car.GetComponent<IBoardItemVisual>() is not { } visual)
            return;
        visual.StopSmoke();
        visual.ResetBodyRotation();
    }

    private void Glow(IBoardItem[] cars, float seconds)
    {
        var color = particles.GetRespectiveShineColorForType(cars[0].GetComponent<BasicCarColorComponent>()!.GetCarType());
        foreach (var car in cars)
            car.GetComponent<IBoardItemVisual>()?.GlowFade(seconds, 1, color, config.GlowCurve);
    }

    private Tween Shrink(IBoardItem car, float seconds) =>
        car.BoardItemView!.Object.ScaleTo(config.EndScale, seconds).With(config.LifeTimeScaleCurve);

    private Sequence GrowAndShrink(IBoardItem car, float seconds) => Sequence.On(car.BoardItemView!.Object)
        .Append(car.BoardItemView.Object.ScaleTo(1, config.TunnelGrowDuration))
        .Append(Shrink(car, seconds - config.TunnelGrowDuration));

    private static Vector3 PlaceOf(MagnetItem item) => item.BoardItem.BoardItemView!.Transform.Position;
}
