using Engine.Animation;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>A crossroad moves its waiting car in short animations that must come one after another.</summary>
public sealed class CrossroadAnimationQueue
{
    private const float Gap = 0.05f;

    private readonly Queue<Sequence> _waiting = new();
    private Sequence? _current;

    public bool IsPlaying => _current is not null;

    /// <summary>Plays at once or when the others are done. Taking the car back in replaces whatever was still to come.</summary>
    public void Add(Tween animation, bool isDestroyAnimation)
    {
        var sequence = Sequence.Free().AppendInterval(IsPlaying ? Gap : 0).Append(animation).OnComplete(PlayNext);
        if (IsPlaying && !isDestroyAnimation)
        {
            _waiting.Enqueue(sequence.AtSpeed(0));
            return;
        }

        Kill();
        _current = sequence;
    }

    public void Kill()
    {
        _current?.Kill();
        _current = null;
        while (_waiting.TryDequeue(out var sequence))
            sequence.Kill();
    }

    private void PlayNext() => _current = _waiting.TryDequeue(out var next) ? next.AtSpeed(1) : null;
}
