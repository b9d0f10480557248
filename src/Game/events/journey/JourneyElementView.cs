using System.Numerics;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Journey;

/// <summary>Something that stands beside the road, as wide as the page.</summary>
public abstract class JourneyElementView(float height) : UIElement
{
    /// <summary>Cards stand right of the road.</summary>
    protected const float CardX = 1.5f, CardWidth = 6.9f;

    public sealed override Vector2 Size => new(ViewUtils.Portrait.X, height);

    /// <summary>On the grass between this card and the next one.</summary>
    private protected Roadside Roadside { get; } = Roadside.Create((height + JourneyPage.Gap) / 2);

    public abstract void SetModel(IJourneyItemViewModel item);
}
