using Engine.Content;

namespace Engine.Audio;

/// <summary>Something that makes sounds heard, such as a sound card.</summary>
public interface IAudioOutput
{
    /// <summary>Starts a sound, or returns null if it can't be heard.</summary>
    IVoice? Start(SoundClip clip, float volume, bool loops);
}

/// <summary>A sound while it is heard. It ends by itself unless it loops.</summary>
public interface IVoice
{
    void SetVolume(float volume);

    /// <summary>Fades out and waits.</summary>
    void Rest();

    /// <summary>Fades in where it fell silent.</summary>
    void GoOn();

    void Stop();
}
