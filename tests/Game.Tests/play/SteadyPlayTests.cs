using Modules.Contexts.GamePlay.Teaching;
using Modules.Infrastructure;

namespace Game.Tests.Play;

public sealed class SteadyPlayTests : GameRun
{
    private const int Seconds = 5, Motions = 1;

    /// <summary>Only clocks write a new text, once a second, and the cat on her button begins a new motion every five.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Frames_and_their_pictures_allocate_nothing(bool isInPlay)
    {
        Start(24);
        if (isInPlay)
        {
            Game.TapButton("Level 24");
            Game.RunUntil(() => PlayedGame.IsPlaying, "the board can be played");
            ContextsContainer.Get<HintService>().UpdateState(false); // every few seconds a car would jump, which is a new motion
        }

        Watch(10 * 60); // pools fill, cars fall asleep

        int allocating = Watch(Seconds * 60);
        for (int attempt = 0; attempt < 5 && allocating > Seconds + Motions; attempt++)
            allocating = Watch(Seconds * 60); // new code asks for memory until a busy machine has optimised it
        Assert.InRange(allocating, 0, Seconds + Motions);
    }

    /// <returns>How many frames asked for memory.</returns>
    private int Watch(int frames)
    {
        int allocating = 0;
        for (int i = 0; i < frames; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Host.Frame();
            Assert.False(World.Picture.Commands.IsEmpty);
            if (GC.GetAllocatedBytesForCurrentThread() != before)
                allocating++;
        }

        return allocating;
    }
}
