using Engine.Scenes;

namespace Engine.Rendering;

public sealed class ParticleEmitter : Renderer, IFrameHook
{
    public ParticleEffect? Effect { get; set; }

    /// <summary>Starts by itself when it is enabled.</summary>
    public bool PlaysAtOnce { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Particles that are alive.</summary>
    public int Count { get; private set; }

    public void Play() => IsPlaying = true;

    /// <summary>No more births; the living ones end by themselves.</summary>
    public void Stop() => IsPlaying = false;

    public void StopAndClear()
    {
        IsPlaying = false;
        Count = 0;
    }

    /// <summary>Births right now, playing or not.</summary>
    public void Emit(int count)
    {
    }

    public void OnFrame(float seconds)
    {
    }

    internal override void Draw(DrawList list)
    {
    }
}
