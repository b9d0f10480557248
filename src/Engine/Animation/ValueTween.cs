using System.Numerics;

namespace Engine.Animation;

/// <summary>Moves a value of up to four numbers from what it is (or a given start) to its goal.</summary>
public abstract class ValueTween : Tween
{
    private readonly Vector4 _to;
    private readonly bool _isNumber;
    private Vector4 _from;
    private bool _hasFrom;

    private protected ValueTween(object? target, Vector4 to, float seconds)
        : base(target, seconds) => _to = to;

    /// <summary>Only the first of the four counts.</summary>
    private protected ValueTween(object? target, float to, float seconds)
        : this(target, new Vector4(to), seconds) => _isNumber = true;

    /// <summary>Starts here instead of where things are, and puts them here at once, before any delay.</summary>
    public ValueTween From(Vector4 value)
    {
        _from = value;
        _hasFrom = true;
        Write(value);
        return this;
    }

    /// <summary>The same number for every axis.</summary>
    public ValueTween From(float value) => From(new Vector4(value));

    public ValueTween From(Vector2 value) => From(new Vector4(value, 0, 0));

    public ValueTween From(Vector3 value) => From(new Vector4(value, 0));

    private protected abstract Vector4 Read();

    private protected abstract void Write(Vector4 value);

    private protected override void Begin()
    {
        if (!_hasFrom)
            _from = Read();
    }

    private protected override void Apply(float progress) => Write(_from + (_to - _from) * progress);

    private protected override float Distance()
    {
        var way = _to - (_hasFrom ? _from : Read());
        return _isNumber ? MathF.Abs(way.X) : way.Length();
    }
}

/// <summary>The value is told by two functions without state, so that a tween costs one object.</summary>
internal sealed class ValueTween<T> : ValueTween
{
    private readonly T _holder;
    private readonly Func<T, Vector4> _read;
    private readonly Action<T, Vector4> _write;

    public ValueTween(T holder, object target, Vector4 to, float seconds, Func<T, Vector4> read, Action<T, Vector4> write)
        : base(target, to, seconds) => (_holder, _read, _write) = (holder, read, write);

    public ValueTween(T holder, object target, float to, float seconds, Func<T, Vector4> read, Action<T, Vector4> write)
        : base(target, to, seconds) => (_holder, _read, _write) = (holder, read, write);

    private protected override Vector4 Read() => _read(_holder);

    private protected override void Write(Vector4 value) => _write(_holder, value);
}
