using Engine.Content;

namespace Engine.Audio;

/// <summary>
/// The game's sounds by name, for all who have a source of their own. Without an output all of it is silent and takes the same time.
/// </summary>
public sealed class AudioService(SoundLibrary library, Func<double> time)
{
    private const double SoonAgain = 1;

    private readonly Dictionary<Sound, (int Step, double At)> _last = [];

    public IAudioOutput? Output { get; set; }

    internal double Now => time();

    public AudioSource NewSource() => new(this);

    /// <summary>The clip to be heard now: a sound that is repeated soon climbs to its last step, after a pause it begins anew.</summary>
    internal SoundClip? Next(string name)
    {
        if (library.Find(name) is not { } sound)
            return null;
        int step = _last.TryGetValue(sound, out var last) && Now - last.At <= SoonAgain ? Math.Min(last.Step + 1, sound.Steps.Count - 1) : 0;
        _last[sound] = (step, Now);
        return sound.Steps[step];
    }
}
