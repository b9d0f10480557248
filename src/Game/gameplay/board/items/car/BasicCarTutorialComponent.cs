using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>Lifts a car above the veil of a tutorial that points at it.</summary>
public sealed class BasicCarTutorialComponent(GameObject car) : IComponent
{
    public void ActivateTutorial()
    {
        var group = car.Get<SortingGroup>() ?? car.Add(new SortingGroup { StandsAlone = true });
        group.Layer = Layers.Tutorial;
        group.Order = 1;
        group.IsEnabled = true;
    }

    public void DeactivateTutorial()
    {
        if (car.Get<SortingGroup>() is { } group)
            group.IsEnabled = false;
    }

    public void Dispose() => DeactivateTutorial();
}
