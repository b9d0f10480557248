using System.Numerics;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Motion;
using Modules.Infrastructure;

namespace Game.Tests.Gameplay.Board;

public sealed class SkidMarkTests : GameRun
{
    [Theory]
    [InlineData(4, 0)]
    [InlineData(5, 3)] // the fourth turn of a kind at once finds no mark
    public void Marks_begin_with_level_five_and_are_never_more_than_there_are(int level, int expected)
    {
        Start(level);
        AwaitPlayScreen();
        var service = ContextsContainer.GamePlayContext!.Container.GetInstance<CarSkidMarkLineService>()!;
        for (int i = 0; i < 4; i++)
            service.PlaySkidMarkLine(Vector3.Zero, SkidMarkSumDirection.DownLeft, 0, default);
        Assert.Equal(expected, Seen());

        service.DisableAllSkids();
        Assert.Equal(0, Seen());

        int Seen() => service.Object.Children.Count(mark => mark.IsActive);
    }
}
