using Engine.Audio;
using Engine.Content;
using Game.Tests.LevelFiles;
using Game.Tests.Play;
using Modules.Contexts.GamePlay.Loop;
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
    public void The_play_button_is_heard_and_the_music_comes_back_after_an_ending()
    {
        _sounding.Clear();
        Game.TapButton("Level 24");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the level can be played");
        Game.Run(1);
        Assert.Equal(["WexmoorButtonToony", "WexmoorLevelEnter", "WexmoorMusic"], _sounding.Order());

        ContextsContainer.Get<GamePlayStateManager>().StuckState();
        Assert.DoesNotContain("WexmoorMusic", _sounding);
        Game.Run(6);
        Assert.Contains("LevelLose", _sounding);
        Assert.Contains("WexmoorMusic", _sounding);

        ContextsContainer.Get<GamePlayStateManager>().GamePlaySceneToHomeSceneState();
        Game.Run(5);
        Assert.Contains("HomeMusic", _sounding);
        Assert.DoesNotContain("WexmoorMusic", _sounding);
    }

    [Fact]
    public void The_music_waits_for_the_end_of_the_second_loss_as_well()
    {
        Game.TapButton("Level 24");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the level can be played");
        var states = ContextsContainer.Get<GamePlayStateManager>();
        states.StuckState();
        Game.Run(2);
        states.ActivePlayState();
        Assert.Contains("WexmoorMusic", _sounding);
        Game.Run(1);
        states.StuckState();
        Game.Run(4.5);
        Assert.DoesNotContain("WexmoorMusic", _sounding);
        Game.Run(1);
        Assert.Contains("WexmoorMusic", _sounding);
    }

    [Fact]
    public void Parking_the_last_place_undo_and_the_last_seconds_are_heard()
    {
        Game.Open(LevelTexts.Board("RBYGVOP"));
        Game.Run(1);
        Assert.Equal(["WexmoorHomeCarStop"], HeardAfter(() => Game.Tap(0, 0)));
        for (int x = 1; x < 5; x++)
            Assert.DoesNotContain("WexmoorLastPlace", HeardAfter(() => Game.Tap(x, 0)));
        Assert.Contains("WexmoorLastPlace", HeardAfter(() => Game.Tap(5, 0)));
        Assert.Contains("WexmoorUndo", HeardAfter(() => Game.TapButton("icons/undo")));

        var timer = PlayedGame.Level.LevelTimer;
        Assert.DoesNotContain("WexmoorLastSeconds", HeardAfter(() => timer.AddTime(24 - timer.RemainingTime)));
        Assert.Contains("WexmoorLastSeconds", HeardAfter(() => { }));

        List<string> HeardAfter(Action action)
        {
            _sounding.Clear();
            action();
            Game.Run(2.5);
            return [.. _sounding.Where(sound => sound != "WexmoorActiveCarClick")];
        }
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
        return new Voice(clip.Name.Split('-')[0], _sounding);
    }

    private sealed class Voice : IVoice
    {
        private readonly string _name;
        private readonly List<string> _sounding;

        public Voice(string name, List<string> sounding)
        {
            (_name, _sounding) = (name, sounding);
            GoOn();
        }

        public void SetVolume(float volume)
        {
        }

        public void Stop() => _sounding.Remove(_name);

        public void Rest() => Stop();

        public void GoOn() => _sounding.Add(_name);
    }
}
