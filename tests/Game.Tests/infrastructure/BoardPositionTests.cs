using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Game.Tests.Infrastructure;

public class BoardPositionTests
{
    [Fact]
    public void A_quarter_turn_is_clockwise_and_four_come_back()
    {
        BoardPosition[] turns = [BoardPosition.Up, BoardPosition.Right, BoardPosition.Down, BoardPosition.Left, BoardPosition.Up];
        for (int i = 0; i < 4; i++)
            Assert.Equal(turns[i + 1], turns[i].Rotate90Degrees());
    }

    [Fact]
    public void Positions_that_share_a_hash_still_differ()
    {
        var position = new BoardPosition(1, 2);
        Assert.NotEqual(position, new BoardPosition(2, 1));
        Assert.False(position.Equals((object)position.ToBoardPositionModel()));
        Assert.Equal(2, new HashSet<BoardPosition> { position, new(2, 1), new(1, 2) }.Count);
    }
}
