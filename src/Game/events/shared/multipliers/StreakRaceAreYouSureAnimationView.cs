using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Multipliers;

/// <summary>The multipliers of Hat Parade: a hat on one of five pegs. A win lets it hop on, the wind blows it back.</summary>
public sealed class StreakRaceAreYouSureAnimationView : MultiplierRow
{
    private const float Height = 1.65f;
    private const float HopHeight = 0.9f, HopSeconds = 0.35f;
    private const float BlowHeight = 1.3f, BlowSeconds = 0.6f;

    private StreakRaceAreYouSureAnimationView(float width)
        : base(Kit.Sliced("events/hats/pegs", width, Height), new Look
        {
            Place = "events/hats/peg", PlaceWidth = 0.68f, Y = 0.34f, NumberY = -0.42f, Margin = 1.65f,
            Marker = Kit.Icon("events/hats/hat", 1.5f), MarkerPlace = new Vector2(0, 0.16f),
            Plain = new TextLook(0.56f, TextLook.Outlined(0xFFFFFF, 0x0A4F63)),
            Gold = new TextLook(0.64f, TextLook.Outlined(0xFFE56A, 0x0A4F63)),
        })
    {
    }

    public static StreakRaceAreYouSureAnimationView Create(float width = 8.9f) => new(width);

    /// <param name="loop">For a warning, which shows the same loss until it is answered, without a sound.</param>
    public void PlayMultiplierIndexMoveAnimation(int current, int target, bool loop)
    {
        if (!Has(target) || !Has(current))
            return;
        var motion = Begin(current, loop);
        if (current == target)
            return;
        float at = loop ? Config.MovePivotTime : 0;
        float seconds = target > current ? HopSeconds : BlowSeconds;
        motion.InsertCall(at, () => ShowReached(null))
            .Insert(at, Marker.JumpLocalTo(PlaceOf(target), target > current ? HopHeight : BlowHeight, seconds).With(Ease.InOutSine));
        if (target < current)
            motion.Insert(at, Marker.TurnBy(360, seconds)).InsertCall(at, Blow);
        motion.InsertCall(at + seconds, () => ShowReached(target)).AppendInterval(Config.DelayBeforeRestart);
        if (!loop)
            SignalBus.Get<PlayOneShotSoundEffect>().Invoke(target > current ? SoundType.StreakUp : SoundType.StreakLose2 + current - 1);
    }

    private void Blow()
    {
        const float Seconds = 0.8f;
        var gust = Kit.Picture("events/hats/gust");
        gust.SpriteRenderer.FlipX = true; // towards the first peg
        Object.Add(gust.Object.At(Marker.Transform.LocalPosition.X, Marker.Transform.LocalPosition.Y + 0.7f));
        Sequence.On(gust).Append(gust.Object.MoveLocalXTo(Marker.Transform.LocalPosition.X - 0.6f, Seconds))
            .Join(gust.SpriteRenderer.FadeTo(0, Seconds).With(Ease.InQuad)).OnComplete(gust.Object.Destroy);
    }
}
