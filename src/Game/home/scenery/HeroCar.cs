/*
 * Builds a car from an awake and an asleep picture and keeps it alive with endless tweens and a
 * blink timer. Create puts the parts together; enabling starts the breathing, each frame runs the
 * timer, and disabling kills the tweens. A sleeping car skips the timer and carries a Snooze,
 * which follows the same pattern.
 */
using Engine.Animation;
using Engine.Content;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Scenery;

/// <summary>A car seen from the front. It breathes; awake, it blinks now and then.</summary>
public sealed class HeroCar : Component, IFrameHook
{
    private const float BreathSeconds = 1.6f;
    private const float BlinkSeconds = 0.13f;

    private float _untilBlink;

    public required SpriteRenderer Looks { get; init; }

    public required Sprite Awake { get; init; }

    public required Sprite Asleep { get; init; }

    public required bool IsAsleep { get; init; }

    /// <summary>Stands with its wheels on its place.</summary>
    public static HeroCar Create(string paint, float width, bool isAsleep = false)
    {
        // Red is the picture without a suffix; any other paint is part of the name and needs art
        // of that name, with an "/asleep" one beside it.
        string name = paint == "red" ? "scene/hero-car" : $"scene/hero-car-{paint}";
        var (awake, asleep) = (Art.Get(name), Art.Get(name + "/asleep"));
        var picture = Kit.Picture(isAsleep ? asleep : awake, width);
        var car = new HeroCar { Looks = picture.SpriteRenderer, Awake = awake, Asleep = asleep, IsAsleep = isAsleep };
        // Raised by half its height, the picture stretches from the wheels up when the car's own
        // object is scaled, so the wheels stay on the ground.
        new GameObject("Car").With(car).Add(picture.Object.At(0, picture.Size.Y / 2));
        if (isAsleep)
            car.Object.Add(new GameObject("Snooze").At(width * 0.43f, picture.Size.Y).With(new Snooze()).With(Kit.Picture("car/snooze", width * 0.3f)));
        return car;
    }

    public void OnFrame(float seconds)
    {
        if (IsAsleep)
            return;
        // Above zero the eyes are open, from 0 down to -0.13 they are shut, and below that the
        // next wait of 3 to 6 seconds is drawn. Shut eyes borrow the Asleep picture.
        _untilBlink -= seconds;
        if (_untilBlink < -BlinkSeconds)
            _untilBlink = 3 + 3 * World.Current.Random.NextSingle();
        Looks.Sprite = _untilBlink < 0 ? Asleep : Awake;
    }

    protected override void OnEnabled()
    {
        _untilBlink = 1 + 3 * World.Current.Random.NextSingle();
        // The random delay of up to one breath keeps several cars from breathing in step.
        Object.ScaleYTo(1.02f, BreathSeconds).From(1).With(Ease.InOutSine).Loop(-1, LoopMode.BackAndForth)
            .After(World.Current.Random.NextSingle() * BreathSeconds).Lasting();
    }

    protected override void OnDisabled() => Tweens.KillAll(Object);

    /// <summary>Rises and falls with the sleeper's breath.</summary>
    private sealed class Snooze : Component
    {
        private float _rest;

        /// <summary>
        /// Read once, at creation: a tween killed halfway leaves the object off its place, and the
        /// next one must still start from the true one.
        /// </summary>
        protected override void OnCreated() => _rest = Transform.LocalPosition.Y;

        protected override void OnEnabled() => Object.MoveLocalYTo(_rest + 0.18f, BreathSeconds).From(_rest)
            .With(Ease.InOutSine).Loop(-1, LoopMode.BackAndForth).Lasting();

        protected override void OnDisabled() => Tweens.KillAll(Object);
    }
}
