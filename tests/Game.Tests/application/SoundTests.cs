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
    private readonly List<char> _steps = [];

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

    /// <summary>Whatever the player does meanwhile: each move follows a second after the one before.</summary>
    /// <param name="seconds">From the first move until the music is back.</param>
    [Theory]
    [InlineData(0.8, nameof(GamePlayStateManager.TryAgainState))]
    [InlineData(5, nameof(GamePlayStateManager.StuckState), nameof(GamePlayStateManager.TryAgainState))]
    [InlineData(7, nameof(GamePlayStateManager.StuckState), nameof(GamePlayStateManager.ActivePlayState), nameof(GamePlayStateManager.StuckState))]
    [InlineData(5, nameof(GamePlayStateManager.StuckState), nameof(GamePlayStateManager.ActivePlayState), nameof(GamePlayStateManager.TryAgainState))]
    [InlineData(6.5, nameof(GamePlayStateManager.WinState), nameof(GamePlayStateManager.LevelInit), nameof(GamePlayStateManager.TryAgainState))]
    public void The_music_waits_until_every_ending_has_been_heard(double seconds, params string[] moves)
    {
        Game.TapButton("Level 24");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the level can be played");
        double start = World.Time.Now;
        for (int i = 0; i < moves.Length; i++)
        {
            Game.Run(start + i - World.Time.Now);
            typeof(GamePlayStateManager).GetMethod(moves[i])!.Invoke(ContextsContainer.Get<GamePlayStateManager>(), null);
        }

        Assert.False(IsTuneHeard());
        Game.RunUntil(IsTuneHeard, "the music is back");
        Assert.Equal(seconds, World.Time.Now - start, 0.1);

        bool IsTuneHeard() => _sounding.Exists(static sound => sound.StartsWith("WexmoorMusic", StringComparison.Ordinal));
    }

    [Fact]
    public void At_a_steady_pace_taps_climb_from_match_to_match()
    {
        Game.Open(LevelTexts.Board("RRRBB"));
        for (int x = 0; x < 5; x++)
        {
            if (x == 3)
                Game.RunUntil(() => _sounding.Contains("WexmoorHolderMatch"), "three red cars meet");
            Game.Tap(x, 0);
            Game.Run(0.3);
        }

        Assert.Equal("12312", string.Concat(_steps));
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
        if (clip.Name.StartsWith("WexmoorActiveCarClick", StringComparison.Ordinal))
            _steps.Add(clip.Name[^1]);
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
