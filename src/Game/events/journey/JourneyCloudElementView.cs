using Engine.Scenes;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Journey;

/// <summary>Where nothing is built yet.</summary>
public sealed class JourneyCloudElementView : JourneyElementView
{
    public const float Height = 3;

    public JourneyCloudElementView()
        : base(Height) => new GameObject("Clouds").With(this).Add(
            Picture("scene/cloud", 4.2f).Object.At(-2.9f, 0.3f), Picture("scene/cloud", 3).Object.At(2.2f, 0));

    public override void SetModel(IJourneyItemViewModel item)
    {
    }
}
