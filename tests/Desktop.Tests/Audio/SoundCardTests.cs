using Desktop.Audio;
using Engine.Audio;
using Microsoft.Xna.Framework;
using Xunit;

namespace Desktop.Tests.Audio;

public sealed class SoundCardTests
{
    [Fact]
    public void Sounds_start_and_stop_with_and_without_a_device()
    {
        var card = new SoundCard(isHeard: true);
        double now = 0;
        var audio = new AudioService(SoundLibrary.Shipped, () => now) { Output = card };

        var music = NewSource();
        music.IsLooping = true;
        music.Play("HomeMusic");
        for (int i = 0; i < 400; i++, now += 0.1) // more than any device can play at once
        {
            NewSource().Play("WinScreen");
            FrameworkDispatcher.Update();
            card.Update(isPaused: i % 100 == 50);
        }

        Assert.True(music.IsPlaying);
        music.Rest();
        card.Update();
        music.Play("HomeMusic");
        card.Update();
        music.Stop();
        card.Update();
        Assert.False(music.IsPlaying);

        AudioSource NewSource()
        {
            var source = audio.NewSource();
            source.Volume = 0;
            return source;
        }
    }
}
