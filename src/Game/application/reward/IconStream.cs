using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Reward;

/// <summary>
/// Icons that pop up around one place and fly to another, one after another. Each tells once that it has landed, however its way ends, and
/// goes back to where it came from.
/// </summary>
public static class IconStream
{
    /// <summary>Steps to the side of icons that pop up in a zig-zag.</summary>
    private static readonly int[] TriangularWave = [0, 1, 2, 3, 4, 3, 2, 1];

    /// <param name="land">Gets the icon's number. What is cut short lands at once and <c>isSeen</c> is false.</param>
    public static Sequence Play(
        IReadOnlyList<CurrencyView> icons, Vector3 start, Vector3 end, CurrencyAnimationConfig config, Action<int, bool> land)
    {
        var stream = Sequence.Free().Lasting();
        for (int i = 0; i < icons.Count; i++)
        {
            int number = i;
            stream.Insert(i * config.DelayBetweenRewards, Fly(icons[i], i, start, end, config, isSeen => land(number, isSeen)));
        }

        return stream;
    }

    /// <summary>One icon alone.</summary>
    /// <param name="index">Which one of several: the first pops up at the start itself, unless they make a zig-zag.</param>
    public static Sequence Fly(CurrencyView icon, int index, Vector3 start, Vector3 end, CurrencyAnimationConfig config, Action<bool> land)
    {
        icon.PlayFlip(index, config.FlipAnimationSpeed);
        start += Spread(index, config);
        icon.Transform.Position = start;
        icon.Object.Scaled(0);
        var side = new Vector3(start.X + end.X > 0 ? -1 : 1, end.Y < start.Y ? -1 : 1, 1); // the middle of the view has room for the bend
        var middle = (start + end) / 2 + side * config.MiddleOffset;
        Vector3[] way =
        [
            middle, start + side * config.APoint, middle + side * config.BPoint,
            end, middle + side * config.CPoint, end + side * config.DPoint,
        ];
        float seconds = config.TotalAnimationDuration, pops = config.SpawnScaleDuration;
        return Sequence.On(icon)
            .Insert(0, icon.Object.ScaleTo(1, pops).With(config.SpawnScaleAnimationCurve))
            .Insert(pops, icon.Object.ScaleTo(config.LandingScale, seconds - pops).With(Ease.InQuad))
            .Insert(0, icon.Object.FollowPath(way, seconds, PathKind.CubicBezier).With(config.AnimationCurve))
            .Landing(icon, land);
    }

    /// <summary>However the way of an icon ends, it goes back to where it came from and tells so, once.</summary>
    internal static Sequence Landing(this Sequence way, CurrencyView icon, Action<bool> land)
    {
        return way.OnComplete(() => End(isSeen: !icon.IsObjectDestroyed)).OnKill(() => End(isSeen: false));

        void End(bool isSeen)
        {
            if (!icon.IsObjectDestroyed)
                icon.Dispose();
            land(isSeen);
        }
    }

    /// <summary>0 to 1, all over the place: dice that fall alike in every flight, and leave the game's own alone.</summary>
    internal static float Chance(int index, float stride) => index * stride % 1;

    private static Vector3 Spread(int index, CurrencyAnimationConfig config)
    {
        var (x, y) = (config.RandomSpawnDistance.X, config.RandomSpawnDistance.Y);
        float across = Chance(index, 0.755f), up = Chance(index, 0.57f);
        return config.UseTriangularWaveForSpawn ? new((TriangularWave[index % TriangularWave.Length] - 2) * x / 2, up * y, 0)
            : index == 0 ? Vector3.Zero
            : new((across * 2 - 1) * x, (up * 2 - 1) * y, 0);
    }
}
