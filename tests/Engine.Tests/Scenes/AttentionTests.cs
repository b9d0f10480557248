using Engine.Animation;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Xunit;

namespace Engine.Tests.Scenes;

public sealed class AttentionTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData("behind", true, false)]
    [InlineData("behind", false, true)]
    [InlineData("pop-up", true, true)]
    [InlineData("notice", true, true)]
    [InlineData("lifted", true, true)]
    [InlineData("earlier pop-up", true, false)]
    [InlineData("later pop-up", true, true)]
    public void Only_what_moves_without_end_behind_a_pop_up_rests(string place, bool isEndless, bool moves)
    {
        var thing = new GameObject("Thing");
        var popUp = new GameObject("pop-up").With(new SortingGroup { Layer = Layers.PopUp, Order = 2 });
        var earlier = new GameObject("earlier pop-up").With(new SortingGroup { Layer = Layers.PopUp, Order = 1 });
        var later = new GameObject("later pop-up").With(new SortingGroup { Layer = Layers.PopUp, Order = 3 });
        var notice = new GameObject("notice").With(new SortingGroup { Layer = Layers.Above });
        var lifted = new GameObject("lifted").With(new SortingGroup { Layer = Layers.Above, StandsAlone = true });
        var behind = new GameObject("behind").With(new SortingGroup { Layer = Layers.Flat }).Add(lifted);
        _host.World.Scenes.Register("test", scene => scene.Add(new GameObject().Add(behind, earlier, popUp, later, notice)));
        _host.World.Scenes.Load("test");
        new[] { behind, earlier, popUp, later, notice, lifted }.Single(root => root.Name == place).Add(thing);
        var tween = thing.MoveLocalXTo(1, 4);
        if (isEndless)
            tween.Loop(-1);
        _host.Run(1);
        float before = thing.Transform.LocalPosition.X;

        _host.World.Attention.Front = popUp;
        _host.Run(1);
        Assert.Equal(moves ? before + 0.25f : before, thing.Transform.LocalPosition.X, 0.001);

        popUp.Destroy(); // whoever forgets to say so leaves no dead picture
        before = thing.IsDestroyed ? before : thing.Transform.LocalPosition.X;
        _host.Run(1);
        Assert.True(thing.IsDestroyed || thing.Transform.LocalPosition.X > before);
    }
}
