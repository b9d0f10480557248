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
        var card = new SoundCard();
        double now = 0;
        var audio = new AudioService(SoundLibrary.Shipped, () => now) { Output = card, MusicVolume = 0, EffectsVolume = 0 };

        audio.PlayMusic("HomeMusic");
        audio.StartLoop("WexmoorHomeCarStart");
        for (int i = 0; i < 400; i++, now += 0.1) // more than any device can play at once
        {
            var source = audio.NewSource();
            source.Volume = 0;
            source.Play("WinScreen");
            FrameworkDispatcher.Update();
            card.Update();
        }
        Assert.True(audio.Music.IsPlaying);

        audio.StopLoop("WexmoorHomeCarStart");
        audio.StopMusic();
        card.Update();
        Assert.False(audio.Music.IsPlaying);
    }
}
