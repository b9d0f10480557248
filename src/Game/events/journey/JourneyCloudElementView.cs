using Engine.Scenes;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Journey;

/// <summary>Where nothing is built yet.</summary>
public sealed class JourneyCloudElementView : JourneyElementView
{
    public const float Height = 5;

    public JourneyCloudElementView()
        : base(Height) => new GameObject("Clouds").With(this).Add(
            Picture("scene/cloud-bank").Object.At(0, 1.2f), Picture("scene/cloud", 4.2f).Object.At(-2.9f, -0.7f),
            Picture("scene/cloud", 3).Object.At(2.2f, -1));

    public override void SetModel(IJourneyItemViewModel item)
    {
    }
}
