using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Reward;

/// <summary>Rewards pop out of something, stand over it for a moment with their amounts, rise and fade. They stay inside the view.</summary>
public static class RewardReveal
{
    private const int MostInRow = 3;
    private const float Gap = 1.5f, RowHeight = 1.6f, Arc = 0.09f;
    private const float TileSize = 1.35f;
    private const float Widest = 4.6f; // from the middle of the view to the last icon
    private const float Between = 0.1f, PopSeconds = 0.3f, StandsUntil = 1.1f, RiseSeconds = 0.35f;

    private static readonly TextLook Amount = new(0.56f, TextLook.Outlined(0xFFFFFF, 0x43316F));

    /// <param name="source">What they come out of, and end with.</param>
    /// <param name="over">Where the middle of the lowest row stands, seen from the source.</param>
    /// <param name="size">Of an icon.</param>
    /// <param name="onTiles">To be read over anything.</param>
    public static Sequence Play(GameObject source, IReadOnlyList<RewardModel> rewards, Vector2 over, float size = 1, bool onTiles = false)
    {
        var reveal = Sequence.On(source);
        float half = (Math.Min(rewards.Count, MostInRow) - 1) / 2f * Gap * size, from = source.Transform.Position.X;
        float middle = Math.Clamp(from + over.X, half - Widest, Widest - half) - from;
        for (int i = 0; i < rewards.Count; i++)
        {
            var icon = new GameObject("Revealed").With(onTiles
                ? Kit.RewardTile(CurrencyPictures.Of(rewards[i]), CurrencyPictures.AmountOf(rewards[i]), TileSize)
                : CurrencyPictures.Create(rewards[i], 1, Amount));
            source.Add(icon);
            int row = i / MostInRow;
            float x = (i % MostInRow - (Math.Min(MostInRow, rewards.Count - row * MostInRow) - 1) / 2f) * Gap;
            var place = new Vector3(middle + x * size, over.Y + (row * RowHeight - x * x * Arc) * size, 0);
            float at = i * Between;
            icon.Scaled(0);
            reveal.Insert(at, icon.ScaleTo(size, PopSeconds).With(Ease.OutBack))
                .Insert(at, icon.MoveLocalTo(place, PopSeconds).With(Ease.OutQuad))
                .InsertCall(at, () => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.CoinCounts))
                .Insert(at + StandsUntil, icon.MoveLocalTo(place + Vector3.UnitY * 0.6f, RiseSeconds).With(Ease.InQuad))
                .Insert(at + StandsUntil, icon.ScaleTo(0, RiseSeconds).With(Ease.InQuad).OnComplete(icon.Destroy).OnKill(icon.Destroy));
        }

        return reveal;
    }
}
