namespace Modules.Infrastructure;

public interface IState<T>
{
    T StateType { get; }

    void Enter(T? previousState)
    {
    }

    void Exit(T? nextState)
    {
    }
}

/// <summary>
/// One state at a time. States may ask for the next change from within Enter or Exit; it waits until the running one is complete.
/// </summary>
public sealed class StateMachine<T> where T : notnull
{
    private readonly Dictionary<T, IState<T>> _states = [];
    private readonly Queue<IState<T>> _queue = [];
    private IState<T>? _currentState;
    private bool _isChangingState;

    public void AddState(IState<T> state) => _states[state.StateType] = state;

    public IState<T>? GetState() => _currentState;

    public void ChangeState(T stateType)
    {
        // Looked up before anything happens: a state that nobody added must not cost the current one.
        _queue.Enqueue(_states[stateType]);
        if (_isChangingState)
            return;

        _isChangingState = true;
        try
        {
            while (_queue.TryDequeue(out var next))
                Change(next);
        }
        finally
        {
            _isChangingState = false;
            _queue.Clear();
        }
    }

    private void Change(IState<T> next)
    {
        var previous = _currentState;
        previous?.Exit(next.StateType);
        _currentState = next;
        next.Enter(previous is null ? default : previous.StateType);
    }
}
