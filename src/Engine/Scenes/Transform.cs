using System.Numerics;

namespace Engine.Scenes;

/// <summary>Where an object stands, relative to its parent and in the world.</summary>
public sealed class Transform
{
    private Vector3 _localPosition;
    private Quaternion _localRotation = Quaternion.Identity;
    private Vector3 _localScale = Vector3.One;
    private Matrix4x4 _localToWorld = Matrix4x4.Identity;
    private bool _isStale;

    internal Transform(GameObject owner) => Object = owner;

    public GameObject Object { get; }

    /// <summary>Grows whenever the world place may have changed, so that others can keep what they derived from it.</summary>
    public int Version { get; private set; }

    public Transform? Parent => Object.Parent?.Transform;

    public Vector3 LocalPosition
    {
        get => _localPosition;
        set
        {
            if (_localPosition == value)
                return;
            _localPosition = value;
            Touch();
        }
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            // An all-zero quaternion is what an unset field holds: it means "not turned".
            _localRotation = value == default ? Quaternion.Identity : Quaternion.Normalize(value);
            Touch();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            if (_localScale == value)
                return;
            _localScale = value;
            Touch();
        }
    }

    /// <summary>Degrees; turned about z first, then x, then y.</summary>
    public Vector3 LocalEulerAngles
    {
        get => Rotations.ToEuler(_localRotation);
        set => LocalRotation = Rotations.FromEuler(value);
    }

    public Matrix4x4 LocalToWorld
    {
        get
        {
            if (_isStale)
            {
                var local = Matrix4x4.CreateScale(_localScale) * Matrix4x4.CreateFromQuaternion(_localRotation);
                local.Translation = _localPosition;
                _localToWorld = Parent is { } parent ? local * parent.LocalToWorld : local;
                _isStale = false;
            }

            return _localToWorld;
        }
    }

    /// <summary>Scales of zero are normal (things grow from nothing): along such an axis everything maps to zero.</summary>
    public Matrix4x4 WorldToLocal
    {
        get
        {
            var inverse = Matrix4x4.CreateTranslation(-_localPosition)
                * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(_localRotation))
                * Matrix4x4.CreateScale(Inverse(_localScale.X), Inverse(_localScale.Y), Inverse(_localScale.Z));
            return Parent is { } parent ? parent.WorldToLocal * inverse : inverse;

            static float Inverse(float scale) => scale == 0 ? 0 : 1 / scale;
        }
    }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Parent is { } parent ? Vector3.Transform(value, parent.WorldToLocal) : value;
    }

    public Quaternion Rotation
    {
        get => Parent is { } parent ? parent.Rotation * _localRotation : _localRotation;
        set => LocalRotation = Parent is { } parent ? Quaternion.Conjugate(parent.Rotation) * value : value;
    }

    public Vector3 EulerAngles
    {
        get => Rotations.ToEuler(Rotation);
        set => Rotation = Rotations.FromEuler(value);
    }

    /// <summary>The scales of all parents multiplied; exact as long as no parent is both turned and stretched.</summary>
    public Vector3 Scale => Parent is { } parent ? parent.Scale * _localScale : _localScale;

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, LocalToWorld);

    public Vector3 ToLocal(Vector3 world) => Vector3.Transform(world, WorldToLocal);

    internal void Touch()
    {
        Version++;
        if (_isStale)
            return; // then everything below is stale too
        _isStale = true;
        foreach (var child in Object.ChildList)
            child.Transform.TouchFromAbove();
    }

    private void TouchFromAbove()
    {
        Version++;
        _isStale = true;
        foreach (var child in Object.ChildList)
            child.Transform.TouchFromAbove();
    }
}
