namespace Modules.Infrastructure;

/// <summary>How a button gives way under the finger. Distances in units, times in seconds.</summary>
public sealed class TouchAnimationConfig
{
    public static readonly TouchAnimationConfig Default = new();

    public float Depth { get; init; } = 0.06f;

    public float SinkDuration { get; init; } = 0.06f;

    public float RiseDuration { get; init; } = 0.14f;

    /// <summary>Set for buttons that show a press in their own way.</summary>
    public bool UseOriginalScale { get; init; }
}
