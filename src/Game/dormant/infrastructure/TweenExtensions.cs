using System.Numerics;
using Engine.Animation;
using Engine.Hosting;
using Engine.Rendering;

namespace Modules.Infrastructure;

/// <summary>Waiting for tweens, and tweens of a sprite's drawn size.</summary>
public static class TweenExtensions
{
    /// <summary>Cancelled when the tween is killed before its end. Where that makes no difference, use Wait().</summary>
    public static async Task AsTask(this Tween tween)
    {
        if (!await tween.Wait())
            throw new TaskCanceledException();
    }

    /// <summary>Ends with the tween; a cancelled wait first jumps the tween to its end.</summary>
    public static async Task AsyncWaitForCompletionWithCancellationToken(this Tween tween, CancellationToken cancellationToken)
    {
        while (tween.IsAlive && !cancellationToken.IsCancellationRequested)
            await World.Current.Time.NextFrame();
        tween.CompleteActiveTween();
    }

    public static void CompleteActiveTween(this Tween? tween)
    {
        if (tween is { IsAlive: true })
            tween.Complete();
    }

    public static Tween DoSize(this SpriteRenderer sprite, Vector2 endValue, float duration) => sprite.SizeTo(endValue, duration);

    public static Tween DoSizeX(this SpriteRenderer sprite, float endValue, float duration) =>
        sprite.SizeTo(SizeOf(sprite) with { X = endValue }, duration);

    public static Tween DoSizeY(this SpriteRenderer sprite, float endValue, float duration) =>
        sprite.SizeTo(SizeOf(sprite) with { Y = endValue }, duration);

    private static Vector2 SizeOf(SpriteRenderer sprite) => sprite.Size ?? sprite.Sprite?.Size ?? Vector2.Zero;
}
