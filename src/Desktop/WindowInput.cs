using System.Numerics;
using Engine.Hosting;
using Microsoft.Xna.Framework.Input;
using Key = Engine.Input.Key;

namespace Desktop;

/// <summary>Tells the game what mouse and keyboard do.</summary>
internal sealed class WindowInput
{
    private static readonly Dictionary<Keys, Key> Known = Enum.GetValues<Keys>()
        .Where(key => Enum.TryParse<Key>(key.ToString(), out _)).ToDictionary(key => key, key => Enum.Parse<Key>(key.ToString()));

    private readonly World _world;
    private Vector2 _place;

    public WindowInput(Microsoft.Xna.Framework.Game game, World world)
    {
        _world = world;
        game.Window.KeyDown += (_, pressed) => Tell(pressed.Key, world.Keys.Press);
        game.Window.KeyUp += (_, released) => Tell(released.Key, world.Keys.Release);
        game.Window.TextInput += (_, typed) =>
        {
            if (!char.IsControl(typed.Character))
                world.Keys.Type(typed.Character);
        };
    }

    public void Read(bool hasFocus)
    {
        var mouse = Mouse.GetState();
        var (screen, pointer) = (_world.Screen, _world.Pointer);
        var place = new Vector2(mouse.X, screen.Height - mouse.Y);
        bool isInside = mouse.X >= 0 && mouse.Y >= 0 && mouse.X < screen.Width && mouse.Y < screen.Height;
        if (!isInside || !hasFocus)
        {
            pointer.Cancel();
            return;
        }

        if (place != _place)
            pointer.Move(_place = place);
        if (mouse.LeftButton == ButtonState.Pressed)
            pointer.Press(place);
        else
            pointer.Release(place);
    }

    private static void Tell(Keys key, Action<Key> tell)
    {
        if (Known.TryGetValue(key, out var known))
            tell(known);
    }
}
