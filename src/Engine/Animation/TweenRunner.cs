using Engine.Hosting;

namespace Engine.Animation;

/// <summary>All tweens of a world that play by themselves.</summary>
public sealed class TweenRunner
{
    private readonly List<Tween> _tweens = [];
    private int _seed;

    /// <summary>How many will move in the next update.</summary>
    public int Count
    {
        get
        {
            int count = 0;
            foreach (var tween in _tweens)
                if (tween.IsAlive && !tween.IsNested)
                    count++;
            return count;
        }
    }

    /// <summary>Something is on its way to where it will stay. Endless motion doesn't count.</summary>
    public bool IsMoving
    {
        get
        {
            foreach (var tween in _tweens)
                if (tween.IsAlive && !tween.IsNested && !tween.IsLasting && tween.Rounds >= 0)
                    return true;
            return false;
        }
    }

    /// <summary>Moves everything on. What callbacks add begins with the next update.</summary>
    public void Update(float seconds)
    {
        int count = _tweens.Count;
        float ofLife = World.Current.Time.DeltaOfLife;
        for (int i = 0; i < count; i++)
        {
            var tween = _tweens[i];
            float own = tween.IsLife ? ofLife : seconds;
            if (!tween.IsDone && !tween.IsNested && own > 0 && !tween.IsMissed)
                tween.Advance(own);
        }

        int kept = 0;
        for (int i = 0; i < _tweens.Count; i++)
        {
            var tween = _tweens[i];
            if (!tween.IsDone && !tween.IsNested)
                _tweens[kept++] = tween;
        }

        _tweens.RemoveRange(kept, _tweens.Count - kept);
    }

    /// <summary>Ends whatever moves this object, or this one component of it; inside sequences too.</summary>
    public void KillAll(object target)
    {
        for (int i = 0, count = _tweens.Count; i < count; i++)
            _tweens[i].KillOn(target);
    }

    public void CompleteAll(object target)
    {
        for (int i = 0, count = _tweens.Count; i < count; i++)
            if (_tweens[i].IsOn(target))
                _tweens[i].Complete();
    }

    /// <summary>Ends every tween and delayed call that is not marked as lasting.</summary>
    public void KillGameplay()
    {
        for (int i = 0, count = _tweens.Count; i < count; i++)
            if (!_tweens[i].IsLasting && !_tweens[i].IsNested)
                _tweens[i].Kill();
    }

    /// <summary>Two shakes never look alike, and the same game shakes the same way again.</summary>
    internal int NextSeed() => ++_seed;

    internal void Add(Tween tween) => _tweens.Add(tween);
}
