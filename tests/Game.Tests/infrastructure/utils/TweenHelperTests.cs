using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Game.Tests.Infrastructure;

public sealed class TweenHelperTests : GameTest
{
    private readonly GameObject _node;

    public TweenHelperTests() => _node = Scene.Add(new GameObject());

    [Fact]
    public void A_start_value_shows_at_once_even_before_a_delay()
    {
        _node.Transform.Position = new(5, 5, 5);
        TweenHelper.DoMoveX(_node, new FloatOptions
        {
            TweenOptions = new TweenOptions { Duration = 1, Delay = 1 },
            From = true,
            FromValue = 0,
            EndValue = 8,
        });
        Assert.Equal(new(0, 5, 5), _node.Transform.Position);

        Host.Run(3);
        Assert.Equal(new(8, 5, 5), _node.Transform.Position);

        TweenHelper.DoMove(_node, new Vector2Options { TweenOptions = new TweenOptions { Duration = 1 }, EndValue = new(1, 2) });
        Host.Run(2);
        Assert.Equal(new(1, 2, 0), _node.Transform.Position);
    }

    [Fact]
    public void A_number_of_a_material_goes_on_from_where_it_is()
    {
        var material = new Material();
        var options = new MaterialOptions { TweenOptions = new TweenOptions { Duration = 1 }, From = true, FromValue = 4, PropertyID = "shine", EndValue = 6 };
        TweenHelper.DoFloat(material, options);
        Assert.Equal(4, material.Numbers["shine"].X);
        Host.Run(0.5);
        Assert.Equal(5, material.Numbers["shine"].X, 0.1);
    }

    [Fact]
    public void Waiting_tells_an_end_from_a_kill()
    {
        var ended = _node.MoveXTo(1, 0.1f).AsTask();
        var killedTween = _node.MoveYTo(1, 9);
        var killed = killedTween.AsTask();
        Host.Run(0.2);
        killedTween.Kill();
        Host.Run(0.2);

        Assert.True(ended.IsCompletedSuccessfully);
        Assert.True(killed.IsCanceled);
    }

    [Fact]
    public void A_cancelled_wait_leaves_things_where_they_were_going()
    {
        using var skip = new CancellationTokenSource();
        var waiting = _node.MoveXTo(1, 9).AsyncWaitForCompletionWithCancellationToken(skip.Token);
        Host.Run(1);
        Assert.False(waiting.IsCompleted);

        skip.Cancel();
        Host.Await(waiting);

        Assert.Equal(1, _node.Transform.Position.X);
    }
}
