using System.Numerics;
using Engine.Hosting;
using Engine.Input;

namespace Modules.Infrastructure;

/// <summary>One touch from its beginning to its end.</summary>
public sealed partial class InputService
{
    private const float DragThreshold = 0.1f;
    private const double DoubleClickSeconds = 0.45;
    private const float DoubleClickDistance = 0.5f;

    private readonly List<UITouchableElement> _touchDownUIElements = [];
    private readonly List<UITouchableElement> _rayCastedUITouchableElements = [];
    private readonly List<UITouchableElement> _clickedUIElements = [];
    private Vector3 _touchDownPosition;
    private Vector2 _pointerPosition;
    private IDraggable? _draggingTouchElement;
    private Vector3 _clickPosition;
    private double _clickTime;

    private bool IsDragging => _draggingTouchElement is not null;

    private bool IsWorldTouchable => IsInputSystemEnabled && InputBlock.Open.Count == 0;

    /// <summary>Cancels whatever is pressed.</summary>
    public void Refresh()
    {
        _draggingTouchElement = null;
        // A handler may refresh again or close a screen: work on what was pressed at the start.
        while (_touchDownUIElements.Count > 0)
        {
            var element = _touchDownUIElements[^1];
            _touchDownUIElements.RemoveAt(_touchDownUIElements.Count - 1);
            element.OnTouchCancel(Vector2.Zero);
        }

        _rayCastedUITouchableElements.Clear();
    }

    private void UpdateSystem()
    {
        if (!IsActive || cameraService.CurrentCamera is null)
            return;
        if (World.Current.Keys is { Focus: null } keys && keys.IsPressed(Key.Escape))
            Escape();
        var pointer = World.Current.Pointer;
        if (pointer.Position != _pointerPosition)
            MouseMove(_pointerPosition = pointer.Position);
        if (pointer.Wheel != 0 && IsInside(pointer.Position))
            Scroll(pointer.Position, pointer.Wheel);
        if (pointer.Phase == PointerPhase.Cancelled || pointer.Phase == PointerPhase.Ended && !IsInside(pointer.Position))
            Refresh();
        else if (IsInside(pointer.Position))
            switch (pointer.Phase)
            {
                case PointerPhase.Began when !AsksForConnection():
                    TouchDown(pointer.Position);
                    break;
                case PointerPhase.Moved:
                    Move(pointer.Position);
                    break;
                case PointerPhase.Ended:
                    TouchUp(pointer.Position);
                    break;
            }
    }

    /// <summary>Only what a finger could press: a pop-up that has to be answered stays. One with a single button needs no answer.</summary>
    private void Escape()
    {
        var buttons = popUpService.GetPopUp<PopUp>()?.Object.GetAllBelow<Button>().Where(button => button.LeadsOn).ToList() ?? [];
        var way = buttons is [var onlyOne]
            ? onlyOne
            : UIRaycaster.Elements.OfType<Button>().Where(button => button.IsForEscape && button.IsRaycastable).MaxBy(button => button.OrderOnScreen);
        if (way is null)
            return;
        var place = cameraService.CurrentCamera!.WorldToScreen(way.Transform.Position);
        _rayCastedUITouchableElements.Clear();
        if (UIRaycaster.TryGetRaycastResult(_rayCastedUITouchableElements, InterfaceRay(new Vector2(place.X, place.Y)))
            && _rayCastedUITouchableElements.Contains(way))
            way.Press();
    }

    private void Scroll(Vector2 point, float notches)
    {
        _rayCastedUITouchableElements.Clear();
        UIRaycaster.TryGetRaycastResult(_rayCastedUITouchableElements, InterfaceRay(point));
        if (_rayCastedUITouchableElements.OfType<IScrollable>().FirstOrDefault() is { } list)
            list.OnScroll(notches);
    }

