using Engine.Scenes;
using Modules.Infrastructure.Lists;

namespace Modules.Contexts.Home.Journey;

/// <summary>The hillside goes along with the list and begins anew after each of its tiles, so it never ends.</summary>
public sealed class JourneyBackgroundItemLooper(ScrollBar scrollBar, float distanceBetweenItems) : Component
{
    public void UpdateBackgroundItems()
    {
        float way = scrollBar.TotalDisplacement.Y;
        Transform.LocalPosition = Transform.LocalPosition with { Y = way - MathF.Round(way / distanceBetweenItems) * distanceBetweenItems };
    }

    protected override void OnCreated() => scrollBar.OnRowsPlaced += UpdateBackgroundItems;

    protected override void OnDestroyed() => scrollBar.OnRowsPlaced -= UpdateBackgroundItems;
}
