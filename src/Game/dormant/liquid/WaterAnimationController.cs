/*
 * Runs the two shapes of one layer, front and back, as a pair, so that heights, tilt and drop
 * ratio stay equal in both. PlayRise tweens the height while clips move the surface; SetSelfHeight
 * and PlaySelfHeight bring the layer to rest through Rest. RotateWaters only stores the bottle's
 * state, which the shapes use when they are next rendered. While the component is enabled, marks
 * in the clips are passed on to waterShapeAnimationRenderer.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;

namespace BakedFluid;

/// <summary>One layer of liquid in a bottle: it rises, rests, tilts with the bottle and is poured out.</summary>
/// <param name="animator">Moves the points of the surface.</param>
public sealed class WaterAnimationController(
    WaterShapeAnimationRenderer waterShapeAnimationRenderer,
    LiquidShapeCustomController front,
    LiquidShapeCustomController back,
    ClipPlayer animator,
    WaterAnimationConfigs configs) : Component
{
    private readonly LiquidShapeCustomController _front = front;
    private readonly LiquidShapeCustomController _back = back;
    private int _currentFillAmount;
    private Sequence? _riseAnimationTween;

    /// <summary>In whole units.</summary>
    public int CurrentFillAmount
    {
        get => _currentFillAmount;
        // The shapes need the whole units too: the lowest layer looks up its fall by them. Writing
        // the field alone would leave them behind.
        set => _currentFillAmount = _front.SelfHeightAsInt = _back.SelfHeightAsInt = value;
    }

    /// <summary>Null if there is nothing to rise.</summary>
    public Sequence? PlayRise(int nextFillAmount, bool isItTopColor)
    {
        if (nextFillAmount == CurrentFillAmount)
            return null;
        if (nextFillAmount <= 0)
        {
            NLogger.LogError("amount should be greater than 1");
            return null;
        }

        // From 0 to 3 this takes FromEmpty[3], from 2 to 3 FromFilled[1].
        var config = configs.For(CurrentFillAmount, nextFillAmount - CurrentFillAmount);
        // A surface that already starts or loops this config's motion is left to go on, so a
        // second rise does not set the clip back to its beginning.
        bool isMoving = animator.IsPlaying && (animator.Current == config.LoopingAnimationKey || animator.Current == config.LoopingStartAnimationKey);
        _riseAnimationTween?.Kill();
        if (!isMoving)
        {
            animator.Play(config.LoopingStartAnimationKey);
            animator.Enqueue(config.LoopingAnimationKey);
        }

        float end = AnimatorUtils.GetAnimationClipLength(animator, config.LoopingEndAnimationKey);
        // Counts from the old whole units, so it must come before CurrentFillAmount is set: 2
        // units, a FillAmount of 1 and an adjustment of 0.1 give 3.1. The tween itself starts from
        // the height drawn now.
        float height = Adjustment(config, isItTopColor) + config.FillAmount + CurrentFillAmount;
        // The end clip starts early enough to finish with the whole rise: with 1.5 seconds in all
        // and a clip of 0.4 it starts at 1.1. A clip longer than the rise starts at 0.001.
        _riseAnimationTween = Sequence.On(Object)
            .Insert(0, _front.DoFillAmount(height, config.HeightAnimationDuration))
            .Insert(0, _back.DoFillAmount(height, config.HeightAnimationDuration))
            .InsertCall(MathF.Max(0.001f, config.TotalAnimationDuration - end), () => animator.Play(config.LoopingEndAnimationKey));
        // Set at once, ahead of the drawn height, so a call during the rise counts from the amount
        // it leads to.
        CurrentFillAmount = nextFillAmount;
        waterShapeAnimationRenderer.UpdateNeededFromTheScripts();
        return _riseAnimationTween;
    }

    /// <param name="distanceToBottomOfTheBottle">Units of liquid below.</param>
    public void SetSelfHeight(int selfHeight, bool isItTopColor, float distanceToBottomOfTheBottle)
    {
        float height = Rest(selfHeight, isItTopColor, distanceToBottomOfTheBottle);
        _front.SetSelfHeight(height);
        _back.SetSelfHeight(height);
    }

    public void PlaySelfHeight(int selfHeight, bool isItTopColor, float distanceToBottomOfTheBottle)
    {
        float height = Rest(selfHeight, isItTopColor, distanceToBottomOfTheBottle);
        // Both tweens last equally long, so the updates of the front one serve the back as well.
        _front.PlaySelfHeight(height).OnUpdate(waterShapeAnimationRenderer.UpdateNeededFromTheScripts);
        _back.PlaySelfHeight(height);
    }

    /// <summary>
    /// The clip is the same whatever amount the layer holds.
    /// </summary>
    public void PlayEntranceAnimation() => animator.Play(configs.FromFilled[1].LevelEntranceAnimationKey);

    /// <summary>Only where the bottle is now counts: from where to where it tilts, and whether it pours, changes nothing yet.</summary>
    /// <param name="currentRotation">The bottle's tilt, clockwise.</param>
    public void RotateWaters(
        IReadOnlyList<SplineKnot> bottleShape,
        float currentRotation,
        float startRotation,
        float targetRotation,
        float bottleTotalHeight,
        float waterCountBelow,
        bool isItWillDropWater,
        bool isDropping,
        bool drawBackShapeWhileRotating,
        WaterAnimationController? belowWaterAnimationController)
    {
        foreach (var shape in (ReadOnlySpan<LiquidShapeCustomController>)[_front, _back])
        {
            shape.BottleHeight = bottleTotalHeight;
            shape.WaterCountBelow = waterCountBelow;
            shape.Rotation = currentRotation;
            shape.BottleShape = bottleShape;
            shape.DrawBackShapeWhileRotating = drawBackShapeWhileRotating;
        }

        // Front is linked to front and back to back, since each shape measures its fall against
        // its own kind. Null makes this the lowest layer, which falls by the config's distance.
        _front.BelowFrontLiquidShapeCustomController = belowWaterAnimationController?._front;
        _back.BelowBackLiquidShapeCustomController = belowWaterAnimationController?._back;
    }

    public void SetDropRatio(float ratio)
    {
        // Only a tilted shape uses the ratio; from 0.99 on it is no longer drawn.
        _front.ReduceRatioForDropAnimation = _back.ReduceRatioForDropAnimation = ratio;
        waterShapeAnimationRenderer.UpdateNeededFromTheScripts();
    }

    public float GetDropRatio() => _front.ReduceRatioForDropAnimation;

    public void Reset()
    {
        _front.Reset();
        _back.Reset();
    }

    public void Dispose()
    {
        // With height and tilt at zero, the next render takes the upright way and leaves the
        // shapes disabled until a height is set.
        _front.Dispose();
        _back.Dispose();
    }

    public void SetFrontSortOrder(int order) => _front.SetSortOrder(order);

    public void SetBackSortOrder(int order) => _back.SetSortOrder(order);

    public int GetFrontSortOrder() => _front.GetSortOrder();

    public int GetBackSortOrder() => _back.GetSortOrder();

    /// <summary>Of the layer as a whole; its two shapes have their own.</summary>
    public int GetSortOrder() => 1;

    public void SetSortingLayer(int layer)
    {
        _front.SetSortingLayer(layer);
        _back.SetSortingLayer(layer);
    }

    public Vector3 GetFrontTopPosition() => _front.GetTopPosition();

    public Vector3 GetBackTopPosition() => _back.GetTopPosition();

    /// <summary>Draws the liquid now instead of at the end of the frame.</summary>
    public void ForceRenderedForRotation()
    {
        waterShapeAnimationRenderer.ForceRenderedThisUpdate = true;
        ForceRender();
    }

    public void ForceRender()
    {
        // When several layers pour, render the one below first: the layer above measures its fall
        // to the surface that was drawn last.
        _front.Render();
        _back.Render();
    }

    protected override void OnCreated()
    {
        // Needed before the first tilted render: it decides which way the surface bends and which
        // layer below is measured.
        _front.IsBackShape = false;
        _back.IsBackShape = true;
    }

    protected override void OnEnabled() => animator.Reached += OnReached;

    protected override void OnDisabled() => animator.Reached -= OnReached;

    /// <summary>Clips say from when to when they move the surface.</summary>
    private void OnReached(string name)
    {
        // The marks in the clips must bear these method names, so renaming a method means changing
        // the clips too. Other marks are ignored.
        if (name == nameof(WaterShapeAnimationRenderer.StartedAnimation))
            waterShapeAnimationRenderer.StartedAnimation();
        else if (name == nameof(WaterShapeAnimationRenderer.StoppedAnimation))
            waterShapeAnimationRenderer.StoppedAnimation();
    }

    /// <returns>The height that the layer has at rest.</returns>
    private float Rest(int selfHeight, bool isItTopColor, float distanceToBottomOfTheBottle)
    {
        CurrentFillAmount = selfHeight;
        // A step of 0 picks the resting entry: FromEmpty[0] without liquid, else FromFilled[0].
        var config = configs.For(selfHeight, 0);
        animator.Play(isItTopColor ? config.IdleAnimationKey : config.IdleAnimationKeyWhileThereIsWaterAbove);
        // Lowers the floor of both shapes to the bottle's: with 3 units below and the default
        // 1.04, its points move by -1.96.
        _front.WaterCountBelow = _back.WaterCountBelow = distanceToBottomOfTheBottle;
        waterShapeAnimationRenderer.UpdateNeededFromTheScripts();
        return selfHeight + Adjustment(config, isItTopColor);
    }

    private static float Adjustment(WaterAnimationConfig config, bool isItTopColor) =>
        isItTopColor ? config.FillAmountAdjustmentForTopPosition : config.FillAmountAdjustment;
}
