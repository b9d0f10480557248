using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>
/// Makes tweens from tuning that holds <see cref="TweenOptions"/>. Everything else starts its motion on the object itself:
/// <c>panel.ScaleTo(1, 0.3f)</c>.
/// </summary>
public static class TweenHelper
{
    public static Tween DoSize(SpriteRenderer sprite, Vector2Options options) =>
        Eased(sprite.SizeTo(options.EndValue, options.TweenOptions.Duration), options.TweenOptions);

    public static Tween DoSizeX(SpriteRenderer sprite, FloatOptions options) =>
        Eased(sprite.DoSizeX(options.EndValue, options.TweenOptions.Duration), options.TweenOptions);

    public static Tween DoSizeY(SpriteRenderer sprite, FloatOptions options) =>
        Eased(sprite.DoSizeY(options.EndValue, options.TweenOptions.Duration), options.TweenOptions);

    public static Tween DoScale(GameObject node, Vector3Options options) =>
        Curved(From(node.ScaleTo(options.EndValue, options.TweenOptions.Duration), options), options.TweenOptions);

    public static Tween DoScaleX(GameObject node, FloatOptions options) =>
        Curved(From(node.ScaleXTo(options.EndValue, options.TweenOptions.Duration), options), options.TweenOptions);

    public static Tween DoScaleY(GameObject node, FloatOptions options) =>
        Curved(From(node.ScaleYTo(options.EndValue, options.TweenOptions.Duration), options), options.TweenOptions);

    /// <summary>To a place on the ground plane.</summary>
    public static Tween DoMove(GameObject node, Vector2Options options) =>
        Eased(node.MoveTo(new Vector3(options.EndValue, 0), options.TweenOptions.Duration), options.TweenOptions);

    public static Tween DoMoveX(GameObject node, FloatOptions options) =>
        Eased(From(node.MoveXTo(options.EndValue, options.TweenOptions.Duration), options), options.TweenOptions);

    public static Tween DoMoveY(GameObject node, FloatOptions options) =>
        Eased(From(node.MoveYTo(options.EndValue, options.TweenOptions.Duration), options), options.TweenOptions);

    public static Tween DoLocalMove(GameObject node, Vector3Options options) =>
        Eased(From(node.MoveLocalTo(options.EndValue, options.TweenOptions.Duration), options), options.TweenOptions);

    public static Tween DoLocalMoveX(GameObject node, FloatOptions options) =>
        Eased(From(node.MoveLocalXTo(options.EndValue, options.TweenOptions.Duration), options), options.TweenOptions);

    public static Tween DoLocalMoveY(GameObject node, FloatOptions options) =>
        Eased(From(node.MoveLocalYTo(options.EndValue, options.TweenOptions.Duration), options), options.TweenOptions);

    /// <summary>Of a sprite or a text.</summary>
    public static Tween DoFade(Renderer renderer, FloatOptions options) =>
        Eased(From(renderer.FadeTo(options.EndValue, options.TweenOptions.Duration), options), options.TweenOptions);

    public static Tween DoPunchScale(GameObject node, PunchOptions options)
    {
        var (punch, tween) = (options.Vector3Options.EndValue, options.Vector3Options.TweenOptions);
        return Eased(node.PunchScale(punch, tween.Duration, options.Vibrato, options.Elasticity), tween);
    }

    public static Tween DoFloat(Material material, MaterialOptions options)
    {
        if (options.From)
            Write(options.FromValue);
        float start = material.Numbers.GetValueOrDefault(options.PropertyID).X;
        return Curved(Tween.Number(start, options.EndValue, options.TweenOptions.Duration, Write, material), options.TweenOptions);

        void Write(float value) => material.Numbers[options.PropertyID] = new Vector4(value, 0, 0, 0);
    }

    private static ValueTween From(ValueTween tween, FloatOptions options) => options.From ? tween.From(options.FromValue) : tween;

    private static ValueTween From(ValueTween tween, Vector3Options options) => options.From ? tween.From(options.FromValue) : tween;

    private static Tween Eased(Tween tween, TweenOptions options) => tween.With(options.Ease).After(options.Delay);

    private static Tween Curved(Tween tween, TweenOptions options) =>
        options.UseAnimationCurve ? tween.With(options.AnimationCurve).After(options.Delay) : Eased(tween, options);
}
