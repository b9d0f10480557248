using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Sync;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;

namespace Game.Tests.Events;

/// <summary>A live event as short as one can be: a regatta every week, for whose end there are coins. docs/events.md shows it.</summary>
internal static class Regattas
{
    public const int Prize = 300;

    public static void Install(GameFeatures game) => Install<RegattaService>(game);

    public static void Install<T>(GameFeatures game)
        where T : RegattaService
    {
        game.Services.RegisterSingleton<RegattaService, T>();
        game.Services.RegisterSingleton<RegattaStateService>();
        game.Services.RegisterSingleton<RegattaRemoteService>();
        game.Services.RegisterSingletonUsingInstance(new RegattaDataService(new SaveLoad<RegattaModel>("RegattaModel")));
        game.Backend.Add(new RegattaBackend());
    }
}

internal sealed class RegattaStateChangedSignal : Signal;

internal enum RegattaState
{
    NoCache,
    InProgress,
    TimeIsUp,
    Result,
}

internal sealed class RegattaAnswer : IRun
{
    public string EventId { get; set; } = "";

    public long StartTime { get; set; }

    public long FinishTime { get; set; }

    public bool IsFinished { get; set; }

    public bool IsClaimed { get; set; }

    bool IRun.IsSettled => IsClaimed;
}

internal sealed class RegattaModel
{
    public RegattaAnswer? Run { get; set; }

    public int Started { get; set; }
}

internal sealed class RegattaDataService(ISaveLoad<RegattaModel> saveLoad) : LocalService<RegattaModel>(saveLoad), IInitializable
{
    public RegattaAnswer? Run => Model.Run;

    public int Started => Model.Started;

    public void Keep(RegattaAnswer? run, bool isNew)
    {
        (Model.Run, Model.Started) = (run, Model.Started + (isNew ? 1 : 0));
        Mark();
    }
}

internal sealed class RegattaRemoteService(HttpProxy httpProxy, BackendEnvironmentConfig config) : RemoteService(httpProxy, config)
{
    public Task<ApiResponse<RegattaAnswer>> Get() => Post<RegattaAnswer>(_ => RegattaBackend.GetUrl, new { });

    public Task<ApiResponse<RegattaAnswer>> Claim() => Post<RegattaAnswer>(_ => RegattaBackend.ClaimUrl, new { });
}

internal sealed class RegattaStateService(RegattaService regatta) : RunStateService<RegattaState, RegattaStateChangedSignal>
{
    public override RegattaState GetState() =>
        regatta.Run is not { } run ? RegattaState.NoCache
        : regatta.GetRemainingSeconds() > 0 ? RegattaState.InProgress
        : run.IsFinished ? RegattaState.Result
        : RegattaState.TimeIsUp;
}

internal class RegattaService(RegattaStateService state, RegattaDataService data, RegattaRemoteService remote) : RunService<RegattaAnswer>
{
    public override RegattaAnswer? Run => data.Run;

    protected override float AskingInterval => 120;

    public Task<bool> ClaimPrize() => Claim(
        new RunClaim { Reason = CurrencyEarnReason.WeeklyTournament,
            Rewards = [new RewardModel { CurrencyType = CurrencyType.Coin, Amount = Regattas.Prize }] },
        remote.Claim);

    public void Forfeit() => Settle();

    protected override bool ShouldAsk() => state.GetState() != RegattaState.Result;

    protected override Task<ApiResponse<RegattaAnswer>> Ask() => remote.Get();

    protected override void Keep(RegattaAnswer? answer, bool isNew) => data.Keep(answer, isNew);

    protected override void UpdateState() => state.UpdateState();
}

internal sealed class PatientRegattaService(RegattaStateService state, RegattaDataService data, RegattaRemoteService remote)
    : RegattaService(state, data, remote)
{
    protected override bool WaitsForLevelEnd => true;
}

/// <summary>Each player's regatta is answered until it is claimed, then the next one.</summary>
internal sealed class RegattaBackend : IBackendPart
{
    public const string GetUrl = BuiltInBackend.Address + "events/regatta", ClaimUrl = GetUrl + "/claim";

    public static EventSchedule Calendar { get; } =
        new("regatta", new DateTime(2024, 1, 1, 15, 0, 0, DateTimeKind.Utc), TimeSpan.FromDays(7), TimeSpan.FromDays(7));

    public void AddTo(BuiltInBackend backend)
    {
        backend.Post(GetUrl, call => Answer(Calendar.OwnOf(call.Player, call.Now), call.Now));
        backend.Post(ClaimUrl, call => Answer(Calendar.ClaimOwn(call.Player, call.Now), call.Now));
    }

    private static BackendAnswer Answer(EventWindow run, DateTime now) =>
        BackendAnswer.Of(new { eventId = run.Id, startTime = run.StartTime, finishTime = run.FinishTime, isFinished = run.End <= now });
}
