using Modules.Contexts.Application.Inventory;
using Modules.Infrastructure;

namespace Game.Tests.Home;

public sealed class CounterTests : GameRun
{
    private readonly CurrencyDisplayerController _lives;

    public CounterTests()
    {
        Start(24);
        _lives = CounterOf(CurrencyType.Life);
    }

    [Fact]
    public void Lives_show_their_number_and_the_time_to_the_next_one()
    {
        Assert.Equal(("5", "Full"), Shown());
        Inventory.Spend(CurrencySpendReason.None, CurrencyType.Life, 2);
        Host.Run(63);
        Assert.Equal("3", Shown().Number);
        Assert.StartsWith("28:5", Shown().Clock);
    }

    [Fact]
    public void Coins_are_counted_as_they_come_and_go()
    {
        var coins = CounterOf(CurrencyType.Coin);
        int before = int.Parse(coins.AmountText.Text);
        Inventory.Earn(CurrencyType.Coin, 70);
        Inventory.Spend(CurrencySpendReason.None, CurrencyType.Coin, 30);

        Assert.Equal($"{before + 40}", coins.AmountText.Text);
    }

    [Fact]
    public void Millions_of_coins_leave_their_icon_in_sight()
    {
        Inventory.Earn(CurrencyType.Coin, 8_888_888);
        Host.Run(1);
        var label = CounterOf(CurrencyType.Coin).AmountText;
        var counter = label.Object.GetAbove<CounterView>()!;
        float left = label.Transform.Position.X - label.Size.X * label.Transform.Scale.X / 2;
        Assert.True(left > counter.Icon!.Transform.Position.X + counter.Icon.Size.X / 2 - 0.1f);
    }

    [Fact]
    public void Limitless_lives_show_when_they_end()
    {
        Inventory.EarnLimitless(CurrencyType.Life, TimeSpan.FromHours(27.5));
        Host.Run(1);
        Assert.Equal("1d 3h", Shown().Clock);
        Assert.False(_lives.AmountText.Object.IsActive);

        Clock.Advance(TimeSpan.FromHours(28));
        Host.Run(1.1);
        Assert.Equal(("5", "Full"), Shown());
        Assert.True(_lives.AmountText.Object.IsActive);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void The_heart_offers_lives_only_while_some_are_missing(int missing, bool offers)
    {
        Inventory.Spend(CurrencySpendReason.None, CurrencyType.Life, missing);
        SignalBus.Get<OpenPopUpSignal>().UnsubscribeAll(); // only the question counts here
        bool isAsked = false;
        SignalBus.Get<OpenPopUpSignal>().Subscribe(arguments => isAsked = arguments is RefillPopupArguments);
        Game.TapAt(_lives.Transform.Position);

        Assert.Equal(offers, isAsked);
    }

    private CurrencyDisplayerController CounterOf(CurrencyType type) =>
        World.Scenes.Find("HomeScene")!.Roots.SelectMany(root => root.GetAllBelow<CurrencyDisplayerController>())
            .Single(counter => counter.CurrencyType == type);

    private (string Number, string Clock) Shown() => (_lives.AmountText.Text, _lives.RemainingDurationText!.Text);
}
