using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using System.Numerics;

namespace BakedFluid;

/// <summary>The stream between two bottles. Times are seconds.</summary>
public sealed class WaterLineAnimationConfig
{
    public float StartToDropAnimationDuration { get; init; }

    public float DropTheLineAnimationDuration { get; init; }

    /// <summary>For a short, a longer and a long stream; they hang from their upper edge.</summary>
    public required IReadOnlyList<Sprite> WaterLineSprites { get; init; }

    public float FirstSpriteMaxHeight { get; init; }

    public float SecondSpriteMaxHeight { get; init; }

    public float XSize { get; init; }

    /// <summary>Where the stream begins.</summary>
    public float YOffset { get; init; }

    /// <summary>So much shorter than the way to the liquid.</summary>
    public float DistanceOffset { get; init; }
}

/// <summary>Grows down to the liquid, stands, and falls after its own end.</summary>
public sealed class WaterLineAnimationController(SpriteRenderer spriteRenderer, WaterLineAnimationConfig config) : Component
{
    private const float Drop = 0.1f;

    public Sequence Play(float distanceToWater, float duration, bool leftSide)
    {
        float length = MathF.Max(Drop, distanceToWater - config.DistanceOffset);
        Transform.LocalScale = Vector3.One;
        Transform.LocalPosition = Vector3.Zero;
        spriteRenderer.IsVisible = true;
        spriteRenderer.FlipX = leftSide;
        Grow(Drop);
        return Sequence.On(Object)
            .Append(Tween.Number(Drop, length, config.StartToDropAnimationDuration, Grow))
            .AppendInterval(GetWhenWaterLineWillEnd(duration) - config.DropTheLineAnimationDuration) // a negative one takes no time
            .Append(Tween.Number(length, Drop, config.DropTheLineAnimationDuration, left => Show(config.WaterLineSprites[2], length - left, left)));

        void Grow(float grown) => Show(
            config.WaterLineSprites[grown < config.FirstSpriteMaxHeight ? 0 : grown < config.SecondSpriteMaxHeight ? 1 : 2], 0, grown);
    }

    /// <summary>Seconds from when it has reached the liquid.</summary>
    public float GetWhenWaterLineWillEnd(float duration) => MathF.Max(0, duration - config.StartToDropAnimationDuration);

    /// <summary>Nobody has to wait for a stream; whoever wants to has the sequence that <see cref="Play"/> gives.</summary>
    public bool IsPlaying() => false;

    public void SetSortOrder(int order) => spriteRenderer.Order = order;

    public void SetColor(Color color) => spriteRenderer.Color = color;

    public void Show() => spriteRenderer.IsVisible = true;

    public void Hide() => spriteRenderer.IsVisible = false;

    private void Show(Sprite sprite, float fallen, float length)
    {
        spriteRenderer.Sprite = sprite;
        spriteRenderer.Size = new Vector2(config.XSize, length);
        Transform.LocalPosition = new Vector3(0, config.YOffset - fallen, 0);
    }
}
