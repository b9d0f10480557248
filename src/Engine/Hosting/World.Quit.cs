namespace Engine.Hosting;

public sealed partial class World
{
    internal bool IsQuitRequested { get; private set; }

    /// <summary>Ends the game after this step.</summary>
    public void RequestQuit() => IsQuitRequested = true;
}
