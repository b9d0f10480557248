using Engine.Hosting;
using Engine.Time;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Events;

/// <summary>What a finished run brings, noted before the backend is told of the claim.</summary>
public sealed class RunClaim
{
    public string EventId { get; set; } = "";

    public CurrencyEarnReason Reason { get; set; }

    public List<RewardModel> Rewards { get; set; } = [];

    /// <summary>The player was first: decided before the claim, whose answer may tell of the next run.</summary>
    public bool IsWon { get; set; }
}

/// <summary>What was claimed on this device, for all events. It is saved in the same moment as what a claim brings.</summary>
public sealed class RunLedger(ISaveLoad<RunLedgerModel> saveLoad) : LocalService<RunLedgerModel>(saveLoad), IInitializable
{
    private const int SettledToRemember = 20;

    /// <summary>The claim of this event that nobody has confirmed yet.</summary>
    public RunClaim? OpenClaimOf(string name) => Model.OpenClaims.GetValueOrDefault(name);

    public bool IsSettled(string name, string eventId) => Model.Settled.Contains(KeyOf(name, eventId));

    /// <summary>Ends when the note is on disk.</summary>
    public async Task Note(string name, RunClaim claim)
    {
        Model.OpenClaims[name] = claim;
        Mark();
        for (int frames = 0; frames < 2; frames++) // whoever marks late in a frame is saved with the next one
            await World.Current.Time.NextFrame();
    }

    /// <summary>From now on nothing begins with this id.</summary>
    public void Settle(string name, string eventId)
    {
        if (OpenClaimOf(name)?.EventId == eventId)
            Model.OpenClaims.Remove(name);
        if (!IsSettled(name, eventId))
            Model.Settled.Add(KeyOf(name, eventId));
        if (Model.Settled.Count > SettledToRemember)
            Model.Settled.RemoveAt(0);
        Mark();
    }

    private static string KeyOf(string name, string eventId) => $"{name} {eventId}";
}

public sealed class RunLedgerModel
{
    /// <summary>By the name of the event's service.</summary>
    public Dictionary<string, RunClaim> OpenClaims { get; set; } = [];

    /// <summary>The latest ones of all events together.</summary>
    public List<string> Settled { get; set; } = [];
}
