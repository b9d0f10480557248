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
    private readonly List<Stream> _streams = [];
    private bool _isMissing;

    /// <summary>Once a frame: feeds the music, or holds it while the game is paused.</summary>
    public void Update(bool isPaused = false)
    {
        for (int i = _streams.Count - 1; i >= 0; i--)
            if (!_streams[i].Update(isPaused)) _streams.RemoveAt(i);
    }

    public IVoice? Start(SoundClip clip, float volume, bool loops)
    {
        if (_isMissing) return null;
        try
        {
            if (clip.Seconds > Long)
            {
                var stream = new Stream(clip.Read(loops), volume);
                _streams.Add(stream);
                return stream;
            }
            var instance = Effect(clip).CreateInstance();
            (instance.Volume, instance.IsLooped) = (volume, loops);
            instance.Play();
            return new Voice(instance);
        }
        catch (InstancePlayLimitException)
        {
            return null; // so much is sounding that nobody will miss it
        }
        catch (NoAudioHardwareException)
        {
            _isMissing = true;
            return null;
        }
    }

    private SoundEffect Effect(SoundClip clip)
    {
        if (_effects.TryGetValue(clip, out var effect)) return effect;
        short[] samples = new short[clip.Length * 2];
        clip.Read().Read(samples);
        byte[] bytes = new byte[samples.Length * 2];
        Buffer.BlockCopy(samples, 0, bytes, 0, bytes.Length);
        return _effects[clip] = new SoundEffect(bytes, SoundClip.Rate, AudioChannels.Stereo);
    }

    private sealed class Voice(SoundEffectInstance instance) : IVoice
    {
        public void SetVolume(float volume) => instance.Volume = volume;

        public void Stop() => instance.Dispose();
    }

    private sealed class Stream : IVoice
    {
        private const int Ahead = 4;
        private readonly DynamicSoundEffectInstance _instance = new(SoundClip.Rate, AudioChannels.Stereo);
        private readonly SoundReader _reader;
        private readonly short[] _samples = new short[SoundClip.Rate];
        private readonly byte[] _bytes = new byte[SoundClip.Rate * 2];

        public Stream(SoundReader reader, float volume)
        {
            _reader = reader;
            _instance.Volume = volume;
            Feed();
            _instance.Play();
        }

        public void SetVolume(float volume) => _instance.Volume = volume;

        public void Stop() => _instance.Dispose();

        /// <summary>Returns whether there is more to come.</summary>
        public bool Update(bool isPaused)
        {
            if (_instance.IsDisposed) return false;
            if (isPaused && _instance.State == SoundState.Playing) _instance.Pause();
            if (!isPaused && _instance.State == SoundState.Paused) _instance.Resume();
            return Feed();
        }

        /// <summary>Keeps half-second pieces waiting.</summary>
        private bool Feed()
        {
            while (_instance.PendingBufferCount < Ahead)
            {
                int count = _reader.Read(_samples);
                if (count == 0) return _instance.PendingBufferCount > 0;
                Buffer.BlockCopy(_samples, 0, _bytes, 0, count * 2);
                _instance.SubmitBuffer(_bytes, 0, count * 2);
            }
            return true;
        }
    }
}
