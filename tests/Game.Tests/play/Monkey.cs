using System.Numerics;
using LevelMaker.Play;

namespace Game.Tests.Play;

/// <summary>
/// Presses whatever is there, hastily and in the middle of motions, sends the game away and back, lets the time run out, and pulls at the window. Wherever
/// that leads, there must be a way on.
/// </summary>
public sealed class Monkey(PlayedGame game, int seed)
{
    private static readonly (int Width, int Height)[] Windows = [(540, 960), (1200, 700), (400, 900)];

    private Dice _dice = new((ulong)seed);

    public void Play(int presses)
    {
        for (int press = 0; press < presses; press++)
        {
            game.RunUntil(() => game.CanGoOn, $"something leads on after {press} presses");
            Press();
            for (int frames = _dice.Below(3) == 0 ? _dice.Below(90) : _dice.Below(4); frames > 0; frames--)
                game.Host.Step();
        }
    }

    private void Press()
    {
        var (screen, pointer) = (game.Host.World.Screen, game.Host.World.Pointer);
        switch (_dice.Below(60))
        {
            case 0:
                game.Host.SetPaused(true);
                game.Host.SetPaused(false);
                break;
            case 1:
                var (width, height) = Windows[_dice.Below(Windows.Length)];
                screen.Resize(width, height);
                break;
            case 2 when PlayedGame.IsPlaying && _dice.Below(3) == 0:
                PlayedGame.Level.LevelTimer.AddTime(1 - PlayedGame.Level.LevelTimer.RemainingTime);
                break;
            case < 6:
                pointer.Press(new Vector2(_dice.Below(screen.Width), _dice.Below(screen.Height)));
                game.Host.Step();
                pointer.Release(new Vector2(_dice.Below(screen.Width), _dice.Below(screen.Height)));
                break;
            case < 9:
                Swipe(screen.Width, screen.Height);
                break;
            case < 20:
                game.PressAnyButton(_dice.Below(1000));
                break;
            default:
                game.PressAnyCar(_dice.Below(1000));
                break;
        }
    }

    /// <summary>From anywhere to anywhere, as fast as it likes; now and then it lets go outside.</summary>
    private void Swipe(int width, int height)
    {
        var (pointer, frames) = (game.Host.World.Pointer, 1 + _dice.Below(12));
        var (from, to) = (Place(), Place());
        pointer.Press(from);
        for (int i = 0; i <= frames; i++)
        {
            game.Host.Step();
            pointer.Move(Vector2.Lerp(from, to, (float)i / frames));
        }

        pointer.Release(_dice.Below(10) == 0 ? new Vector2(-50) : to);

        Vector2 Place() => new(_dice.Below(width), _dice.Below(height));
    }
}
