using Engine.Hosting;

namespace Desktop;

/// <summary>What the command line asks for.</summary>
internal readonly record struct LaunchOptions((int Width, int Height)? Size, bool IsForDebugging, bool IsForEditing)
{
#if DEBUG
    public const string Usage = "[--size 540x960] [--debug] [--editor]";
#else
    public const string Usage = "[--size 540x960]";
#endif

    /// <summary>Null when something in it isn't known.</summary>
    public static LaunchOptions? Read(ReadOnlySpan<string> arguments) => arguments switch
    {
        [] => default(LaunchOptions),
        ["--size", var size, .. var rest] when Screen.TryReadSize(size, out int width, out int height) => Read(rest) is { } others
            ? others with { Size = (width, height) }
            : null,
#if DEBUG
        ["--debug", .. var rest] => Read(rest) is { } others ? others with { IsForDebugging = true } : null,
        ["--editor", .. var rest] => Read(rest) is { } others ? others with { IsForEditing = true } : null,
#endif
        _ => null,
    };
}
