using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Hosting;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>A car seen from the front. It breathes; awake, it blinks now and then.</summary>
public sealed class HeroCar : UIElement, ILifeHook
{
    private const float BreathSeconds = 1.6f;
    private const float BlinkSeconds = 0.13f;

    private readonly Image _looks;
    private readonly GameObject _body;
    private readonly Sprite _awake;
    private readonly Sprite _asleep;
    private readonly bool _isAsleep;
    private float _untilBlink;

    internal HeroCar(string paint, float width, bool isAsleep)
    {
        string name = $"scene/hero-car-{paint}";
        (_awake, _asleep, _isAsleep) = (Art.Get(name), Art.Get(name + "/asleep"), isAsleep);
        _looks = Kit.Picture(isAsleep ? _asleep : _awake, width);
        // It stands on its wheels while it breathes.
        _body = new GameObject("Body").At(0, -Size.Y / 2).Add(_looks.Object.At(0, Size.Y / 2));
        if (isAsleep)
            _body.Add(new GameObject("Snooze").At(width * 0.46f, Size.Y * 0.87f).With(new Snooze()).With(Kit.Picture("car/snooze", width * 0.25f)));
        new GameObject("Car").Add(_body).Add(this);
    }

    public override Vector2 Size => _looks.Size;

    public void OnFrame(float seconds)
    {
        if (_isAsleep)
            return;
        _untilBlink -= seconds;
        if (_untilBlink < -BlinkSeconds)
            _untilBlink = 3 + 3 * World.Current.Random.NextSingle();
        _looks.SpriteRenderer.Sprite = _untilBlink < 0 ? _asleep : _awake;
    }

    protected override void OnEnabled()
    {
        _untilBlink = 1 + 3 * World.Current.Random.NextSingle();
        _body.ScaleYTo(1.02f, BreathSeconds).From(1).With(Ease.InOutSine).Loop(-1, LoopMode.BackAndForth)
            .After(World.Current.Random.NextSingle() * BreathSeconds).Lasting();
    }

    protected override void OnDisabled() => Tweens.KillAll(_body);

    /// <summary>Rises and falls with the sleeper's breath.</summary>
    private sealed class Snooze : Component
    {
        private float _rest;

        protected override void OnCreated() => _rest = Transform.LocalPosition.Y;

        protected override void OnEnabled() => Object.MoveLocalYTo(_rest + 0.18f, BreathSeconds).From(_rest)
            .With(Ease.InOutSine).Loop(-1, LoopMode.BackAndForth).Lasting();

        protected override void OnDisabled() => Tweens.KillAll(Object);
    }
}
