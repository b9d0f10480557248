using Engine.Content;

namespace Engine.Audio;

/// <summary>
/// A place that sounds come from. It plays one sound of its own at a time, and any number of single ones over it. Whether it
/// is still playing is a matter of game time, so it is the same with and without a sound card.
/// </summary>
public sealed class AudioSource
{
    // More of the same at once is only louder.
    private const int MostAlike = 4;
    private const double TooClose = 0.03;

    private readonly AudioService _audio;
    private readonly List<Playing> _playing = [];
    private Playing? _resting;
    private float _volume = 1;

    internal AudioSource(AudioService audio) => _audio = audio;

    public bool IsLooping { get; set; }

    /// <summary>From 0 to 1; also changes what is sounding.</summary>
    public float Volume
    {
        get => _volume;
        set
        {
            _volume = Math.Clamp(value, 0, 1);
            foreach (var playing in _playing)
                playing.Voice?.SetVolume(_volume);
        }
    }

    /// <summary>The last sound given to <see cref="Play"/>.</summary>
    public string? Sound { get; private set; }

    public bool IsPlaying
    {
        get
        {
            Forget();
            return _playing.Count > 0;
        }
    }

    /// <summary>Plays a sound in place of the last one, a resting one from where it fell silent; unknown names are silent.</summary>
    public void Play(string sound)
    {
        _playing.RemoveAll(playing =>
        {
            if (playing.IsOwn)
                playing.Voice?.Stop();
            return playing.IsOwn;
        });
        Sound = sound;
        if (_audio.Next(sound) is not { } clip)
            return;
        if (_resting is { } resting && resting.Clip == clip)
        {
            _playing.Add(resting);
            resting.Voice?.GoOn();
        }
        else
        {
            _resting?.Voice?.Stop();
            Start(sound, clip, isOwn: true, IsLooping);
        }

        _resting = null;
    }

    /// <summary>Like <see cref="Stop"/>, but its own loop keeps its place, and goes on there when it is played again.</summary>
    public void Rest()
    {
        if (_playing.Find(playing => playing.IsOwn && double.IsPositiveInfinity(playing.End)) is { } loop)
        {
            _playing.Remove(loop);
            loop.Voice?.Rest();
            _resting = loop;
        }

        StopPlaying();
    }

    /// <summary>Plays a sound over what is sounding already. When too many of a kind are, the oldest gives way: the new one is what just happened.</summary>
    public void PlayOnce(string sound)
    {
        Forget();
        var alike = _playing.FindAll(playing => !playing.IsOwn && string.Equals(playing.Sound, sound, StringComparison.OrdinalIgnoreCase));
        if (alike is [.., var last] && _audio.Now - last.Began < TooClose || _audio.Next(sound) is not { } clip)
            return;
        if (alike.Count == MostAlike)
        {
            alike[0].Voice?.Stop();
            _playing.Remove(alike[0]);
        }

        Start(sound, clip, isOwn: false, loops: false);
    }

    public void Stop()
    {
        _resting?.Voice?.Stop();
        _resting = null;
        StopPlaying();
    }

    private void StopPlaying()
    {
        foreach (var playing in _playing)
            playing.Voice?.Stop();
        _playing.Clear();
    }

    private void Start(string sound, SoundClip clip, bool isOwn, bool loops)
    {
        double end = loops ? double.PositiveInfinity : _audio.Now + clip.Seconds;
        _playing.Add(new(sound, clip, _audio.Output?.Start(clip, _volume, loops), _audio.Now, end, isOwn));
    }

    private void Forget()
    {
        for (int i = _playing.Count - 1; i >= 0; i--)
            if (_playing[i].End <= _audio.Now)
                _playing.RemoveAt(i);
    }

    private sealed record Playing(string Sound, SoundClip Clip, IVoice? Voice, double Began, double End, bool IsOwn);
}
