using System.Numerics;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>Ends a test at any moment. It stands on the interface of play, at the window's edge, and ends with it.</summary>
public sealed class ReturnToEditorSceneButton : Button, IScalable
{
    private const float Width = 4.6f, Margin = 0.4f;
    private const float Y = 8.6f, LawnY = -6.1f;
    private const float RoomBesideClock = 1.9f;
    private const int OverPopUps = 1_000_000;

    public bool IsScalable => true;

    public static void Show()
    {
        var look = ButtonLook.Offer with { Size = new(Width, 1.3f), TextSize = 0.6f };
        var button = Kit.ButtonOf(new ReturnToEditorSceneButton(), look, "Back to editor", Leave);
        button.RaycastOrder = OverPopUps;
        InterfacePlane.Add(new GameObject("Back to editor").With(button));
        button.Scale(ContextsContainer.Get<IUIRoot>().GetScaleRatio());
        (ContextsContainer.Get<IUIRoot>() as WorldUIRoot)?.Refit();
    }

    /// <summary>In an upright window the clock beside the level's sign leaves no room at the top.</summary>
    public void Scale(Vector3 scaleRatio) => Transform.LocalPosition = new Vector3(
        -Kit.View.X / 2 * scaleRatio.X + Width / 2 + Margin, scaleRatio.X > RoomBesideClock ? Y : LawnY, 0);

    private static void Leave() => SignalBus.Get<Contexts.GamePlay.Levels.TestLeftSignal>().Invoke();
}
