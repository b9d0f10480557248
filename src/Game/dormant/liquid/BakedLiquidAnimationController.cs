using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;

namespace BakedFluid;

/// <summary>Liquid as a finished clip that fills one or two units.</summary>
public sealed class BakedLiquidAnimationController(ClipPlayer animator, string animationKeyFor1Unit, string animationKeyFor2Unit, Material material)
    : Component
{
    private Vector3 _initialPosition;

    public void Play1() => animator.Play(animationKeyFor1Unit);

    public void Play2() => animator.Play(animationKeyFor2Unit);

    public Tween PlayHeightAnimation(float height, float duration, float delay) => Transform.Rise(_initialPosition, height, duration, delay);

    public void Show() => Object.Get<SpriteRenderer>()!.IsVisible = true;

    public void Hide() => Object.Get<SpriteRenderer>()!.IsVisible = false;

    public void SetColor(Color color) => material.Numbers["FluidColor"] = color.ToVector();

    protected override void OnCreated() => _initialPosition = Transform.LocalPosition;
}

/// <summary>The same for any time: its middle repeats.</summary>
public sealed class LoopingBakedLiquidAnimationController(
    ClipPlayer animator, string loopingStartAnimationKey, string loopingAnimationKey, string loopingEndAnimationKey, Transform container) : Component
{
    private Vector3 _initialPosition;

    public Sequence Play(float duration)
    {
        animator.Play(loopingStartAnimationKey);
        animator.Enqueue(loopingAnimationKey);
        return Sequence.On(Object).InsertCall(
            duration - animator.LengthOf(loopingEndAnimationKey), () => animator.Play(loopingEndAnimationKey));
    }

    public Tween PlayHeightAnimation(float height, float duration, float delay) => container.Rise(_initialPosition, height, duration, delay);

    protected override void OnCreated() => _initialPosition = container.LocalPosition;
}

file static class Rising
{
    extension(Transform liquid)
    {
        public Tween Rise(Vector3 from, float height, float duration, float delay)
        {
            liquid.LocalPosition = from;
            return liquid.Object.MoveLocalYTo(from.Y + height, duration).After(delay);
        }
    }
}
