/*
 * Splits a won amount into a handful of coins and plays them as one sequence on the home object.
 * Each coin has a pop, a flight and a call on arrival, all placed by time in that sequence. The
 * caller pays out through the land callback and can await or complete the returned sequence.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Sound;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Returning;

/// <summary>Coins that pop up where the win was shown and fly to their counter; each brings its share.</summary>
public static class CoinFlight
{
    private const int Worth = 10;
    private const int Fewest = 5;
    private const int Most = 10;
    private const float Size = 0.95f;
    private const float Gap = 0.045f;
    private const float PopSeconds = 0.2f;
    private const float FlySeconds = 0.5f;

    private static readonly Vector3 Start = new(0, -0.6f, 0);
    private static readonly Vector3 Bend = new(1.6f, 0.4f, 0);

    /// <param name="land">Gets the share of each coin that arrives.</param>
    public static Sequence Play(GameObject home, CurrencyRewardTarget counter, int amount, Action<int> land)
    {
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.CoinsAppear);
        var coins = new GameObject("Coins on their way").With(new SortingGroup { Layer = Layers.Above });
        home.Add(coins);
        var end = counter.CurrencyImage.Transform.Position;
        // 73 gives 7 coins, 3 is raised to 5 and 250 is cut to 10.
        int count = Math.Clamp(amount / Worth, Fewest, Most);
        var flight = Sequence.On(home).OnComplete(coins.Destroy).OnKill(coins.Destroy);
        for (int i = 0; i < count; i++)
        {
            // The first coin also carries the remainder, so the shares add up to the amount: 73 on
            // 7 coins is 13 + 6 × 10, and 3 on 5 coins is 3 and four zeros.
            int share = amount / count + (i == 0 ? amount % count : 0);
            // Like the seeds of a sunflower, so that no two lie on each other.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var start = Start + new Vector3(cos, sin, 0) * (0.45f * MathF.Sqrt(i));
            var coin = new GameObject("Coin").At(start.X, start.Y).Scaled(0).With(Kit.Icon("icons/coin/plain", Size));
            coins.Add(coin);
            // Coins leave one Gap apart but pop up at half that distance, so each is full size
            // before it leaves. The tenth pops from 0.2 to 0.4 s, leaves at 0.605 s and lands at
            // 1.105 s.
            float leaves = PopSeconds + i * Gap;
            flight.Insert(i * Gap / 2, coin.ScaleTo(1, PopSeconds).With(Ease.OutBack))
                .Insert(leaves, coin.FollowPath([(start + end) / 2 + Bend, end], FlySeconds).With(Ease.InQuad))
                .InsertCall(leaves + FlySeconds, () =>
                {
                    coin.SetActive(false);
                    land(share);
                    SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.CoinCounts);
                    counter.OnCurrencyArrived();
                });
        }

        return flight;
    }
}
