using Engine.Content;

namespace Engine.Audio;

/// <summary>
/// The game's sounds by name. One source has the music, one the single effects; whoever needs more makes sources of its own.
/// Without an output all of it is silent and takes the same time.
/// </summary>
public sealed class AudioService
{
    private const double SoonAgain = 1;

    private readonly SoundLibrary _library;
    private readonly Func<double> _time;
    private readonly Dictionary<Sound, (int Step, double At)> _last = [];
    private readonly Dictionary<string, AudioSource> _loops = new(StringComparer.OrdinalIgnoreCase);

    public AudioService(SoundLibrary library, Func<double> time)
    {
        (_library, _time) = (library, time);
        Music = new(this) { IsLooping = true };
        Effects = new(this);
    }

    public IAudioOutput? Output { get; set; }

    public AudioSource Music { get; }

    public AudioSource Effects { get; }

    public float MusicVolume
    {
        get => Music.Volume;
        set => Music.Volume = value;
    }

    public float EffectsVolume
    {
        get => Effects.Volume;
        set
        {
            Effects.Volume = value;
            foreach (var loop in _loops.Values) loop.Volume = value;
        }
    }

    internal double Now => _time();

    public AudioSource NewSource() => new(this);

    /// <summary>Loops a track; one that plays already goes on.</summary>
    public void PlayMusic(string name)
    {
        if (!Music.IsPlaying || !string.Equals(Music.Sound, name, StringComparison.OrdinalIgnoreCase)) Music.Play(name);
    }

    public void StopMusic() => Music.Stop();

    public void PlayOnce(string name) => Effects.PlayOnce(name);

    public void StartLoop(string name)
    {
        if (!_loops.TryGetValue(name, out var loop)) _loops[name] = loop = new(this) { IsLooping = true, Volume = EffectsVolume };
        if (!loop.IsPlaying) loop.Play(name);
    }

    public void StopLoop(string name)
    {
        if (_loops.TryGetValue(name, out var loop)) loop.Stop();
    }

    /// <summary>The clip to be heard now: a sound that is repeated soon climbs to its last step, after a pause it begins anew.</summary>
    internal SoundClip? Next(string name)
    {
        if (_library.Find(name) is not { } sound) return null;
        int step = _last.TryGetValue(sound, out var last) && Now - last.At <= SoonAgain ? Math.Min(last.Step + 1, sound.Steps.Count - 1) : 0;
        _last[sound] = (step, Now);
        return sound.Steps[step];
    }
}
