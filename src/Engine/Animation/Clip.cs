using System.Numerics;
using Engine.Scenes;

namespace Engine.Animation;

/// <summary>What a track of a clip changes on its part. Turns are degrees.</summary>
public enum ClipValue
{
    X,
    Y,
    Z,
    TurnX,
    TurnY,
    Turn,
    Scale,
    ScaleX,
    ScaleY,
    ScaleZ,

    /// <summary>Above one half the part is shown.</summary>
    Shown,
}

/// <summary>
/// A named motion, authored as curves over seconds for the parts of an object, with events at times. Parts are found by name below
/// the object that plays it; an empty name is the object itself.
/// </summary>
public sealed class Clip(string name, float length)
{
    private readonly List<Track> _tracks = [];
    private readonly List<Event> _events = [];

    public string Name { get; } = name;

    /// <summary>Seconds at normal speed.</summary>
    public float Length { get; } = Math.Max(0, length);

    public bool Loops { get; private set; }

    public Clip Looping()
    {
        Loops = true;
        return this;
    }

    public Clip Part(string part, ClipValue value, Curve overSeconds)
    {
        _tracks.Add(new Track(part, value, overSeconds, null));
        return this;
    }

    /// <summary>For everything that is no place, turn or size: the function gets the part and the curve's value.</summary>
    public Clip Part(string part, Curve overSeconds, Action<GameObject, float> apply)
    {
        _tracks.Add(new Track(part, default, overSeconds, apply));
        return this;
    }

    public Clip At(float seconds, string eventName)
    {
        _events.Add(new Event(seconds, eventName));
        return this;
    }

    /// <summary>Puts the object into the pose of a time.</summary>
    public void Pose(GameObject root, float seconds)
    {
        foreach (var track in _tracks)
        {
            var part = track.Part.Length == 0 ? root : root.Find(track.Part);
            if (part is null)
                throw new InvalidOperationException($"The clip \"{Name}\" needs a part \"{track.Part}\" in \"{root.Name}\".");
            float value = track.Curve.At(seconds);
            if (track.Apply is null)
                Set(part, track.Value, value);
            else
                track.Apply(part, value);
        }
    }

    /// <summary>Calls for what lies between two times; an event at the very start belongs to the first step.</summary>
    internal void Raise(float from, float to, bool isFirstStep, Action<string>? call)
    {
        foreach (var (time, name) in _events)
        {
            bool isPassed = from <= to ? time > from && time <= to : time < from && time >= to;
            if (isPassed || isFirstStep && time == from)
                call?.Invoke(name);
        }
    }

    private static void Set(GameObject part, ClipValue what, float value)
    {
        var place = part.Transform;
        switch (what)
        {
            case ClipValue.X:
                place.LocalPosition = place.LocalPosition with { X = value };
                break;
            case ClipValue.Y:
                place.LocalPosition = place.LocalPosition with { Y = value };
                break;
            case ClipValue.Z:
                place.LocalPosition = place.LocalPosition with { Z = value };
                break;
            case ClipValue.TurnX:
                place.LocalEulerAngles = place.LocalEulerAngles with { X = value };
                break;
            case ClipValue.TurnY:
                place.LocalEulerAngles = place.LocalEulerAngles with { Y = value };
                break;
            case ClipValue.Turn:
                place.LocalEulerAngles = place.LocalEulerAngles with { Z = value };
                break;
            case ClipValue.Scale:
                place.LocalScale = new Vector3(value);
                break;
            case ClipValue.ScaleX:
                place.LocalScale = place.LocalScale with { X = value };
                break;
            case ClipValue.ScaleY:
                place.LocalScale = place.LocalScale with { Y = value };
                break;
            case ClipValue.ScaleZ:
                place.LocalScale = place.LocalScale with { Z = value };
                break;
            case ClipValue.Shown:
                part.SetActive(value > 0.5f);
                break;
        }
    }

    private sealed record Track(string Part, ClipValue Value, Curve Curve, Action<GameObject, float>? Apply);

    private readonly record struct Event(float Time, string Name);
}
