using Game.Tests.LevelFiles;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.GamePlay.Motion;
using Modules.Infrastructure;

namespace Game.Tests.Play;

public sealed class MonkeyTests : GameRun
{
    /// <param name="level">At 26 and 36 boosters are introduced; later all are there.</param>
    [Theory]
    [InlineData(1, 24)]
    [InlineData(2, 50)]
    [InlineData(3, 24)]
    public void Nothing_that_a_finger_does_ends_the_game(int seed, int level)
    {
        Start(level);
        Inventory.Earn(CurrencyType.Coin, 1_000_000);
        var used = new HashSet<GameActionType>();
        SignalBus.Get<OnUserActionSignal>().Subscribe(action => used.Add(action.GameActionType));
        SignalBus.Get<VisibleCurrencyAmountIsChangedSignal>().Subscribe((type, amount) => Assert.True(amount >= 0, $"{amount} {type}"));
        // Small boards, so that it wins and loses often.
        Game.Open(LevelTexts.Board("RBYRBY\nRBYGGG"), LevelTexts.Board("RRRBBB"));
        new Monkey(Game, seed).Play(3000);

        Game.RunUntil(() => Game.CanGoOn, "the game goes on");
        Assert.True(Player.GetLevel() > level, "It never won.");
        if (level > 36)
            Assert.Subset(used, new HashSet<GameActionType> { GameActionType.UseUndo, GameActionType.UseShuffle, GameActionType.UseSuperUndo,
                GameActionType.UseMagnet });
    }

    [Theory]
    [InlineData(4)]
    [InlineData(5)]
    public void Nothing_that_a_finger_does_at_home_leads_to_a_dead_end(int seed)
    {
        Start(24);
        // Without lives and coins it stays there, until a video or half an hour has brought a life.
        Inventory.Spend(CurrencySpendReason.None, CurrencyType.Life, Lives);
        Inventory.Spend(CurrencySpendReason.None, CurrencyType.Coin, Coins);
        new Monkey(Game, seed).Play(2500);

        Game.RunUntil(() => Game.CanGoOn, "the game goes on");
    }
}