    private void TouchDown(Vector2 point)
    {
        _draggingTouchElement = null;
        _touchDownUIElements.Clear();
        _touchDownPosition = cameraService.InterfacePoint(point);
        if (!TutorialTakes(point))
        {
            bool isOnInterface = UIRaycaster.TryGetRaycastResult(_touchDownUIElements, InterfaceRay(point));
            if (IsStraySecondClick())
                _touchDownUIElements.Clear();
            else if (isOnInterface)
                for (int i = 0; i < _touchDownUIElements.Count; i++)
                    _touchDownUIElements[i].OnTouchDown(Flat(_touchDownPosition));
            else if (IsWorldTouchable)
            {
                CurrentInputSystem?.OnTouchDownWorldPosition(_touchDownPosition);
                CurrentInputSystem?.OnTouchDownMousePositionRay(cameraService.CurrentCamera!.ScreenToRay(point));
            }
        }

        SignalBus.Get<UIElementTouchDownSignal>().Invoke();
    }

    /// <summary>Many click twice. What came under the finger through the first click is not what the second one was meant for.</summary>
    private bool IsStraySecondClick() => _clickedUIElements.Count > 0 && World.Current.Time.Now - _clickTime < DoubleClickSeconds
        && Vector3.Distance(_touchDownPosition, _clickPosition) < DoubleClickDistance && !_touchDownUIElements.Exists(_clickedUIElements.Contains);

    private bool TutorialTakes(Vector2 point)
    {
        foreach (var tutorial in tutorials)
        {
            if (!tutorial.IsTutorialActive || popUpService.IsAnyPopUpOpen)
                continue;
            tutorial.HandleBoardClick(cameraService.CurrentCamera!.ScreenToRay(point));
            return true;
        }

        return false;
    }

    private void Move(Vector2 point)
    {
        var position = cameraService.InterfacePoint(point);
        if (_touchDownUIElements.Count == 0)
        {
            if (CurrentInputSystem is IDraggable world)
                OfferDrag(world, Flat(position));
            return;
        }

        if (!IsDragging)
        {
            if (Vector3.Distance(position, _touchDownPosition) <= DragThreshold)
                return;
            CancelWhatWasLeft(point, Flat(position));
            StartDrag(Flat(position));
        }

        _draggingTouchElement?.OnDrag(Flat(position));
    }

    private void CancelWhatWasLeft(Vector2 point, Vector2 position)
    {
        _rayCastedUITouchableElements.Clear();
        bool isOverSomething = UIRaycaster.TryGetRaycastResult(_rayCastedUITouchableElements, InterfaceRay(point));
        for (int i = 0; i < _touchDownUIElements.Count; i++)
            if (!_rayCastedUITouchableElements.Contains(_touchDownUIElements[i]))
                _touchDownUIElements[i].OnTouchCancel(position);
        if (!isOverSomething)
            _touchDownUIElements.Clear();
    }

    private void StartDrag(Vector2 position)
    {
        for (int i = 0; i < _touchDownUIElements.Count && !IsDragging; i++)
            if (_touchDownUIElements[i] is IDraggable element)
                OfferDrag(element, position);
        for (int i = 0; IsDragging && i < _touchDownUIElements.Count; i++)
            if (_touchDownUIElements[i] != _draggingTouchElement)
                _touchDownUIElements[i].OnTouchCancel(position);
    }

    private void OfferDrag(IDraggable element, Vector2 position)
    {
        element.OnDragStart(position);
        if (element.IsDragging())
            _draggingTouchElement = element;
    }

    private void TouchUp(Vector2 point)
    {
        var position = cameraService.InterfacePoint(point);
        _draggingTouchElement = null;
        int count = _touchDownUIElements.Count;
        if (count > 0)
        {
            _clickedUIElements.Clear();
            _clickedUIElements.AddRange(_touchDownUIElements);
            (_clickPosition, _clickTime) = (position, World.Current.Time.Now);
        }

        // A click may close a pop-up, which empties the list.
        for (int i = 0; i < count && i < _touchDownUIElements.Count; i++)
            _touchDownUIElements[i].OnTouchUp(Flat(position));
        if (count == 0 && IsWorldTouchable)
        {
            CurrentInputSystem?.OnTouchUpWorldPosition(position);
            CurrentInputSystem?.OnTouchUpMousePositionRay(cameraService.CurrentCamera!.ScreenToRay(point));
        }
    }

    private static Vector2 Flat(Vector3 position) => new(position.X, position.Y);
}
