using Modules.Infrastructure;

namespace Game.Tests.Infrastructure;

public sealed class StateMachineTests
{
    private readonly StateMachine<char> _machine = new();
    private readonly List<string> _log = [];

    private sealed class State(char name, List<string> log, Action? onEnter) : IState<char>
    {
        public char StateType => name;

        public void Enter(char previousState)
        {
            log.Add($"{previousState}>{name}".TrimStart('\0'));
            onEnter?.Invoke();
            log.Add($"in {name}");
        }

        public void Exit(char nextState) => log.Add($"{name} out");
    }

    private void Add(char name, Action? onEnter = null) => _machine.AddState(new State(name, _log, onEnter));

    [Fact]
    public void Changes_asked_for_during_a_change_follow_it_in_order()
    {
        Add('A', () =>
        {
            _machine.ChangeState('B');
            _machine.ChangeState('C');
        });
        Add('B');
        Add('C');

        _machine.ChangeState('A');

        Assert.Equal([">A", "in A", "A out", "A>B", "in B", "B out", "B>C", "in C"], _log);
        Assert.Equal('C', _machine.GetState()!.StateType);
    }

    [Fact]
    public void A_change_that_fails_costs_neither_the_state_nor_the_next_change()
    {
        Add('A');
        Add('B', () => throw new InvalidOperationException("no way in"));
        _machine.ChangeState('A');

        Assert.Throws<KeyNotFoundException>(() => _machine.ChangeState('X'));
        Assert.Equal('A', _machine.GetState()!.StateType);
        Assert.Throws<InvalidOperationException>(() => _machine.ChangeState('B'));
        _machine.ChangeState('A');

        Assert.Equal([">A", "in A", "A out", "A>B", "B out", "B>A", "in A"], _log);
    }
}
