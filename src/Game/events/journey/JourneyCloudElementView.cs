using Engine.Scenes;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Journey;

/// <summary>Where nothing is built yet: a row of clouds, as wide as any window. Those beyond the page are not drawn.</summary>
public sealed class JourneyCloudElementView : JourneyElementView
{
    public const float Height = 3;

    private const int PagesAside = 2;

    public JourneyCloudElementView()
        : base(Height)
    {
        var clouds = new GameObject("Clouds").With(this);
        for (int page = -PagesAside; page <= PagesAside; page++)
            clouds.Add(new GameObject("Two clouds").At(page * ViewUtils.Portrait.X, 0).Add(
                Picture("scene/cloud", 4.2f).Object.At(-2.9f, 0.3f), Picture("scene/cloud", 3).Object.At(2.2f, 0)));
    }

    public override void SetModel(IJourneyItemViewModel item)
    {
    }
}
