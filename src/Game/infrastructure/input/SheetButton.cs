using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>
/// Beside a button on an outside service's own sheet, such as a shop's: it answers while the game waits for that service and blocks all
/// other touches.
/// </summary>
public sealed class SheetButton : Component
{
    private SheetButton()
    {
    }

    public static Button Create(ButtonLook look, string label, Action click)
    {
        var button = Kit.ButtonOf(look, label, click);
        button.Object.Add(new SheetButton());
        return button;
    }
}
