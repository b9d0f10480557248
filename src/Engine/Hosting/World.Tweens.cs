using Engine.Animation;

namespace Engine.Hosting;

public sealed partial class World
{
    public TweenRunner Tweens { get; } = new();
}
