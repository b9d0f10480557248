using Engine.Input;
using Engine.Rendering;

namespace Modules.Infrastructure;

/// <summary>Knows every touchable element of the game and says which of them a finger meets.</summary>
public sealed class UIRaycaster : IDisposable
{
    private readonly List<UITouchableElement> _uiTouchableElements = [];
    private readonly List<Type> _castOnlyTheseElements = [];

    public UIRaycaster()
    {
        SignalBus.Get<UITouchableElementIsCreatedSignal>().Subscribe(AddUITouchableElement);
        SignalBus.Get<UITouchableElementIsDestroyedSignal>().Subscribe(RemoveUITouchableElement);
    }

    /// <summary>All there are, also those of hidden screens.</summary>
    public IReadOnlyList<UITouchableElement> Elements => _uiTouchableElements;

    public void AddUITouchableElement(UITouchableElement element) => _uiTouchableElements.Add(element);

    public void RemoveUITouchableElement(UITouchableElement element) => _uiTouchableElements.Remove(element);

    /// <summary>From now on only elements of this type, and of those named before, are touched; the others let touches through.</summary>
    public void LimitRaycastElement(Type type) => _castOnlyTheseElements.Add(type);

    public void RemoveLimits() => _castOnlyTheseElements.Clear();

    /// <summary>
    /// Adds all hits of the highest order that is hit at all. Orders are asked for only now: a row may have moved into another screen
    /// since the last touch.
    /// </summary>
    public bool TryGetRaycastResult(List<UITouchableElement> touchedElements, Ray ray)
    {
        int highest = int.MinValue;
        int first = touchedElements.Count;
        foreach (var element in _uiTouchableElements)
        {
            if (!element.IsRaycastable || !element.IsIntersectsRay(ray) || !IsAllowed(element) || !IsSeen(element, ray))
                continue;
            int order = element.OrderOnScreen;
            if (order < highest)
                continue;
            if (order > highest)
                touchedElements.RemoveRange(first, touchedElements.Count - first);
            highest = order;
            touchedElements.Add(element);
        }

        return touchedElements.Count > 0;
    }

    public void Dispose() => SignalBus.Leave(this);

    private bool IsAllowed(UITouchableElement element) =>
        (_castOnlyTheseElements.Count == 0 || _castOnlyTheseElements.Exists(element.Is)) && InputBlock.Allows(element);

    /// <summary>What a mask hides, such as the rest of a row at a list's edge, can't be pressed.</summary>
    private static bool IsSeen(UITouchableElement element, Ray ray)
    {
        float distance = (element.Transform.Position.Z - ray.Origin.Z) / ray.Direction.Z;
        return MaskGroup.Allows(element.Object, ray.Origin + ray.Direction * distance);
    }
}
