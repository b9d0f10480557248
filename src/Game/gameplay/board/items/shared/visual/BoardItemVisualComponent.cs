using Engine.Animation;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>
/// Plays what happens to an item on its looks. The template gives it the parts that its kind has; what needs another part does nothing.
/// </summary>
public sealed partial class BoardItemVisualComponent(BoardItemVisualConfig config, BoardItemStrategyPool strategies) : IBoardItemVisual
{
    private IBoardItem _boardItem = null!;
    private Tween? _enableTween;

    public Transform? LeftPivot { get; init; }

    public Transform? RightPivot { get; init; }

    public Transform? FrontPivot { get; init; }

    public Transform? DownCenterPivot { get; init; }

    public Transform? VisualRootTransform { get; init; }

    public Transform? Body { get; init; }

    public CarMaterial? Material { get; init; }

    public EmojiAnimationView? Emoji { get; init; }

    /// <summary>Tells how long a car waits before it wakes.</summary>
    public WakeWave? Wave { get; init; }

    /// <summary>Every item starts blocked; the path finder wakes those with a free road.</summary>
    public void Initialize(IBoardItem boardItem)
    {
        _boardItem = boardItem;
        Reset();
    }

    public void Dispose()
    {
        OnHintStopped();
        Emoji?.Leave();
        if (Glow is not null)
        {
            Tweens.KillAll(Glow);
            Glow.Alpha = 0;
        }

        Reset();
    }

    public void CollectibleDisabled()
    {
        if (Material is null)
            return;
        _enableTween?.Kill();
        Material.Value = config.IsEmojiEnabled ? 1 : config.DisableCarDarkPercentage;
    }

    public void CollectibleEnabled()
    {
        if (Material is null)
            return;
        _enableTween?.Kill();
        _enableTween = Tween.Number(Material.Value, 1, config.CollectibleFlashDuration, SetValue, Material)
            .With(config.CollectibleFlashCurve).After(GetWakeDelay());
    }

    public void EmojiCollectible() => Emoji?.EmojiCollectible(GetWakeDelay());

    public void EmojiNonCollectible() => Emoji?.EmojiNonCollectible();

    public void Peep() => Emoji?.Peep();

    public void Hop(float height, float delay) => Emoji?.Hop(height, delay);

    public void DisableEmoji() => Emoji?.DisableEmoji();

    private float GetWakeDelay() =>
        Wave is null || Emoji is null or { IsAwake: true } ? 0 : Wave.DelayAt(_boardItem.BoardItemView!.Transform.Position);

    private void SetValue(float value) => Material!.Value = value;

    private void Reset()
    {
        if (Material is not null)
        {
            Tweens.KillAll(Material);
            Material.ShadowAlpha = 1;
        }

        foreach (var pivot in (ReadOnlySpan<Transform?>)[LeftPivot, RightPivot, FrontPivot, DownCenterPivot, VisualRootTransform])
            if (pivot is not null)
                ResetPivot(pivot);
        CollectibleDisabled();
        EmojiNonCollectible();
        DeactivateSmoke();
    }
}
