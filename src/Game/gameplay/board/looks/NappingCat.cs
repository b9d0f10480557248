using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Sleeps in the garden below the road, whatever the traffic does.</summary>
public sealed class NappingCat : Component
{
    private const float BreathSeconds = 1.9f;

    public static GameObject Create()
    {
        var sleeper = new GameObject("Sleeper").With(new NappingCat()).With(Part("board/cat/sleeper", 1));
        return new GameObject("Cat").With(Part("board/cat/bed", 0)).Add(sleeper);
    }

    protected override void OnEnabled() => Object.ScaleTo(1.035f, BreathSeconds).From(1)
        .With(Ease.InOutSine).Loop(-1, LoopMode.BackAndForth).Lasting();

    protected override void OnDisabled() => Tweens.KillAll(Object);

    private static SpriteRenderer Part(string name, int order) => new() { Sprite = Art.Get(name), Layer = Layers.Marks, Order = order };
}
