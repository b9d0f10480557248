namespace Modules.Contexts.Application.Tooltips;

/// <summary>The bubble that tells what a thing holds. Units and seconds.</summary>
public sealed class ToolbarConfig
{
    public float ContentSize { get; init; } = 0.95f;

    public float XDistanceBetweenContents { get; init; } = 1.5f;

    public float YDistanceBetweenContents { get; init; } = 1.55f;

    public int MostInRow { get; init; } = 4;

    /// <summary>The body stays this far inside the view.</summary>
    public float OutOfScreenOffsetFactor { get; init; } = 0.2f;

    public float StartScale { get; init; } = 0.7f;

    public float ToolbarWithTextScaleDuration { get; init; } = 0.18f;

    /// <summary>Between the tip and the body.</summary>
    public float ConstantArrowHeight { get; init; } = 0.35f;

    /// <summary>How near the tip may come to a side of the body.</summary>
    public float TipMargin { get; init; } = 0.75f;
}
