using Engine.Animation;

namespace Engine.Hosting;

public sealed partial class World
{
    public TweenRunner Tweens { get; } = new();

    partial void MoveTweens(float seconds) => Tweens.Update(seconds);
}
