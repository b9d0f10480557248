using System.Numerics;
using Engine.Scenes;

namespace Modules.Contexts.Application.Reward;

/// <summary>
/// How rewards come to be seen: where they stand, and what they come out of. Places count from the centrepiece, in units.
/// </summary>
public sealed record RewardShow
{
    private static readonly Vector2[][] OnArc =
    [
        [new(0, 4.2f)],
        [new(-2.1f, 3.9f), new(2.1f, 3.9f)],
        [new(0, 4.6f), new(-2.9f, 2.6f), new(2.9f, 2.6f)],
        [new(-2.3f, 4), new(2.3f, 4), new(-2.9f, 0.6f), new(2.9f, 0.6f)],
        [new(0, 4.4f), new(-2.6f, 3), new(2.6f, 3), new(-3.2f, 0.2f), new(3.2f, 0.2f)],
        [new(-1.3f, 4.4f), new(1.3f, 4.4f), new(-3.7f, 2.6f), new(3.7f, 2.6f), new(-3.2f, -0.2f), new(3.2f, -0.2f)],
        [new(0, 4.9f), new(-2.6f, 4), new(2.6f, 4), new(-4, 1.6f), new(4, 1.6f), new(-3.6f, -0.9f), new(3.6f, -0.9f)],
        [new(-1.3f, 5), new(1.3f, 5), new(-3.8f, 4), new(3.8f, 4), new(-4.1f, 1.5f), new(4.1f, 1.5f), new(-3.6f, -1), new(3.6f, -1)],
    ];

    /// <summary>The first one large and high, the others in rows of three below it.</summary>
    public static RewardShow Plain { get; } = new();

    public string Title { get; init; } = "Rewards!";

    /// <summary>None: they grow where they stand.</summary>
    public Func<IRewardCentrepiece>? Centrepiece { get; init; }

    /// <summary>
    /// Where in the world the centrepiece was to be seen before. It comes flying from there, large, and waits for a tap until it opens;
    /// another tap collects.
    /// </summary>
    public Vector3? ComesFrom { get; init; }

    /// <summary>A picture as large as the view, seen at dusk. Without it home is hardly there.</summary>
    public string? Scenery { get; init; }

    /// <summary>Without it, as <see cref="Plain"/>.</summary>
    public Func<int, IReadOnlyList<Vector2>>? Places { get; init; }

    /// <summary>A chest in the middle that shakes and opens; the rewards stand on an arc over it.</summary>
    public static RewardShow FromChest(int chestType) => new() { Centrepiece = () => ChestView.Create(chestType, 3.9f), Places = Arc };

    private static IReadOnlyList<Vector2> Arc(int count) => OnArc[Math.Clamp(count, 1, OnArc.Length) - 1];
}

/// <summary>What rewards come out of.</summary>
public interface IRewardCentrepiece
{
    GameObject Object { get; }

    /// <summary>Seconds from now until the first reward comes out.</summary>
    float Open(float delay);
}
