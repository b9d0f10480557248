namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Where a car looks when it has wound up.</summary>
public enum TakeOffHeading
{
    /// <summary>Along its road.</summary>
    Road,

    /// <summary>Towards the holder.</summary>
    Resting,

    /// <summary>Where it looked before.</summary>
    Unchanged,
}

public enum Exhaust
{
    Always,

    /// <summary>Not before it drives by itself.</summary>
    Driving,

    Never,
}

public enum AtClosedGate
{
    /// <summary>Stands until it opens.</summary>
    Waits,

    /// <summary>Asks again and again, with a start each time.</summary>
    AsksAgain,

    KeepsRolling,
}

/// <summary>What sets a kind of move apart from an ordinary drive, in one table.</summary>
public sealed record MoveTraits
{
    private static readonly MoveTraits[] Table =
    [
        .. Enum.GetValues<PathActionType>().Select(action => action switch
        {
            PathActionType.BoardToStack => new MoveTraits { FollowsNewRoads = true, LeavesSkidMarks = true },
            PathActionType.SuperUndoToStack => new MoveTraits
            {
                IsRolling = true,
                Exhaust = Exhaust.Never,
                Rotation = RotationState.BackwardsSuperUndoToStackRotation,
            },
            PathActionType.StackToSuperUndo => new MoveTraits
            {
                TakeOffHeading = TakeOffHeading.Resting,
                Rotation = RotationState.StackToSuperUndoRotation,
            },
            PathActionType.BoardToBoardUndo => new MoveTraits
            {
                LeavesSkidMarks = true,
                AtClosedGate = AtClosedGate.AsksAgain,
                TakeOffHeading = TakeOffHeading.Unchanged,
                Exhaust = Exhaust.Never,
            },
            PathActionType.StackToBoardUndo => new MoveTraits
            {
                LeavesSkidMarks = true,
                AtClosedGate = AtClosedGate.AsksAgain,
                Exhaust = Exhaust.Never,
            },
            PathActionType.UndoOnSuperUndo => new MoveTraits
            {
                Exhaust = Exhaust.Driving,
                Rotation = RotationState.UndoOnSuperUndoRotation,
            },
            PathActionType.SuperUndoRelocation => Relocation with { IgnoresTaps = true },
            PathActionType.StackRelocation => Relocation with { Velocity = VelocityState.StackVelocity },
            PathActionType.TunnelSpawn => new MoveTraits
            {
                IsThroughTunnel = true,
                IgnoresTaps = true,
                AtClosedGate = AtClosedGate.KeepsRolling,
                Exhaust = Exhaust.Never,
                Velocity = VelocityState.TunnelSpawnVelocity,
            },
            PathActionType.TunnelUndoSpawn => new MoveTraits
            {
                IsThroughTunnel = true,
                IgnoresTaps = true,
                TakeOffHeading = TakeOffHeading.Unchanged,
                Rotation = RotationState.TunnelUndoRotation,
            },
            PathActionType.MagnetCall => new MoveTraits { IsCarried = true, Exhaust = Exhaust.Driving },
            PathActionType.ShuffleCall => new MoveTraits { Exhaust = Exhaust.Driving },
            _ => new MoveTraits(),
        }),
    ];

    /// <summary>The magnet holds the car: nothing here moves it.</summary>
    public bool IsCarried { get; private init; }

    /// <summary>In or out of a tunnel: the car grows or shrinks instead of squashing.</summary>
    public bool IsThroughTunnel { get; private init; }

    /// <summary>From one place of a row to the next: always upright.</summary>
    public bool IsMovedInRow { get; private init; }

    /// <summary>Needs no wind-up, the car is on wheels already.</summary>
    public bool IsRolling { get; private init; }

    /// <summary>Doesn't shake its head when tapped.</summary>
    public bool IgnoresTaps { get; private init; }

    /// <summary>When it has to wait, it takes the road that leads on by now.</summary>
    public bool FollowsNewRoads { get; private init; }

    public bool LeavesSkidMarks { get; private init; }

    public AtClosedGate AtClosedGate { get; private init; }

    public TakeOffHeading TakeOffHeading { get; private init; }

    public Exhaust Exhaust { get; private init; }

    /// <summary>The one way in which the car turns, whatever its road.</summary>
    public RotationState? Rotation { get; private init; }

    public VelocityState? Velocity { get; private init; }

    private static MoveTraits Relocation => new()
    {
        IsMovedInRow = true,
        IsRolling = true,
        TakeOffHeading = TakeOffHeading.Resting,
        Exhaust = Exhaust.Never,
        Rotation = RotationState.RelocationRotation,
    };

    public static MoveTraits Of(PathActionType action) => Table[(int)action];
}
