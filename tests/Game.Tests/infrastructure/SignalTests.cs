using Engine.Hosting;
using Modules.Infrastructure;
using Shared;

namespace Game.Tests.Infrastructure;

public sealed class SignalTests : GameTest
{
    private readonly List<string> _log = [];

    private void A(int number) => _log.Add($"A{number}");

    private void B(int number) => _log.Add($"B{number}");

    [Fact]
    public void Handlers_run_in_order_and_one_unsubscribe_takes_the_last_of_equal_ones()
    {
        var signal = SignalBus.Get<UpdateInLevelDurationSignal>();
        signal.Subscribe(A);
        signal.Subscribe(B);
        signal.Subscribe(A);
        signal.Invoke(1);
        signal.Unsubscribe(A);
        SignalBus.Get<UpdateInLevelDurationSignal>().Invoke(2);
        signal.Unsubscribe(B);
        signal.Unsubscribe(B);
        signal.Invoke(3);

        Assert.Equal(["A1", "B1", "A1", "A2", "B2", "A3"], _log);
    }

    [Fact]
    public void A_change_during_a_raise_counts_from_the_next()
    {
        var signal = SignalBus.Get<UpdateInLevelDurationSignal>();
        signal.Subscribe(Meddle);
        signal.Subscribe(A);

        signal.Invoke(1);
        signal.Invoke(2);

        Assert.Equal(["A1", "B2"], _log);

        void Meddle(int number)
        {
            signal.Unsubscribe(A);
            signal.Unsubscribe(Meddle);
            signal.Subscribe(B);
        }
    }

    private sealed class Listener(List<string> log) : Engine.Scenes.Component
    {
        public void Hear() => log.Add("heard");
    }

    [Fact]
    public void A_subscription_ends_with_its_component_or_its_container()
    {
        var (component, service) = (new Listener(_log), new Listener(_log));
        var container = new Container();
        container.RegisterSingletonUsingInstance(service);
        var shown = Scene.Add(new Engine.Scenes.GameObject().With(component));
        var signal = SignalBus.Get<LevelWinSignal>();
        signal.Subscribe(component.Hear);
        signal.Subscribe(service.Hear);

        signal.Invoke();
        shown.Destroy();
        signal.Invoke();
        container.Dispose();
        signal.Invoke();

        Assert.Equal(["heard", "heard", "heard"], _log);
        Assert.Equal(0, signal.HandlerCount);
    }

    [Fact]
    public void A_raise_costs_no_memory()
    {
        var signal = SignalBus.Get<CustomUpdateSignal>();
        float sum = 0;
        signal.Subscribe(seconds => sum += seconds);
        signal.Invoke(1);

        Memory.AssertNoneIsAllocated(() =>
        {
            for (int i = 0; i < 100; i++)
                SignalBus.Get<CustomUpdateSignal>().Invoke(1);
        });
        Assert.InRange(sum, 101, 10_000);
    }

    [Fact]
    public void A_new_game_hears_nothing_of_the_old_one()
    {
        SignalBus.Get<LevelWinSignal>().Subscribe(() => _log.Add("old"));

        using var next = new HeadlessHost();
        SignalBus.Get<LevelWinSignal>().Invoke();

        Assert.Empty(_log);
        Assert.Equal(0, SignalBus.Bus.HandlerCount);
    }
}
