using System.Numerics;
using Engine.Animation;
using Engine.Scenes;

namespace Modules.Infrastructure.Lists;

/// <summary>
/// A window in which content is pushed up and down: by a finger, by the mouse wheel, by its own speed when the finger has left it, and
/// back from beyond its ends. The place of the content grows towards its end.
/// </summary>
public abstract partial class Scroller : UITouchableElement, IDraggable, IScrollable, IFrameHook
{
    private const int StepsOfThrow = 3;
    private const float AtLimit = 0.001f;
    private const float SlipDistance = 0.25f;

    private readonly Queue<float> _displacementQueue = new();
    private Vector2 _lastTouchPosition;
    private bool _isDragging;
    private bool _isUnderUserControl;
    private bool _hasMoved;
    private Tween? _moveTween;

    /// <summary>After each step that a finger or the speed has made, not after a <c>MoveTo</c>.</summary>
    public event Action? OnDragged;

    public required Transform ContentTransform { get; init; }

    public InertialMovement InertialMovement { get; init; } = new();

    /// <summary>How hard it is to pull the content beyond its ends.</summary>
    public float ScrollResistance { get; init; } = 4;

    /// <summary>Where the content stands.</summary>
    public Vector3 TotalDisplacement { get; private set; }

    /// <summary>The finger, the speed or a move has it at the moment.</summary>
    public bool IsMoving => _isUnderUserControl || !InertialMovement.IsAboutToStop || _moveTween is { IsAlive: true };

    protected virtual bool IsReady => true;

    protected virtual Vector3 Axis => Vector3.UnitY;

    /// <summary>The ends between which the content rests.</summary>
    protected MaxMin Limits { get; set; }

    /// <summary>The window's two ends in the space of the content when that stands at 0.</summary>
    protected MaxMin Window
    {
        get
        {
            float half = Along(Size) / 2, offset = Along(Collider.Offset);
            return new MaxMin(half + offset, -half + offset);
        }
    }

    protected float Position => Vector3.Dot(TotalDisplacement, Axis);

    public override void OnTouchDown(Vector2 position)
    {
        if (!IsReady)
            return;
        _isDragging = false;
        _isUnderUserControl = true;
        _lastTouchPosition = position;
        _displacementQueue.Clear();
    }

    public void OnDragStart(Vector2 position)
    {
        var way = Vector2.Abs(position - _lastTouchPosition);
        bool isAlong = Along(way) >= way.X + way.Y - Along(way);
        if (!IsReady || !isAlong || Along(way) < SlipDistance)
            return; // whoever moves sideways gets it, and a hasty click means the button
        _moveTween?.Kill();
        _isDragging = _isUnderUserControl = true;
        OnDrag(position);
    }

    public void OnDrag(Vector2 position)
    {
        float step = Along(position - _lastTouchPosition) / Along(new Vector2(Transform.Scale.X, Transform.Scale.Y));
        _lastTouchPosition = position;
        Drag(InertialMovement.GetClampedSpeed(step));
    }

    public bool IsDragging() => _isDragging;

    public override void OnTouchUp(Vector2 position)
    {
        if (_isDragging && InertialMovement.IsActive)
            InertialMovement.SetLeavingSpeed(_displacementQueue.Count == 0 ? 0 : _displacementQueue.Average());
        _displacementQueue.Clear();
        _isDragging = _isUnderUserControl = false;
    }

    /// <summary>A finger that is lost lets go like any other.</summary>
    public override void OnTouchCancel(Vector2 position) => OnTouchUp(position);

    public void OnScroll(float notches)
    {
        if (!IsReady || _isUnderUserControl || Limits.Max <= Limits.Min)
            return;
        _moveTween?.Kill();
        float push = -notches * InertialMovement.Config.WheelSpeed;
        if ((Clamp(Position) - Position) * push > 0)
        {
            InertialMovement.ForceStop();
            Jump(Position); // beyond an end the rubber alone would say how fast it comes back
        }

        InertialMovement.SetLeavingSpeed(InertialMovement.Velocity + push);
    }

    public void OnFrame(float seconds)
    {
        if (_isDragging && !_hasMoved)
            Remember(0); // a finger that rests before it leaves throws nothing
        _hasMoved = false;
        if (IsReady && !_isUnderUserControl)
            Glide();
    }

    /// <summary>One step of a finger or of the speed.</summary>
    protected void Drag(float scrollAmount)
    {
        if (scrollAmount == 0)
            return;
        ChangeContentPosition(scrollAmount, Position + scrollAmount);
        OnDragged?.Invoke();
    }

    /// <summary>Every move goes through here. Beyond the ends only a part of it is granted, back from there all.</summary>
    protected void ChangeContentPosition(float scrollAmount, float contentNewPosition)
    {
        float distance =
            IsContentExceedingLowerLimitAndScrolledDown(scrollAmount, contentNewPosition) ? Limits.Min - contentNewPosition
            : IsContentExceedingUpperLimitAndScrolledUp(scrollAmount, contentNewPosition) ? contentNewPosition - Limits.Max
            : 0;
        float step = GetResistedScrollAmount(scrollAmount, distance);
        Remember(step);
        Put(Position + step);
        OnMoved(step);
    }

    /// <summary>The whole content has got another beginning; a finger and the speed don't notice.</summary>
    protected void Shift(float position)
    {
        if (MathF.Abs(position - Position) > AtLimit)
            _moveTween?.Kill();
        Put(position);
    }

    protected void Put(float position)
    {
        TotalDisplacement = Axis * position;
        ContentTransform.LocalPosition = TotalDisplacement;
    }

    protected float Clamp(float position) => Math.Min(Math.Max(position, Limits.Min), Math.Max(Limits.Min, Limits.Max));

    protected void Jump(float target) => ChangeContentPosition(Clamp(target) - Position, Clamp(target));

    protected Tween Move(float target, float duration, Curve? curve)
    {
        Stop();
        var move = Tween.Number(Position, Clamp(target), duration, place => ChangeContentPosition(place - Position, place), Object);
        return _moveTween = curve is null ? move.With(Ease.OutCubic) : move.With(curve);
    }

    protected void Stop()
    {
        _moveTween?.Kill();
        InertialMovement.ForceStop();
    }

    protected void LetGo()
    {
        Stop();
        _isDragging = _isUnderUserControl = false;
        _displacementQueue.Clear();
    }

    protected virtual void OnMoved(float step)
    {
    }

    private void Glide()
    {
        float beyond = Position > Limits.Max ? Position - Limits.Max : Math.Min(0, Position - Limits.Min);
        int side = MathF.Sign(beyond);
        if (side == 0)
            InertialMovement.SlowDown();
        else if (MathF.Sign(InertialMovement.Velocity) != side && MathF.Abs(beyond) < AtLimit)
            InertialMovement.ForceStop();
        else
            InertialMovement.RubberBack(side, MathF.Abs(beyond));
        if (side != 0 || !InertialMovement.IsAboutToStop)
            Drag(InertialMovement.GetClampedSpeed(InertialMovement.Velocity));
    }

    private void Remember(float step)
    {
        _hasMoved = true;
        _displacementQueue.Enqueue(step);
        if (_displacementQueue.Count > StepsOfThrow)
            _displacementQueue.Dequeue();
    }

    private float Along(Vector2 way) => Axis.Y > 0 ? way.Y : way.X;
}
