namespace Modules.Contexts.Home.Events;

/// <summary>
/// One run of an event or offer, as the backend tells of it and as it is kept. Each has wire names of its own, so each answer says which
/// of its members these are. Times in seconds since 1970.
/// </summary>
public interface IRun
{
    string EventId { get; }

    long StartTime { get; }

    long FinishTime { get; }

    /// <summary>The backend has closed it. Only a tournament or race says so: it is taken after its end, too, until it is claimed.</summary>
    bool IsFinished => false;

    /// <summary>It was claimed, and brings nothing any more.</summary>
    bool IsSettled => false;
}
