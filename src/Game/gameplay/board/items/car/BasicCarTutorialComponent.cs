using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>Lifts a car above the veil of a tutorial that points at it, and lights it from below.</summary>
public sealed class BasicCarTutorialComponent(GameObject car) : IComponent
{
    private const float SpotSize = 1.75f;

    private static readonly Color Warm = Color.Hex(0xFFF0A0, 0.95f);

    private GameObject? _spot;

    public void ActivateTutorial()
    {
        var group = car.Get<SortingGroup>() ?? car.Add(new SortingGroup { StandsAlone = true });
        group.Layer = Layers.Tutorial;
        group.Order = 1;
        group.IsEnabled = true;
        if (_spot is null)
            car.Add(_spot = new GameObject("Spot").With(new SpriteRenderer
            {
                Sprite = Art.Get("car/glow"), Size = new(SpotSize), Color = Warm, Layer = Layers.Marks, Order = -1,
            }));
        _spot.SetActive(true);
    }

    public void DeactivateTutorial()
    {
        if (car.Get<SortingGroup>() is { } group)
            group.IsEnabled = false;
        _spot?.SetActive(false);
    }

    public void Dispose() => DeactivateTutorial();
}
