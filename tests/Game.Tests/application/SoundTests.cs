using Engine.Audio;
using Engine.Content;
using Modules.Contexts.Application.Sound;
using Modules.Infrastructure;

namespace Game.Tests.Application;

public sealed class SoundTests : GameRun, IAudioOutput
{
    private readonly List<string> _sounding = [];

    public SoundTests()
    {
        World.Audio.Output = this;
        Start(24);
    }

    [Fact]
    public void Every_sound_has_its_clip()
    {
        foreach (var type in Enum.GetValues<SoundType>())
            Assert.NotNull(SoundLibrary.Shipped.Find(type.ToString()));
    }

    [Fact]
    public void Music_goes_on_until_it_is_stopped_and_effects_end_with_their_screen()
    {
        SignalBus.Get<PlayMusic>().Invoke(SoundType.WexmoorMusic);
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorShuffle);
        SignalBus.Get<PlaySoundEffect>().Invoke(SoundType.StreakKnock);
        Assert.Equal(["HomeMusic", "WexmoorShuffle", "StreakKnock"], _sounding);

        SignalBus.Get<ContextChangedSignal>().Invoke();
        Assert.Equal(["HomeMusic"], _sounding);
    }

    [Fact]
    public void Settings_act_at_once_and_are_kept()
    {
        SignalBus.Get<MusicPreferenceChangedSignal>().Invoke(false);
        SignalBus.Get<SoundEffectPreferenceChangedSignal>().Invoke(false);
        SignalBus.Get<PlayMusic>().Invoke(SoundType.HomeMusic);
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorShuffle);
        SignalBus.Get<PlaySoundEffect>().Invoke(SoundType.StreakKnock);
        Assert.Empty(_sounding);
        Assert.Equal("""{"isSoundEffectOn":false,"isMusicOn":false}""", World.Settings.GetText("SoundModel"));

        SignalBus.Get<MusicPreferenceChangedSignal>().Invoke(true);
        Assert.Equal(["HomeMusic"], _sounding);
    }

    IVoice IAudioOutput.Start(SoundClip clip, float volume, bool loops)
    {
        string name = clip.Name.Split('-')[0];
        _sounding.Add(name);
        return new Voice(() => _sounding.Remove(name));
    }

    private sealed class Voice(Action stop) : IVoice
    {
        public void SetVolume(float volume)
        {
        }

        public void Stop() => stop();
    }
}
