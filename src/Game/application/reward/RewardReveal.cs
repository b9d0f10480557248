using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Reward;

/// <summary>
/// Rewards pop out of something and stand over it for a moment with their amounts, in two columns, a lone last one in the middle; then they
/// rise and fade. They stay inside the view.
/// </summary>
public static class RewardReveal
{
    private const float HorizontalOffset = 0.85f, VerticalOffset = 1.6f;
    private const float TileSize = 1.35f;
    private const float Widest = 4.6f; // from the middle of the view to the last icon
    private const float DelayBetweenReveals = 0.1f;

    private static readonly TextLook Amount = new(0.56f, TextLook.Outlined(0xFFFFFF, 0x43316F));
    private static readonly CurrencyRevealAnimationConfig Config = new();

    /// <param name="source">What they come out of, and end with.</param>
    /// <param name="over">Where the middle of the lowest row stands, seen from the source.</param>
    /// <param name="size">Of an icon.</param>
    /// <param name="onTiles">To be read over anything.</param>
    public static Sequence Play(GameObject source, IReadOnlyList<RewardModel> rewards, Vector2 over, float size = 1, bool onTiles = false)
    {
        var reveal = Sequence.On(source);
        float half = rewards.Count == 1 ? 0 : HorizontalOffset * size, from = source.Transform.Position.X;
        float middle = Math.Clamp(from + over.X, half - Widest, Widest - half) - from;
        for (int i = 0; i < rewards.Count; i++)
        {
            var icon = CurrencyView.Create(onTiles
                ? Kit.RewardTile(CurrencyPictures.Of(rewards[i]), CurrencyPictures.AmountOf(rewards[i]), TileSize)
                : CurrencyPictures.Create(rewards[i], 1, Amount));
            icon.Object.Name = "Revealed";
            source.Add(icon.Object.With(new SortingGroup { Layer = Layers.Flat, Order = 1 })); // over its surroundings, such as the next cloud
            var place = new Vector2(middle, over.Y) + GetPositionForCurrencyView(i, rewards.Count) * size;
            icon.Object.At(place.X, place.Y);
            float at = i * DelayBetweenReveals;
            reveal.Insert(at, icon.RevealSequence(Config with { EndScale = size }))
                .InsertCall(at, () => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.CoinCounts))
                .Insert(at, icon.Object.MoveLocalTo(icon.Transform.LocalPosition, Config.ScaleDuration).From(Vector3.Zero).With(Ease.OutQuad));
        }

        return reveal;
    }

    /// <summary>Row by row downward, from the middle of the lowest one.</summary>
    private static Vector2 GetPositionForCurrencyView(int index, int total)
    {
        int rowsBelow = (total - 1) / 2 - index / 2;
        bool isAlone = index == total - 1 && total % 2 == 1;
        return new Vector2(isAlone ? 0 : index % 2 == 0 ? -HorizontalOffset : HorizontalOffset, rowsBelow * VerticalOffset);
    }
}
