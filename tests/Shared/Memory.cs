using Xunit;

namespace Shared;

internal static class Memory
{
    private const int Attempts = 20;

    /// <summary>
    /// Code that runs for the first time asks for memory that optimised code does without, and a busy machine optimises late. So
    /// it gets a few attempts; what really allocates each time fails them all.
    /// </summary>
    public static void AssertNoneIsAllocated(Action run)
    {
        long least = long.MaxValue;
        for (int i = 0; i < Attempts && least > 0; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            run();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
            if (least > 0)
#pragma warning disable RS0030 // the compiler works in real time
                Thread.Sleep(20);
#pragma warning restore RS0030
        }

        Assert.Equal(0, least);
    }
}
