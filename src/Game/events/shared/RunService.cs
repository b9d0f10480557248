using Engine.Hosting;
using Engine.Time;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Events;

/// <summary>
/// Keeps current what runs for a while: asks the backend at the start, in its rhythm and after the end, and lets the event keep only
/// answers that count. docs/events.md has an example.
/// </summary>
/// <typeparam name="TAnswer">What the backend tells of a run.</typeparam>
public abstract class RunService<TAnswer> : IService, IDataInitializable, IIntervalUpdate
    where TAnswer : class, IRun
{
    [Inject] private readonly CustomUpdater _updater = null!;
    [Inject] private readonly RunLedger _ledger = null!;
    [Inject] private readonly RewardService _rewards = null!;
    private SecondTimer _nextChange = null!;
    private int _asked;
    private int _counting; // questions before this one are out of date
    private int _changesUnderWay;
    private bool _isDue;
    private bool _isClaiming;

    /// <summary>The run that is kept; none when nothing is known.</summary>
    public abstract IRun? Run { get; }

    /// <summary>Which run the player's progress belongs to. An event that keeps it through a pause remembers the id.</summary>
    protected virtual string LastEventId => Run?.EventId ?? "";

    /// <summary>0: the common rhythm.</summary>
    protected virtual float AskingInterval => 0;

    /// <summary>When it is time to ask, the question waits for the end of a level.</summary>
    protected virtual bool WaitsForLevelEnd => false;

    /// <summary>The question after the run's end waits for it, too.</summary>
    protected virtual bool WaitsForLevelEndWhenOver => false;

    /// <summary>Status 425 means that no run is left. Otherwise it changes nothing.</summary>
    protected virtual bool EndsWhenNotAvailable => false;

    /// <summary>A run past its end is waited for until the backend has closed it, also one that isn't kept. Otherwise it begins nothing.</summary>
    protected virtual bool WaitsUntilClosed => false;

    private string Name => GetType().Name;

    /// <summary>It stays so while the backend can't be reached.</summary>
    private bool IsOver => Run is { } run && DateOf(run.FinishTime) <= TimeProvider.UtcNow;

    /// <summary>
    /// It began while the clock was far ahead, and would last until then. One that is less than its own length ahead stays, with all that the
    /// player has in it.
    /// </summary>
    private bool WasClockAhead => Run is { } run && DateOf(run.StartTime) - TimeProvider.UtcNow > DateOf(run.FinishTime) - DateOf(run.StartTime);

    public virtual void Initialize()
    {
        _nextChange ??= new SecondTimer(_updater);
        if (AskingInterval > 0)
            _updater.AddIntervalUpdate(this, AskingInterval);
        else
            SignalBus.Get<CustomIntervalUpdateSignal>().Subscribe(IntervalUpdate);
        SignalBus.Get<LevelWinSignal>().Subscribe(OnLevelEnd);
        SignalBus.Get<LevelLoseSignal>().Subscribe(OnLevelEnd);
        AwaitNextChange(); // after a restart the run is known already
    }

    public virtual void Dispose()
    {
        _updater.RemoveIntervalUpdate(this);
        _nextChange.Cancel();
    }

    public virtual void InitializeData()
    {
        AwaitNextChange();
        AskFirst().Forget();
    }

    public void IntervalUpdate() => AskNowOrAtLevelEnd(IsOver ? WaitsForLevelEndWhenOver : WaitsForLevelEnd);

    /// <summary>Asks if the state wants it. Also for a won level, and whenever else an event wants to know.</summary>
    public void TryFetchCurrentEvent() => FetchIfWanted().Forget();

    /// <summary>1970 without a run.</summary>
    public virtual DateTime GetEndDate() => DateOf(Run?.FinishTime ?? 0);

    public long GetStartTimeAsUnix() => Run?.StartTime ?? 0;

    /// <summary>Negative after the end, 0 without a run.</summary>
    public virtual int GetRemainingSeconds() => Run is null ? 0 : (int)(GetEndDate() - TimeProvider.UtcNow).TotalSeconds;

    /// <summary>At the start of the game.</summary>
    protected virtual Task AskFirst() => FetchIfWanted();

    /// <summary>Whether the state wants an answer. It is asked again when the answer comes.</summary>
    protected abstract bool ShouldAsk();

    protected abstract Task<ApiResponse<TAnswer>> Ask();

    /// <summary>Keeps what the backend told. It came in time, and its run goes on or may begin.</summary>
    /// <param name="answer">None: nothing runs any more.</param>
    /// <param name="isNew">Another run than <see cref="LastEventId"/>: the player begins anew.</param>
    protected abstract void Keep(TAnswer? answer, bool isNew);

    protected abstract void UpdateState();

    /// <summary>What was asked or answered couldn't be worked with. An event may report that under a name of its own.</summary>
    protected virtual void OnFetchFailed(Exception error) => World.Current.Report(error);

    /// <summary>A noted claim was confirmed, and its rewards are given.</summary>
    protected virtual void OnPaid(RunClaim claim)
    {
    }

    /// <summary>For an event that pays without the backend: nothing begins with this run's id any more, and older answers are dropped.</summary>
    protected void Settle()
    {
        if (Run is not { } run)
            return;
        ForgetQuestions();
        _ledger.Settle(Name, run.EventId);
    }

    /// <summary>Nothing begins with this id any more. If the backend still tells of it, the claim got lost.</summary>
    protected bool WasSettled(string eventId) => _ledger.IsSettled(Name, eventId);

    /// <summary>
    /// For a tournament that waits to be claimed, but ended before the player ever saw one, and owes him nothing: it is closed without a
    /// word, and the next one is the answer.
    /// </summary>
    protected static async Task<ApiResponse<TAnswer>> PassOver<T>(Func<Task<ApiResponse<T>>> claim)
        where T : class, TAnswer
    {
        var next = await claim();
        return new ApiResponse<TAnswer>(next.Success, next.Message, next.StatusCode, next.Data);
    }

    /// <summary>For a call that changes the run, such as joining one: answers to all that was asked for before are dropped.</summary>
    protected async Task<ApiResponse<T>> AskInstead<T>(Func<Task<ApiResponse<T>>> ask)
        where T : class, TAnswer
    {
        ForgetQuestions();
        _changesUnderWay++;
        try
        {
            var answer = await ask();
            if (answer.Success)
                Take(answer.Data);
            return answer;
        }
        finally
        {
            _changesUnderWay--;
        }
    }

    /// <summary>
    /// Claims the finished run. What it brings is noted first and paid once, at the latest when the backend tells of another run. True when
    /// it was paid now: the rewards are queued under the claim's reason, to be shown. On false the player may try again.
    /// </summary>
    protected async Task<bool> Claim<T>(RunClaim claim, Func<Task<ApiResponse<T>>> send)
        where T : class, TAnswer
    {
        if (_isClaiming || Run is not { } run)
            return false;
        _isClaiming = true;
        try
        {
            ForgetQuestions();
            claim.EventId = run.EventId;
            await _ledger.Note(Name, claim);
            var answer = await AskInstead(async () =>
            {
                var confirmed = await send();
                if (confirmed.Success)
                    Pay(claim);
                return confirmed;
            });
            // A lost answer or a refusal may mean that it is claimed already, and the closed run alone tells nothing of the next.
            if (!answer.Success || Run is null)
                await Fetch(isWanted: () => true);
            return _ledger.IsSettled(Name, claim.EventId);
        }
        finally
        {
            _isClaiming = false;
        }
    }

    private static DateTime DateOf(long seconds) => DateTimeOffset.FromUnixTimeSeconds(seconds).UtcDateTime;

    private void OnLevelEnd()
    {
        if (_isDue)
            TryFetchCurrentEvent();
    }

    private void AskNowOrAtLevelEnd(bool waits)
    {
        if (waits)
            _isDue = true;
        else
            TryFetchCurrentEvent();
    }

    private void ForgetQuestions() => _counting = ++_asked;

    private async Task FetchIfWanted()
    {
        try
        {
            UpdateState(); // the player's level may have changed it
            _isDue = !IsWanted(); // the next won level may lead to the event
            if (!_isDue && !_isClaiming && _changesUnderWay == 0)
                await Fetch(IsWanted);
        }
        catch (Exception error)
        {
            OnFetchFailed(error);
        }

        bool IsWanted() => ShouldAsk() || WasClockAhead;
    }

    private async Task Fetch(Func<bool> isWanted)
    {
        int question = ++_asked;
        var answer = await Ask();
        bool isOver = answer.IsNotAvailable() && EndsWhenNotAvailable;
        _isDue |= !answer.Success && !answer.IsNotAvailable(); // got lost: not a whole interval later, but with the next level
        if (question < _counting || !answer.Success && !isOver || !isWanted())
            return;
        _counting = question;
        Take(answer.Data);
    }

    private void Take(TAnswer? answer)
    {
        string id = answer?.EventId ?? "";
        if (_ledger.OpenClaimOf(Name) is { } claim && id.Length > 0 && (id != claim.EventId || answer!.IsSettled))
            Pay(claim);
        bool isKnown = id.Length > 0 && id == Run?.EventId;
        bool isSettled = answer is { IsSettled: true } || isKnown && Run is { IsSettled: true } || _ledger.IsSettled(Name, id);
        if (id.Length == 0 || isKnown && isSettled)
            KeepNone();
        else if (isKnown || !isSettled && (answer!.IsFinished || WaitsUntilClosed || DateOf(answer.FinishTime) > TimeProvider.UtcNow))
            Keep(answer, isNew: id != LastEventId);
        else if (_ledger.IsSettled(Name, Run?.EventId ?? ""))
            KeepNone(); // claimed, and what follows is over already: the device was asleep
        AwaitNextChange();
        UpdateState();
    }

    private void KeepNone()
    {
        if (Run is not null)
            Keep(null, isNew: false);
    }

    private void Pay(RunClaim claim)
    {
        _ledger.Settle(Name, claim.EventId);
        if (claim.Rewards.Count > 0 && _isClaiming)
            _rewards.QueueRewards(claim.Reason, claim.Rewards);
        else if (claim.Rewards.Count > 0)
            _rewards.GiveDirectlyRewards(claim.Reason, claim.Rewards);
        OnPaid(claim);
    }

    /// <summary>The state changes by itself when the run begins and when it ends. A second later the backend knows what follows.</summary>
    private void AwaitNextChange()
    {
        if (Run is not { } run)
            _nextChange.Cancel();
        else if (DateOf(run.StartTime) > TimeProvider.UtcNow)
            _nextChange.Start(OnBegun, DateOf(run.StartTime));
        else
            _nextChange.Start(OnOver, DateOf(run.FinishTime));
    }

    private void OnBegun()
    {
        UpdateState();
        AwaitNextChange();
    }

    private void OnOver()
    {
        UpdateState();
        _nextChange.Start(() => AskNowOrAtLevelEnd(WaitsForLevelEndWhenOver), TimeProvider.UtcNow.AddSeconds(1));
    }
}
