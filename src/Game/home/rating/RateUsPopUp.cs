/*
 * Asks for a rating with five stars and lights as many as the player taps. Rate is off until a
 * star has been tapped. Both Rate and Later just close the pop-up, and the count goes nowhere
 * beyond the stars on show.
 */
using Engine.Animation;
using Engine.Content;
using Engine.Scenes;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Rating;

public sealed class RateUsPopUp : PopUp
{
    private const int Most = 5;
    private const float StarSize = 1.4f;
    private const float Apart = 0.05f;

    private readonly Image[] _stars = new Image[Most];
    private Button _rate = null!;

    protected override UIElement Build()
    {
        var row = new UIElement[Most];
        for (int i = 0; i < Most; i++)
        {
            // Each tap needs its own copy: the lambdas would share the loop's i, which stands at 5
            // once the loop is over.
            int count = i + 1;
            row[i] = PictureButton(_stars[i] = Icon("icons/star-empty", StarSize), () => Light(count));
        }

        _rate = MainButton("Rate", Close);
        _rate.Look().IsOff = true;
        return Panel("Nice ride?",
            Stage(HeroCar("red", 3.6f), HeroCar("yellow", 2.6f), HeroCar("turquoise", 2.6f)),
            Text("How many stars for the town?"),
            Row(0.1f, row),
            _rate,
            QuietButton("Later", Close));
    }

    private void Light(int count)
    {
        _rate.Look().IsOff = false;
        for (int i = 0; i < Most; i++)
        {
            var star = _stars[i];
            // Stops what an earlier tap left running. After five stars and then a quick two, a
            // star still waiting its turn would otherwise light up late.
            Tweens.KillAll(star.Object);
            star.Object.Scaled(1);
            // A tap on the third star lights the first three after 0, 0.05 and 0.1 s, while the
            // other two go empty at once.
            if (i >= count)
                star.Sprite = Art.Get("icons/star-empty");
            else
                Tween.Delay(i * Apart, () => Light(star), star.Object);
        }
    }

    private static void Light(Image star)
    {
        star.Sprite = Art.Get("icons/star");
        star.Object.ScaleTo(1, 0.22f).From(new System.Numerics.Vector3(0.7f)).With(Ease.OutBack);
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.CoinCounts);
    }
}
