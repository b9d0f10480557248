using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Sleeps in the garden below the road, whatever the traffic does. Only applause makes it look up.</summary>
public sealed class NappingCat : Component
{
    private const float BreathSeconds = 1.9f;

    private const float LooksFor = 1.5f;

    private readonly GameObject _eyes = new GameObject("Eyes").With(Part("board/cat/awake", 2));

    public static GameObject Create(out NappingCat cat)
    {
        cat = new NappingCat();
        cat._eyes.SetActive(false);
        var sleeper = new GameObject("Sleeper").With(cat).With(Part("board/cat/sleeper", 1)).Add(cat._eyes);
        return new GameObject("Cat").With(Part("board/cat/bed", 0)).Add(sleeper);
    }

    public void LookUp()
    {
        _eyes.SetActive(true);
        Object.PunchRotation(new Vector3(0, 0, -7), 0.5f, 3).Lasting();
        Tween.Delay(LooksFor, () => _eyes.SetActive(false), _eyes).Lasting();
    }

    protected override void OnEnabled() => Object.ScaleTo(1.035f, BreathSeconds).From(1)
        .With(Ease.InOutSine).Loop(-1, LoopMode.BackAndForth).Lasting();

    protected override void OnDisabled() => Tweens.KillAll(Object);

    private static SpriteRenderer Part(string name, int order) => new() { Sprite = Art.Get(name), Layer = Layers.Marks, Order = order };
}
