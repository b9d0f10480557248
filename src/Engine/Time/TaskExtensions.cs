using Engine.Hosting;

namespace Engine.Time;

public static class TaskExtensions
{
    /// <summary>For work that nobody awaits: its error is reported at once instead of vanishing. Being cancelled is no error.</summary>
    public static void Forget(this Task task)
    {
        _ = Watch(task, World.Current);

        static async Task Watch(Task task, World world)
        {
            try
            {
                await task;
            }
            catch (OperationCanceledException)
            {
            }
            catch (Exception error)
            {
                world.Report(error);
            }
        }
    }
}
