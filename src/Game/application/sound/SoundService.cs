using Engine.Audio;
using Engine.Hosting;
using Engine.Scenes;
using Modules.Contexts.Application.Analytics;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Sound;

public sealed class SoundModel
{
    public bool IsSoundEffectOn { get; set; } = true;

    public bool IsMusicOn { get; set; } = true;
}

public sealed class SoundSaveLoad(string modelName) : SaveLoad<SoundModel>(modelName);

/// <summary>Plays what other features ask for by signal, and keeps the player's two sound settings. A sound has the name of its type.</summary>
public sealed class SoundService : Component, IService
{
    private const int PoolSize = 6;

    private readonly SoundSaveLoad _soundSaveLoad = new("SoundModel");
    private readonly AudioSource[] _sfxAudioSources = NewSources();
    private readonly AudioSource[] _loopingAudioSources = NewSources();
    private readonly AudioSource _oneShotSource = World.Current.Audio.NewSource();

    /// <summary>Takes the great sounds of the win, which may be stopped apart from the others.</summary>
    private readonly AudioSource _lowerOneShotSource = World.Current.Audio.NewSource();

    /// <summary>Says that a button was pressed, also while the scene changes below it.</summary>
    private readonly AudioSource _buttonSource = World.Current.Audio.NewSource();

    /// <summary>One for each track, so that each goes on where it was left. Only one plays.</summary>
    private readonly Dictionary<SoundType, AudioSource> _musicSources = [];
    private SoundModel _soundModel = new();

    public bool GetSoundEffectPreference() => _soundModel.IsSoundEffectOn;

    public bool GetMusicPreference() => _soundModel.IsMusicOn;

    public void Initialize()
    {
        _soundModel = _soundSaveLoad.Load();
        SignalBus.Get<SoundEffectPreferenceChangedSignal>().Subscribe(OnSoundEffectPreferenceChanged);
        SignalBus.Get<MusicPreferenceChangedSignal>().Subscribe(OnMusicPreferenceChanged);
        SignalBus.Get<PlayMusic>().Subscribe(PlayMusic);
        SignalBus.Get<PlaySoundEffect>().Subscribe(PlaySoundEffect);
        SignalBus.Get<StopMusic>().Subscribe(StopMusic);
        SignalBus.Get<StopAllSounds>().Subscribe(StopAllSounds);
        SignalBus.Get<PlayLoopingSoundEffect>().Subscribe(PlayLoopingSoundEffect);
        SignalBus.Get<StopLoopingSoundEffect>().Subscribe(StopLoopingSoundEffect);
        SignalBus.Get<PlayOneShotSoundEffect>().Subscribe(PlayOneShot);
        SignalBus.Get<ContextChangedSignal>().Subscribe(ResetSounds);
    }

    public void Dispose()
    {
        foreach (var source in _musicSources.Values)
            source.Stop();
    }

    /// <summary>A track that plays goes on; whoever needs another one stops it first.</summary>
    private void PlayMusic(SoundType type)
    {
        if (!_soundModel.IsMusicOn || _musicSources.Values.Any(source => source.IsPlaying))
            return;
        if (!_musicSources.TryGetValue(type, out var music))
        {
            _musicSources[type] = music = World.Current.Audio.NewSource();
            music.IsLooping = true;
        }

        music.Play(type.ToString());
    }

    private void StopMusic()
    {
        foreach (var source in _musicSources.Values)
            source.Rest();
    }

    private void PlayOneShot(SoundType type)
    {
        if (type == SoundType.WexmoorHolderMatch)
            World.Current.Audio.BeginAnew(nameof(SoundType.WexmoorActiveCarClick)); // or steady taps would all sound like the highest
        if (_soundModel.IsSoundEffectOn)
            SourceOf(type).PlayOnce(type.ToString());
    }

    private AudioSource SourceOf(SoundType type) => type switch
    {
        SoundType.Fireworks or SoundType.LogoPopUp or SoundType.WinScreen => _lowerOneShotSource,
        SoundType.WexmoorButtonRegular or SoundType.WexmoorButtonToony => _buttonSource,
        SoundType.CoinsAppear when ContextsContainer.IsGamePlayContext => _lowerOneShotSource,
        _ => _oneShotSource,
    };

    private void PlaySoundEffect(SoundType type)
    {
        if (_soundModel.IsSoundEffectOn)
            FirstFree(_sfxAudioSources)?.Play(type.ToString());
    }

    private void PlayLoopingSoundEffect(SoundType type)
    {
        if (FirstFree(_loopingAudioSources) is not { } source)
            return;
        source.IsLooping = true;
        source.Play(type.ToString());
    }

    private void StopLoopingSoundEffect(SoundType type)
    {
        string name = type.ToString();
        foreach (var source in _loopingAudioSources)
            if (source.Sound == name)
                source.Stop();
    }

    private void StopAllSounds()
    {
        _oneShotSource.Stop();
        StopMusic();
        _lowerOneShotSource.Stop();
    }

    private void ResetSounds()
    {
        foreach (var source in _sfxAudioSources)
            source.Stop();
        _oneShotSource.Stop();
        _lowerOneShotSource.Stop();
    }

    private void OnSoundEffectPreferenceChanged(bool isOn)
    {
        _soundModel.IsSoundEffectOn = isOn;
        _soundSaveLoad.Save(_soundModel);
        if (isOn)
            EventSender.Instance.SendSoundEnabledEvent();
        else
            EventSender.Instance.SendSoundDisabledEvent();
    }

    private void OnMusicPreferenceChanged(bool isOn)
    {
        _soundModel.IsMusicOn = isOn;
        _soundSaveLoad.Save(_soundModel);
        if (isOn)
            EventSender.Instance.SendMusicEnabledEvent();
        else
            EventSender.Instance.SendMusicDisabledEvent();
        foreach (var source in _musicSources.Values)
            source.Stop();
        PlayMusic(ContextsContainer.IsHomeContext ? SoundType.HomeMusic : SoundType.WexmoorMusic);
    }

    private static AudioSource? FirstFree(AudioSource[] sources) => Array.Find(sources, source => !source.IsPlaying);

    private static AudioSource[] NewSources() => [.. Enumerable.Range(0, PoolSize).Select(_ => World.Current.Audio.NewSource())];
}
