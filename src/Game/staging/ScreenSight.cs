using System.Numerics;
using Engine.Hosting;
using Engine.Input;
using Engine.Rendering;
using Modules.Infrastructure;

namespace Modules.Staging;

/// <summary>What a player sees on the screen and a finger can reach, found by what it says.</summary>
public sealed class ScreenSight(World world)
{
    private readonly List<UITouchableElement> _touched = [];

    /// <summary>Those that can be pressed now.</summary>
    public IEnumerable<Button> Buttons => Input.UIRaycaster.Elements.OfType<Button>().Where(button => CanTouch(button, out _));

    private static InputService Input => ContextsContainer.Get<InputService>();

    /// <param name="label">A text or a picture on the button, such as "Next level" or "icons/pause", or its name. The top one, also out of reach.</param>
    public static Button? Find(string label) => Input.UIRaycaster.Elements.OfType<Button>()
        .Where(button => button.IsRaycastable && HasLabel(button, label)).MaxBy(button => button.OrderOnScreen);

    public static string LabelOf(Button button) => button.Object.GetBelow<TextRenderer>()?.Text
        ?? button.Object.GetAllBelow<SpriteRenderer>().LastOrDefault()?.Sprite?.Name ?? button.Object.Name;

    /// <summary>Whether the middle of the button is on the screen and a finger there meets it, not something above.</summary>
    public bool CanTouch(Button button, out Vector2 point)
    {
        point = PointOf(button.Transform.Position);
        return Input.IsActive && button.IsRaycastable && point.X > 0 && point.X < world.Screen.Width && point.Y > 0 && point.Y < world.Screen.Height
            && Touched(point).Contains(button);
    }

    /// <summary>What a finger there meets; the list is used again.</summary>
    public List<UITouchableElement> Touched(Vector2 point)
    {
        var near = world.Camera!.ScreenToWorld(point, 0);
        _touched.Clear();
        Input.UIRaycaster.TryGetRaycastResult(_touched, new Ray(near, Vector3.Normalize(world.Camera.ScreenToWorld(point, 1) - near)));
        return _touched;
    }

    public Vector2 PointOf(Vector3 place)
    {
        var point = world.Camera!.WorldToScreen(place);
        return new Vector2(point.X, point.Y);
    }

    private static bool HasLabel(Button button, string label) => button.Object.Name == label
        || button.Object.GetAllBelow<TextRenderer>().Any(text => text.Text.Equals(label, StringComparison.OrdinalIgnoreCase))
        || button.Object.GetAllBelow<SpriteRenderer>().Any(picture => picture.Sprite?.Name == label);
}
