namespace Modules.Infrastructure;

/// <summary>Which pop-up to open. Pop-ups that need data take a subclass.</summary>
public class PopUpArguments
{
    /// <summary>The pop-up's class and template have this name.</summary>
    public required string Name { get; init; }

    /// <summary>A pop-up may call this when it has finished.</summary>
    public Action? Callback { get; init; }
}
