using Engine.Input;

namespace Modules.Infrastructure;

/// <summary>Knows every touchable element of the game and says which of them a finger meets.</summary>
public sealed class UIRaycaster : IDisposable
{
    private readonly List<UITouchableElement> _uiTouchableElements = [];
    private readonly List<Type> _castOnlyTheseElements = [];

    /// <summary>All there are, the highest order first; also those of hidden screens.</summary>
    public IReadOnlyList<UITouchableElement> Elements => _uiTouchableElements;

    public UIRaycaster()
    {
        SignalBus.Get<UITouchableElementIsCreatedSignal>().Subscribe(AddUITouchableElement);
        SignalBus.Get<UITouchableElementIsDestroyedSignal>().Subscribe(RemoveUITouchableElement);
        SignalBus.Get<RaycastOrderUpdatedSignal>().Subscribe(UpdateSortedElements);
    }

    public void AddUITouchableElement(UITouchableElement element)
    {
        // Behind its equals, so that a screen full of new elements costs no sort for each.
        int place = _uiTouchableElements.FindIndex(other => other.RaycastOrder < element.RaycastOrder);
        _uiTouchableElements.Insert(place < 0 ? _uiTouchableElements.Count : place, element);
    }

    public void RemoveUITouchableElement(UITouchableElement element) => _uiTouchableElements.Remove(element);

    public void UpdateSortedElements(UITouchableElement element)
    {
        if (_uiTouchableElements.Remove(element))
            AddUITouchableElement(element);
    }

    /// <summary>From now on only elements of this type, and of those named before, are touched; the others let touches through.</summary>
    public void LimitRaycastElement(Type type) => _castOnlyTheseElements.Add(type);

    public void RemoveLimits() => _castOnlyTheseElements.Clear();

    /// <summary>Adds all hits of the highest order that is hit at all.</summary>
    public bool TryGetRaycastResult(List<UITouchableElement> touchedElements, Ray ray)
    {
        int? order = null;
        foreach (var element in _uiTouchableElements)
        {
            if (order is not null && element.RaycastOrder != order)
                break;
            if (!element.IsRaycastable || !IsAllowed(element) || !element.IsIntersectsRay(ray))
                continue;
            order = element.RaycastOrder;
            touchedElements.Add(element);
        }

        return touchedElements.Count > 0;
    }

    public void Dispose() => SignalBus.Leave(this);

    private bool IsAllowed(UITouchableElement element) =>
        (_castOnlyTheseElements.Count == 0 || _castOnlyTheseElements.Exists(element.Is)) && InputBlock.Allows(element);
}
