using Engine.Scenes;

namespace Engine.Animation;

/// <summary>Plays the clips of its object, one at a time. Whatever it is told shows at once.</summary>
public sealed class ClipPlayer(params Clip[] clips) : Component, IFrameHook
{
    private readonly Queue<string> _queue = new();
    private readonly Dictionary<string, string> _triggers = [];
    private Clip? _clip;
    private float _seconds;
    private bool _isFirstStep;

    /// <summary>An event that was authored into a clip.</summary>
    public event Action<string>? Reached;

    /// <summary>A clip came to its end (played backwards: to its beginning).</summary>
    public event Action<string>? Ended;

    /// <summary>Factor; a negative one plays backwards.</summary>
    public float Speed { get; set; } = 1;

    public bool IsPlaying { get; private set; }

    /// <summary>The clip whose pose is shown, or none.</summary>
    public string? Current => _clip?.Name;

    /// <summary>0 at the beginning of the clip, 1 at its end.</summary>
    public float Progress => _clip is { Length: > 0 } ? _seconds / _clip.Length : 0;

    /// <summary>From a part (0…1) of the clip to its end.</summary>
    public void Play(string name, float from = 0, float speed = 1)
    {
        _queue.Clear();
        Start(name, from, speed);
    }

    /// <summary>From the end to the beginning.</summary>
    public void PlayBackwards(string name, float speed = 1) => Play(name, 1, -speed);

    /// <summary>Shows a moment of a clip and stays there.</summary>
    public void Show(string name, float at)
    {
        Play(name, at);
        IsPlaying = false;
    }

    /// <summary>Plays it when everything before it has ended.</summary>
    public void Enqueue(string name)
    {
        if (IsPlaying)
            _queue.Enqueue(name);
        else
            Play(name);
    }

    public void Stop()
    {
        _queue.Clear();
        IsPlaying = false;
    }

    /// <summary>Names a reason to play a clip, so that callers need not know which one it is.</summary>
    public ClipPlayer On(string trigger, string clip)
    {
        _triggers[trigger] = Find(clip).Name;
        return this;
    }

    public void Trigger(string trigger)
    {
        if (_triggers.TryGetValue(trigger, out string? clip))
            Play(clip);
    }

    /// <summary>Seconds at normal speed; 0 for a clip that it doesn't have.</summary>
    public float LengthOf(string name)
    {
        foreach (var clip in clips)
            if (clip.Name == name)
                return clip.Length;
        return 0;
    }

    public void OnFrame(float seconds)
    {
        if (!IsPlaying || _clip is not { } clip || Speed == 0)
            return;
        float end = Speed > 0 ? clip.Length : 0;
        float from = _seconds;
        float to = from + seconds * Speed;
        bool isOver = Speed > 0 ? to >= end : to <= end;
        _seconds = isOver ? end : to;
        clip.Pose(Object, _seconds);
        bool isFirstStep = _isFirstStep;
        _isFirstStep = false;
        clip.Raise(from, _seconds, isFirstStep, Reached);
        if (isOver && IsPlaying && _clip == clip && _seconds == end)
            End(clip);
    }

    private void End(Clip clip)
    {
        if (clip.Loops && _queue.Count == 0)
        {
            _seconds = Speed > 0 ? 0 : clip.Length;
            _isFirstStep = true;
            return;
        }

        IsPlaying = false;
        Ended?.Invoke(clip.Name);
        if (!IsPlaying && _queue.TryDequeue(out string? next))
            Start(next, 0, 1);
    }

    private void Start(string name, float from, float speed)
    {
        _clip = Find(name);
        _seconds = Math.Clamp(from, 0, 1) * _clip.Length;
        Speed = speed;
        IsPlaying = true;
        _isFirstStep = true;
        _clip.Pose(Object, _seconds);
    }

    private Clip Find(string name) =>
        Array.Find(clips, clip => clip.Name == name) ?? throw new ArgumentException($"There is no clip \"{name}\".", nameof(name));
}
