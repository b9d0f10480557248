using Engine.Hosting;

namespace Engine.Scenes;

/// <summary>One broken component must not take the frame down: its error is reported and the others go on.</summary>
internal static class Guard
{
    public static void Run<T>(T target, Action<T> action)
    {
        try
        {
            action(target);
        }
        catch (Exception error)
        {
            World.Current.Report(error);
        }
    }
}
