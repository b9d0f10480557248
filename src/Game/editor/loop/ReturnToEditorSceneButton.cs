using System.Numerics;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>Ends a test at any moment. It stands on the interface of play, at the window's edge, and ends with it.</summary>
public sealed class ReturnToEditorSceneButton : Button, IScalable
{
    private const float Margin = 0.4f;
    private const float Y = 8.6f, LawnY = -6.1f;
    private const float RoomBesideClock = 1.9f;
    private const int OverPopUps = 1_000_000;

    public static Vector2 Plate => new(4.6f, 1.3f);

    public bool IsScalable => true;

    public static void Show(IReadOnlyList<string> faults)
    {
        var look = ButtonLook.Offer with { Size = Plate, TextSize = 0.6f };
        var button = Kit.ButtonOf(new ReturnToEditorSceneButton(), look, "Back to editor", Leave);
        button.RaycastOrder = OverPopUps;
        InterfacePlane.Add(new GameObject("Back to editor").With(button));
        if (faults.Count > 0)
            InterfacePlane.Add(new GameObject("Faults").With(new TestFaultsView { Faults = faults }));
        (ContextsContainer.Get<IUIRoot>() as WorldUIRoot)?.Refit();
    }

    /// <summary>In an upright window the clock beside the level's sign leaves no room at the top.</summary>
    public static bool IsAtTop(Vector3 scaleRatio) => scaleRatio.X > RoomBesideClock;

    public static Vector2 PlaceOf(Vector3 scaleRatio) =>
        new(-Kit.View.X / 2 * scaleRatio.X + Plate.X / 2 + Margin, IsAtTop(scaleRatio) ? Y : LawnY);

    public void Scale(Vector3 scaleRatio) => Transform.LocalPosition = new Vector3(PlaceOf(scaleRatio), 0);

    private static void Leave() => SignalBus.Get<Contexts.GamePlay.Levels.TestLeftSignal>().Invoke();
}
