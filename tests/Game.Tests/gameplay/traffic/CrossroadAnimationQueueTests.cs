using Engine.Animation;
using Modules.Contexts.GamePlay.Motion;

namespace Game.Tests.Gameplay.Traffic;

public sealed class CrossroadAnimationQueueTests : GameTest
{
    private readonly CrossroadAnimationQueue _queue = new();
    private readonly List<string> _log = [];

    [Theory]
    [InlineData("a b c", "a b c")]
    [InlineData("a b !c d", "c d")] // the car goes back in: what it was about to do is off
    public void One_after_another(string animations, string played)
    {
        foreach (string name in animations.Split(' '))
            _queue.Add(Tween.Delay(0.2f, () => _log.Add(name.TrimStart('!'))), name[0] == '!');
        Host.Run(0.1);
        Assert.True(_queue.IsPlaying);
        Host.Run(2);
        Assert.Equal(played, string.Join(' ', _log));
        Assert.False(_queue.IsPlaying);
    }

    [Fact]
    public void Whoever_takes_the_car_ends_them_all()
    {
        foreach (string name in (string[])["a", "b"])
            _queue.Add(Tween.Delay(0.2f, () => _log.Add(name)), isDestroyAnimation: false);
        _queue.Kill();
        Host.Run(2);
        Assert.Empty(_log);
    }
}
