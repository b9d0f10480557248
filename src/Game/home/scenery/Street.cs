using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Scenery;

/// <summary>The hill town behind the home page: late afternoon, clouds on their way, cars that nap or look around.</summary>
public static class Street
{
    public static GameObject Create() => new GameObject("Street").With(new SortingGroup { Layer = Layers.Flat, Order = -100 }).Add(
        Kit.Filling(Kit.Picture("scene/poster-bay", Kit.View.X)).Object,
        HeroCar.Create("yellow", 2.2f, isAsleep: true).Object.At(-2.1f, -3.2f),
        HeroCar.Create("turquoise", 2.4f).Object.At(2, -3.45f),
        HeroCar.Create("red", 3.4f).Object.At(-0.1f, -4.6f));
}
