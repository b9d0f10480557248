using Engine.Content;

namespace Engine.Audio;

/// <summary>
/// The game's sounds by name, for all who have a source of their own. Without an output all of it is silent and takes the same time.
/// </summary>
public sealed class AudioService(SoundLibrary library, Func<double> time)
{
    private const double SoonAgain = 1;

    private readonly Dictionary<Sound, (int Step, double End)> _last = [];

    public IAudioOutput? Output { get; set; }

    /// <summary>A word such as "Hard": where a sound of that name with this word behind it exists, it is heard instead.</summary>
    public string Mood { get; set; } = "";

    internal double Now => time();

    public AudioSource NewSource() => new(this);

    /// <summary>The next one climbs from the first step, however soon it comes.</summary>
    public void BeginAnew(string name)
    {
        if (Find(name) is { } sound)
            _last.Remove(sound);
    }

    /// <summary>The clip to be heard now: a sound that is repeated soon after its end climbs to its last step, after a pause it begins anew.</summary>
    internal SoundClip? Next(string name)
    {
        if (Find(name) is not { } sound)
            return null;
        int step = _last.TryGetValue(sound, out var last) && Now - last.End <= SoonAgain ? Math.Min(last.Step + 1, sound.Steps.Count - 1) : 0;
        var clip = sound.Steps[step];
        _last[sound] = (step, Now + clip.Seconds);
        return clip;
    }

    private Sound? Find(string name) => library.Find(name + Mood) ?? library.Find(name);
}
