using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Reward;

/// <summary>
/// Icons that burst out of one place, spread, and swoop to another one after another. Each tells once that it has landed, however its
/// way ends, and goes back to where it came from.
/// </summary>
public static class IconStream
{
    private const float GoldenAngle = 2.4f; // radians: like the seeds of a sunflower, no two lie on each other

    private const int Few = 6;

    /// <param name="land">Gets the icon's number. What is cut short lands at once and <c>isSeen</c> is false.</param>
    public static Sequence Play(
        IReadOnlyList<BasicView> icons, Vector3 start, Vector3 end, CurrencyAnimationConfig config, Action<int, bool> land)
    {
        var stream = Sequence.Free().Lasting();
        float leaves = config.BurstDuration + config.BurstGap * icons.Count + config.RestDuration;
        float spread = icons.Count switch { 1 => 0, <= Few => config.SpreadOfFew, _ => config.SpreadPerIcon };
        for (int i = 0; i < icons.Count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * GoldenAngle);
            var place = start + new Vector3(cos, sin, 0) * (spread * MathF.Sqrt(i + 0.5f));
            var icon = icons[i].Object;
            icon.Transform.Position = start;
            icon.Scaled(0);
            float at = leaves + i * config.SwoopGap;
            var bend = (place + end) / 2 + new Vector3(place.X + end.X >= 0 ? -config.Bend : config.Bend, -config.Bend * 0.4f, 0);
            stream.Insert(i * config.BurstGap, icon.ScaleTo(1, config.BurstDuration).With(Ease.OutBack))
                .Insert(i * config.BurstGap, icon.MoveTo(place, config.BurstDuration).With(Ease.OutQuad))
                .Insert(at, icon.ScaleTo(config.LandingScale, config.SwoopDuration).With(config.SwoopEase))
                .Insert(at, Landing(icon.FollowPath([bend, end], config.SwoopDuration).With(config.SwoopEase), icons[i], i));
        }

        return stream;

        // The inner tween tells it whether the stream plays, jumps to its end or is killed.
        Tween Landing(Tween flight, BasicView icon, int number) =>
            flight.OnComplete(() => End(icon, number)).OnKill(() => End(icon, number));

        void End(BasicView icon, int number)
        {
            bool isSeen = !icon.IsObjectDestroyed && stream.IsAlive;
            if (!icon.IsObjectDestroyed)
                icon.Dispose();
            land(number, isSeen);
        }
    }
}
