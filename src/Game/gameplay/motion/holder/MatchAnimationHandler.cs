using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion.Holder;

/// <summary>Three cars become one burst: the outer two swing into the middle one, which squashes away, and the others hop.</summary>
/// <param name="seated">All cars in the holder, also later.</param>
public sealed class MatchAnimationHandler(MatchAnimationConfig config, IParticleService? particles, IReadOnlyList<StackItem> seated)
{
    public void StartMatchAnimation(MatchAnimationItem match)
    {
        foreach (var item in match.StackItems)
            TakeOver(item);
        StackItem[] row = [.. match.StackItems];
        Array.Sort(row, static (a, b) => a.WorldPosition.X.CompareTo(b.WorldPosition.X));

        var color = (BasicCarType)row[0].Id;
        if (particles is not null)
            foreach (var item in row)
                Visual(item)?.GlowFade(config.GlowDuration, config.GlowEndValue, particles.GetRespectiveShineColorForType(color), config.GlowCurve);
        foreach (var item in row)
            Visual(item)?.ShadowFade(config.ShadowFadeTarget, config.ShadowFadeDuration);

        Vector3[] places = [.. row.Select(item => item.WorldPosition)];
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorHolderMatch);
        SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.OnPreMatch);
        Merge(row[0], row[1], row[2])
            .InsertCall(config.StartMoveOtherItemsCall, match.StartMoveOtherItemsActionInvoke)
            .InsertCall(config.ParticleTime, () => Burst(row[1], places, color))
            .InsertCall(config.EndCallBackTime, () => ResetShadows(row))
            .AtSpeed(config.TimeScale > 0 ? config.TimeScale : 1)
            .OnComplete(match.OnAnimationEndInvoke);
    }

    private Sequence Merge(StackItem left, StackItem middle, StackItem right)
    {
        var (leftCar, middleCar, rightCar) = (Car(left), Car(middle), Car(right));
        var meeting = middle.WorldPosition + config.CenterItemOffsetVector3;
        bool isAtEdge = left.WorldPosition.X < config.LeftEdgePositionThreshold || right.WorldPosition.X > config.RightEdgePositionThreshold;
        var leftSwing = left.WorldPosition + (isAtEdge ? config.LeftItemEdgeCenterPointOffset : config.LeftItemCenterPointOffset);
        var rightSwing = right.WorldPosition + (isAtEdge ? config.RightItemEdgeCenterPointOffset : config.RightItemCenterPointOffset);

        var sequence = Sequence.Free();
        Lean(sequence, Visual(left)?.LeftPivot, Visual(left)?.RightPivot, 1);
        Lean(sequence, Visual(right)?.RightPivot, Visual(right)?.LeftPivot, -1);
        foreach (var car in (ReadOnlySpan<GameObject>)[leftCar, rightCar, middleCar])
            sequence.Insert(0, car.TurnTo(new Vector3(0, -1, 0), 0.1f));

        return sequence
            .Insert(config.LeftItemTime, leftCar.FollowPath([leftSwing, meeting], config.LeftItemPathDuration)
                .With(config.PathCurve).OnComplete(() => leftCar.SetActive(false)))
            .Insert(config.RightItemTime, rightCar.FollowPath([rightSwing, meeting], config.RightItemPathDuration)
                .With(config.PathCurve).OnComplete(() => rightCar.SetActive(false)))
            .Insert(0, Scale(leftCar, config.UniformScaleDuration, v => new Vector3(config.UniformScaleCurve.At(v))))
            .Insert(0, Scale(rightCar, config.UniformScaleDuration, v => new Vector3(config.UniformScaleCurve.At(v))))
            .Insert(config.CenterItemTime, middleCar.MoveTo(meeting, config.MoveDuration).With(config.CenterItemMoveCurve))
            .Insert(config.CenterItemScaleTime, Scale(middleCar, config.ScaleDuration, Squash).OnComplete(() => middleCar.SetActive(false)));
    }

    private Vector3 Squash(float v) => new(config.XScaleCurve.At(v), config.YScaleCurve.At(v), config.ZScaleCurve.At(v));

    /// <summary>The outer side is pressed in first, then the inner one swells, while the car tips towards the middle.</summary>
    private void Lean(Sequence sequence, Transform? outer, Transform? inner, int side)
    {
        if (outer is null || inner is null)
            return;
        sequence
            .Insert(0, outer.Object.ScaleTo(config.SidewaysScaleTarget, config.SidewaysScaleDuration)
                .With(config.SidewaysScaleCurve).OnComplete(() => outer.LocalScale = Vector3.One))
            .Insert(config.SidewaysCounterScaleTime, inner.Object.ScaleTo(config.SidewaysCounterScaleTarget, config.SidewaysCounterScaleDuration)
                .With(config.SidewaysCounterScaleCurve).OnComplete(() => inner.LocalScale = Vector3.One))
            .Insert(config.SideRotationTime, Tween.Number(0, 1, config.SideRotationDuration, Tip, outer.Object)
                .OnComplete(() => outer.LocalRotation = Quaternion.Identity));

        void Tip(float v) => outer.LocalEulerAngles = new Vector3(0, config.SideRotationCurve.At(v) * side, 0);
    }

    private void Burst(StackItem middle, Vector3[] places, BasicCarType color)
    {
        particles?.PlayMergeAt(config.ParticleOffset with { X = middle.WorldPosition.X }, color);
        foreach (var place in places)
            particles?.PlayAvailableParticleTypeAt(ParticleType.CarTakeOffInPlace, place, particles.GetRespectiveShineColorForType(color));
        foreach (var item in seated)
            if (!item.IsSelectedForMatch)
            {
                float beyond = Math.Max(0, MathF.Abs(item.WorldPosition.X - places[1].X) / HolderGround.Pitch - 2);
                Visual(item)?.Hop(config.NeighbourHop * MathF.Pow(config.NeighbourHopLoss, beyond), config.NeighbourHopDelay * beyond);
            }

        SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.OnMatch);
    }

    private static void TakeOver(StackItem item)
    {
        var motion = item.BoardItem.GetComponent<ICarMotion>()!;
        motion.OnMatchAnimationCall();
        motion.OnStackLastItemForMatchAnimation();
        Visual(item)?.DeactivateSmoke();
        if (motion.IsArrivedAtFinalStop())
            motion.SetSubMotionStateIdleEnd();
    }

    private static void ResetShadows(StackItem[] row)
    {
        foreach (var item in row)
            Visual(item)?.ShadowFade(1, 0);
    }

    private static ValueTween Scale(GameObject car, float seconds, Func<float, Vector3> curve) =>
        Tween.Number(0, 1, seconds, v => car.Transform.LocalScale = curve(v), car);

    private static GameObject Car(StackItem item) => item.BoardItem.BoardItemView!.Object;

    private static IBoardItemVisual? Visual(StackItem item) => item.BoardItem.GetComponent<IBoardItemVisual>();
}
