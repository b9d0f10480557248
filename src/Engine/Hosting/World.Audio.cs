using Engine.Audio;

namespace Engine.Hosting;

public sealed partial class World
{
    public AudioService Audio => field ??= new AudioService(SoundLibrary.Shipped, () => Time.Now);
}
