using System.Numerics;
using Engine.Hosting;
using Microsoft.Xna.Framework.Input;
using Key = Engine.Input.Key;

namespace Desktop;

/// <summary>Tells the game what mouse and keyboard do.</summary>
internal sealed class WindowInput(World world)
{
    private static readonly Dictionary<Keys, Key> Known = Enum.GetValues<Keys>()
        .Where(key => Enum.TryParse<Key>(key.ToString(), out _)).ToDictionary(key => key, key => Enum.Parse<Key>(key.ToString()));

    public void Listen(Microsoft.Xna.Framework.GameWindow window)
    {
        WindowLibrary.ListenToMouse(OnMouse);
        window.KeyDown += (_, pressed) => Tell(pressed.Key, world.Keys.Press);
        window.KeyUp += (_, released) => Tell(released.Key, world.Keys.Release);
        window.TextInput += (_, typed) => world.Keys.Type(typed.Character);
    }

    private void OnMouse(MouseEvent what, int x, int y)
    {
        var (screen, pointer) = (world.Screen, world.Pointer);
        var place = new Vector2(x, screen.Height - y);
        if (what == MouseEvent.Scrolled)
            pointer.Scroll(y);
        else if (x < 0 || y < 0 || x >= screen.Width || y >= screen.Height)
            pointer.Cancel(); // a button that is held keeps telling from outside
        else if (what == MouseEvent.Moved)
            pointer.Move(place);
        else if (what == MouseEvent.Pressed)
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
