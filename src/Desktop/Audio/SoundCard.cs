using Engine.Audio;
using Engine.Content;
using Microsoft.Xna.Framework.Audio;

namespace Desktop.Audio;

/// <summary>
/// Plays through the machine's sound device. Effects lie ready in the device's memory; long sounds are unpacked while they
/// play, some seconds ahead, so that a slow frame doesn't interrupt the music.
/// </summary>
public sealed class SoundCard : IAudioOutput
{
    private const double Long = 10;
    private readonly Dictionary<SoundClip, SoundEffect> _effects = [];
    private readonly List<Voice> _voices = [];
    private readonly List<AwaitedLoop> _awaited = [];
    private readonly Func<bool> _isDeviceThere;
    private Task<bool>? _opening;
    private bool _isMissed;
    private int _updates;

    /// <param name="isHeard">Whether it will be used: finding the device takes long, so that begins at once, on another core.</param>
    /// <param name="isDeviceThere">Answers in the place of the machine.</param>
    public SoundCard(bool isHeard, Func<bool>? isDeviceThere = null)
    {
        _isDeviceThere = isDeviceThere ?? SoundDevice.IsThere;
        Alsa.Silence();
        if (isHeard)
            _opening = Task.Run(Open);
    }

    private bool IsOpen => _opening is { IsCompletedSuccessfully: true, Result: true };

    /// <summary>Once a frame: feeds the music, and holds all that sounds while the game is paused.</summary>
    public void Update(bool isPaused = false)
    {
        if (++_updates % 120 == 0)
            LookForDevice();
        for (int i = _awaited.Count - 1; i >= 0 && IsOpen; i--)
            if (_awaited[i].HasJoined(this))
                _awaited.RemoveAt(i);
        for (int i = _voices.Count - 1; i >= 0; i--)
            if (!_voices[i].Update(isPaused))
                _voices.RemoveAt(i);
    }

    public IVoice? Start(SoundClip clip, float volume, bool loops)
    {
        if (IsOpen)
            return Begin(clip, volume, loops);
        if (!loops)
            return null;
        var loop = new AwaitedLoop(clip, volume);
        _awaited.Add(loop);
        return loop;
    }

    private Voice? Begin(SoundClip clip, float volume, bool loops)
    {
        try
        {
            var voice = clip.Seconds > Long ? new Stream(clip.Read(loops)) : new Voice(Effect(clip).CreateInstance(), loops);
            voice.SetVolume(volume);
            voice.Start();
            _voices.Add(voice);
            return voice;
        }
        catch (InstancePlayLimitException)
        {
            return null; // so much is sounding that nobody will miss it
        }
        catch (NoAudioHardwareException)
        {
            _opening = null; // it went away in the very moment in which it was opened, and the window library tries only once
            return null;
        }
    }

    private void LookForDevice()
    {
        if (IsOpen)
            SoundDevice.Recover();
        else if (_opening is { IsCompleted: true })
            _opening = Task.Run(Open);
    }

    private bool Open()
    {
        if (_isDeviceThere())
        {
            SoundEffect.Initialize();
            return true;
        }

        if (!_isMissed)
            Console.Error.WriteLine("No sound device was found, so the game is silent until there is one.");
        _isMissed = true;
        return false;
    }

    private SoundEffect Effect(SoundClip clip)
    {
        if (_effects.TryGetValue(clip, out var effect))
            return effect;
        short[] samples = new short[clip.Length * 2];
        clip.Read().Read(samples);
        byte[] bytes = new byte[samples.Length * 2];
        Buffer.BlockCopy(samples, 0, bytes, 0, bytes.Length);
        return _effects[clip] = new SoundEffect(bytes, SoundClip.Rate, AudioChannels.Stereo);
    }

    /// <summary>Music that began before the device was open. It joins in as soon as that is done.</summary>
    private sealed class AwaitedLoop(SoundClip clip, float volume) : IVoice
    {
        private IVoice? _voice;
        private float _volume = volume;
        private bool _rests, _hasEnded;

        public void SetVolume(float volume)
        {
            _volume = volume;
            _voice?.SetVolume(volume);
        }

        public void Rest()
        {
            _rests = true;
            _voice?.Rest();
        }

        public void GoOn()
        {
            _rests = false;
            _voice?.GoOn();
        }

        public void Stop()
        {
            _hasEnded = true;
            _voice?.Stop();
        }

        /// <summary>Returns whether nothing is left to wait for.</summary>
        public bool HasJoined(SoundCard card)
        {
            if (!_rests && !_hasEnded)
                _voice = card.Begin(clip, _volume, loops: true);
            return _hasEnded || _voice is not null;
        }
    }

    private class Voice : IVoice
    {
        // A frame's share of a fade: a third of a second for all of it.
        private const float Fade = 0.05f;

        private readonly SoundEffectInstance _instance;
        private float _volume = 1, _loudness = 1;
        private bool _rests;

        public Voice(SoundEffectInstance instance, bool loops = false)
        {
            _instance = instance;
            if (loops)
                _instance.IsLooped = true;
        }

        public virtual void Start() => _instance.Play();

        public void SetVolume(float volume)
        {
            _volume = volume;
            _instance.Volume = volume * _loudness;
        }

        public void Stop() => _instance.Dispose();

        public void Rest() => _rests = true;

        public void GoOn() => _rests = false;

        private void TryResume()
        {
            try
            {
                _instance.Resume();
            }
            catch (InstancePlayLimitException)
            {
                // the next frame tries again
            }
        }

        /// <summary>Returns whether there is more to come.</summary>
        public virtual bool Update(bool isPaused)
        {
            if (_instance.IsDisposed || _instance.State == SoundState.Stopped)
                return false;
            bool isSilent = isPaused || _rests && _loudness == 0;
            if (isSilent && _instance.State == SoundState.Playing)
                _instance.Pause();
            else if (!isSilent && _instance.State == SoundState.Paused)
                TryResume();
            if (!isSilent && _loudness != (_rests ? 0 : 1))
            {
                _loudness = Math.Clamp(_loudness + (_rests ? -Fade : Fade), 0, 1);
                SetVolume(_volume);
            }

            return true;
        }
    }

    private sealed class Stream(DynamicSoundEffectInstance instance, SoundReader reader) : Voice(instance)
    {
        private const int Ahead = 4;
        private readonly short[] _samples = new short[SoundClip.Rate];
        private readonly byte[] _bytes = new byte[SoundClip.Rate * 2];

        public Stream(SoundReader reader)
            : this(new DynamicSoundEffectInstance(SoundClip.Rate, AudioChannels.Stereo), reader)
        {
        }

        public override void Start()
        {
            Feed();
            base.Start();
        }

        public override bool Update(bool isPaused) => base.Update(isPaused) && Feed();

        /// <summary>Keeps half-second pieces waiting.</summary>
        private bool Feed()
        {
            while (instance.PendingBufferCount < Ahead)
            {
                int count = reader.Read(_samples);
                if (count == 0)
                    return instance.PendingBufferCount > 0;
                Buffer.BlockCopy(_samples, 0, _bytes, 0, count * 2);
                instance.SubmitBuffer(_bytes, 0, count * 2);
            }

            return true;
        }
    }
}
