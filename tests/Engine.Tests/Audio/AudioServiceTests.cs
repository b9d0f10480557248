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
        foreach (string name in new[] { "Theme", "ThemeHard", "Groove", "Coin-1", "Coin-2", "Coin-3", "Door" })
            using (var file = File.Create(_folder[name + ".sound"]))
                SoundClip.Write(file, new short[SoundClip.Rate * 2]); // one second
        _audio = new(new SoundLibrary(_folder["."]), () => _now) { Output = _ear };
        _source = _audio.NewSource();
    }

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void A_sound_climbs_when_it_is_repeated_and_begins_anew_after_a_pause()
    {
        foreach (double at in new[] { 0, 0.5, 2.4, 3, 5.1 })
        {
            _now = at;
            _source.PlayOnce("coin");
        }

        _now += 0.5;
        _audio.BeginAnew("coin");
        _source.PlayOnce("coin");
        Assert.Equal(["Coin-1", "Coin-2", "Coin-3", "Coin-3", "Coin-1", "Coin-1"], _ear.Heard);
    }

    [Fact]
    public void A_mood_changes_the_sounds_that_know_it()
    {
        _audio.Mood = "Hard";
        _source.PlayOnce("Theme");
        _source.PlayOnce("Door");
        Assert.Equal(["ThemeHard", "Door"], _ear.Heard);
    }

    [Fact]
    public void When_too_many_of_a_kind_sound_the_oldest_gives_way()
    {
        for (int i = 0; i < 6; i++, _now += 0.1)
            _source.PlayOnce("Door");
        Assert.Equal(["Door", "Door", "Door", "Door", "Door stops", "Door", "Door stops", "Door"], _ear.Heard);

        _ear.Heard.Clear();
        _now = 1.35; // two of the four have ended
        _source.PlayOnce("Door");
        _source.PlayOnce("Door"); // the same instant: only louder
        _source.PlayOnce("Theme");
        Assert.Equal(["Door", "Theme"], _ear.Heard);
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
    public void A_loop_that_rested_goes_on_where_it_fell_silent()
    {
        _source.IsLooping = true;
        _source.Play("Theme");
        _source.Rest();
        Assert.False(_source.IsPlaying);

        _source.Play("Theme");
        Assert.True(_source.IsPlaying);
        _source.Rest();
        _source.Play("Groove");

        Assert.Equal(["Theme loops", "Theme rests", "Theme goes on", "Theme rests", "Theme stops", "Groove loops"], _ear.Heard);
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
            return new Voice(clip.Name, Heard);
        }

        private sealed class Voice(string name, List<string> heard) : IVoice
        {
            public void SetVolume(float volume)
            {
            }

            public void Stop() => heard.Add(name + " stops");

            public void Rest() => heard.Add(name + " rests");

            public void GoOn() => heard.Add(name + " goes on");
        }
    }
}
