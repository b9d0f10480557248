using Engine.Hosting;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>Hides its object now and then, so that scenery made from one template varies.</summary>
public sealed class RandomDisable : Component
{
    public float DisableProbability { get; init; } = 0.9f;

    protected override void OnCreated()
    {
        if (World.Current.Random.NextSingle() < DisableProbability)
            Object.SetActive(false);
    }
}
