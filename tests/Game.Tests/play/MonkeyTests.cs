using System.Numerics;
using Game.Tests.Application;
using Game.Tests.LevelFiles;
using LevelMaker.Play;

namespace Game.Tests.Play;

/// <summary>
/// Presses whatever is there, hastily and in the middle of motions, sends the game away and back, and pulls at the window. Wherever
/// that leads, there must be a way on.
/// </summary>
public sealed class MonkeyTests : GameRun
{
    private const int Presses = 3000;

    private static readonly (int Width, int Height)[] Windows = [(540, 960), (1200, 700), (400, 900)];

    private Dice _dice;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Nothing_that_a_finger_does_ends_the_game(int seed)
    {
        _dice = new Dice((ulong)seed);
        Start(24);
        // Small boards, so that it wins and loses often.
        Game.Open(LevelTexts.Board("RBYRBY\nRBYGGG"), LevelTexts.Board("RRRBBB"));
        for (int press = 0; press < Presses; press++)
        {
            Game.RunUntil(() => Game.CanGoOn, $"something leads on after {press} presses");
            Do();
            for (int frames = _dice.Below(3) == 0 ? _dice.Below(90) : _dice.Below(4); frames > 0; frames--)
                Host.Step();
        }

        Game.RunUntil(() => Game.CanGoOn, "the game goes on");
    }

    private void Do()
    {
        var screen = World.Screen;
        switch (_dice.Below(60))
        {
            case 0:
                Host.SetPaused(true);
                Host.SetPaused(false);
                break;
            case 1:
                var (width, height) = Windows[_dice.Below(Windows.Length)];
                screen.Resize(width, height);
                break;
            case < 6:
                World.Pointer.Press(new Vector2(_dice.Below(screen.Width), _dice.Below(screen.Height)));
                Host.Step();
                World.Pointer.Release(new Vector2(_dice.Below(screen.Width), _dice.Below(screen.Height)));
                break;
            case < 20:
                Game.PressAnyButton(_dice.Below(1000));
                break;
            default:
                Game.PressAnyCar(_dice.Below(1000));
                break;
        }
    }
}
