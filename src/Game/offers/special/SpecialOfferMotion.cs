using System.Numerics;
using Engine.Animation;
using Engine.Hosting;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.SpecialOffer;

/// <summary>Souvenirs drop into their threads and cards onto their lines, one after another; all swing out.</summary>
public static class SpecialOfferMotion
{
    private const float SouvenirsAt = 0.35f, SouvenirFall = 0.35f, DelayBetweenSouvenirs = 0.12f, SouvenirSwing = 14, SouvenirSwingSeconds = 0.3f;
    private const int FewestSwings = 3, MostSwings = 5;
    private const float CardsAt = 0.5f, CardFall = 0.28f, DelayBetweenCards = 0.09f, CardSwing = 9, CardSwingSeconds = 0.2f;
    private const int CardSwings = 3, CardShadowStartIndex = 5; // earlier the shadows would lie there before their cards
    private const float CardShadowFade = 0.5f;
    private const float Height = 2;
    private const float SealWobble = 12;
    private const float Sway = 1.5f, SwaySeconds = 3, SlowerEach = 0.2f;

    public static Sequence Add(Sequence motion, IReadOnlyList<HangingThing> souvenirs, IReadOnlyList<HangingThing> cards, UIElement seal)
    {
        for (int i = 0; i < souvenirs.Count; i++)
        {
            float at = SouvenirsAt + i * DelayBetweenSouvenirs;
            Drop(motion, souvenirs[i], at, SouvenirFall);
            Swing(motion, souvenirs[i].Object, at + SouvenirFall, World.Current.Random.Next(FewestSwings, MostSwings + 1), SouvenirSwing, SouvenirSwingSeconds,
                0);
        }

        for (int i = 0; i < cards.Count; i++)
        {
            float at = CardsAt + i * DelayBetweenCards;
            Drop(motion, cards[i], at, CardFall);
            motion.InsertCall(at + CardFall, () => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.CoinCounts));
            Swing(motion, cards[i].Object, at + CardFall, CardSwings, CardSwing, CardSwingSeconds, cards[i].RestAngle);
            if (cards[i].Shadow is { } shadow)
                motion.Insert(CardsAt + Math.Min(CardShadowStartIndex, cards.Count - 1) * DelayBetweenCards, shadow.FadeTo(1, CardShadowFade).From(0));
        }

        Swing(motion, seal.Object, CardsAt, 3, SealWobble, 0.12f, seal.Transform.LocalEulerAngles.Z);
        return motion.AppendCall(() =>
        {
            foreach (var (i, hanging) in souvenirs.Concat(cards).Index())
                SwayOn(hanging, SwaySeconds + i * SlowerEach);
        });
    }

    /// <summary>In a light wind, from one side to the other and back. Each at its own pace, so that they never move in step.</summary>
    private static void SwayOn(HangingThing hanging, float seconds) => Tween.Number(
        0, MathF.Tau, 2 * seconds, turn => hanging.Transform.LocalEulerAngles = new Vector3(0, 0, hanging.RestAngle + Sway * MathF.Sin(turn)), hanging.Object)
        .Loop(-1, LoopMode.Restart).Lasting();

    private static void Drop(Sequence motion, HangingThing hanging, float at, float seconds)
    {
        var thing = hanging.Thing.Object;
        float y = thing.Transform.LocalPosition.Y;
        thing.Scaled(0).Transform.LocalPosition += new Vector3(0, Height, 0);
        motion.Insert(at, thing.ScaleTo(1, seconds).With(Ease.OutQuad)).Insert(at, thing.MoveLocalYTo(y, seconds).With(Ease.InQuad));
    }

    /// <summary>To one side and the other, less each time.</summary>
    private static void Swing(Sequence motion, GameObject thing, float at, int swings, float angle, float seconds, float rest)
    {
        for (int i = 0; i <= swings; i++, at += seconds)
        {
            float side = i == swings ? 0 : (i % 2 == 0 ? 1 : -1) * angle * (1 - (float)i / swings);
            motion.Insert(at, thing.TurnTo(new Vector3(0, 0, rest + side), seconds).With(Ease.InOutSine));
        }
    }
}
