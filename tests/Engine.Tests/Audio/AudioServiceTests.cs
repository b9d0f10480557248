using Engine.Audio;
using Engine.Content;
using Engine.Tests.Storage;
using Xunit;

namespace Engine.Tests.Audio;

public sealed class AudioServiceTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    private readonly Ear _ear = new();
    private readonly AudioService _audio;
    private readonly AudioSource _source;
    private double _now;

    public AudioServiceTests()
    {
        foreach (string name in new[] { "Theme", "Groove", "Coin-1", "Coin-2", "Coin-3", "Door" })
            using (var file = File.Create(_folder[name + ".sound"]))
                SoundClip.Write(file, new short[SoundClip.Rate * 2]); // one second
        _audio = new(new SoundLibrary(_folder["."]), () => _now) { Output = _ear };
        _source = _audio.NewSource();
    }

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void A_sound_climbs_when_it_is_repeated_and_begins_anew_after_a_pause()
    {
        foreach (double at in new[] { 0, 0.5, 1, 1.5, 3 })
        {
            _now = at;
            _source.PlayOnce("coin");
        }

        Assert.Equal(["Coin-1", "Coin-2", "Coin-3", "Coin-3", "Coin-1"], _ear.Heard);
    }

    [Fact]
    public void Too_many_of_a_kind_are_left_out()
    {
        for (int i = 0; i < 8; i++, _now += 0.1)
            _source.PlayOnce("Door");
        Assert.Equal(4, _ear.Heard.Count);

        _now = 1.25; // the first three have ended
        _source.PlayOnce("Door");
        _source.PlayOnce("Door"); // the same instant: only louder
        _source.PlayOnce("Theme");
        Assert.Equal(6, _ear.Heard.Count);
    }

    [Fact]
    public void A_loop_lasts_until_it_is_stopped_or_replaced()
    {
        _source.IsLooping = true;
        _source.Play("Theme");
        _now = 100;
        Assert.True(_source.IsPlaying);

        _source.Play("Groove");
        _source.Stop();

        Assert.False(_source.IsPlaying);
        Assert.Equal(["Theme loops", "Theme stops", "Groove loops", "Groove stops"], _ear.Heard);
    }

    [Fact]
    public void Without_a_device_a_sound_takes_the_same_time()
    {
        _audio.Output = null;

        _source.Play("Door");
        _source.Play("unknown door"); // silent, and it ends the first

        Assert.False(_source.IsPlaying);
        _source.Play("Door");
        _now = 0.9;
        Assert.True(_source.IsPlaying);
        _now = 1;
        Assert.False(_source.IsPlaying);
    }

    private sealed class Ear : IAudioOutput
    {
        public List<string> Heard { get; } = [];

        public IVoice Start(SoundClip clip, float volume, bool loops)
        {
            Heard.Add(clip.Name + (loops ? " loops" : ""));
            return new Voice(() => Heard.Add(clip.Name + " stops"));
        }

        private sealed class Voice(Action stop) : IVoice
        {
            public void SetVolume(float volume)
            {
            }

            public void Stop() => stop();
        }
    }
}
