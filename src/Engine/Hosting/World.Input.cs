using Engine.Input;

namespace Engine.Hosting;

public sealed partial class World
{
    public Pointer Pointer { get; } = new();

    public Keys Keys { get; } = new();

    private void ReadInput()
    {
        Pointer.Advance();
        Keys.Advance();
    }
}
