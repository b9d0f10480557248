using Engine.Scenes;
using Modules.Infrastructure;

namespace Game.Tests.Infrastructure;

public sealed class PoolTests : GameTest
{
    private sealed class Numbered(int number)
    {
        public int Number => number;
    }

    private sealed class Numbers : IGenerator<Numbered>
    {
        private int _next = 1;

        public Numbered Generate() => new(_next++);
    }

    private sealed class Record : PoolableObject<Record>;

    private sealed class Spark : BasicView
    {
        public override int Id { get; set; }

        public override void Initialize()
        {
        }

        public override void Dispose() => RaiseRecycleEnd();
    }

    [Fact]
    public void A_pool_hands_out_the_last_first_and_parks_nothing_twice()
    {
        var pool = new Pool<Numbered>(new Numbers(), 3);

        var taken = Enumerable.Range(0, 4).Select(_ => pool.Get()).ToList();
        pool.Return(taken[0]);
        pool.Return(taken[0]);

        Assert.Equal([3, 2, 1, 4], taken.Select(item => item.Number));
        Assert.Single(pool.PooledObjects);
    }

    [Fact]
    public void Records_return_themselves_and_the_longest_rested_comes_first()
    {
        var pool = new ObjectPool<Record>();
        var (first, second) = (pool.Get(), pool.Get());

        second.OnRecycle();
        first.OnRecycle();

        Assert.Same(second, pool.Get());
        Assert.Same(first, pool.Get());
    }

    [Fact]
    public void Views_come_back_when_they_are_done_and_outlive_their_scene()
    {
        var factory = new BaseViewFactory<Spark>(new FactoryTemplate(7, () => new GameObject("Spark").With(new Spark())));
        var first = factory.Get(7);
        Assert.Equal([first], Scene.Roots.Where(root => root.IsActive).Select(root => root.Get<Spark>()));
        first.Dispose();
        Assert.DoesNotContain(Scene.Roots, root => root.IsActive);
        Assert.Same(first, factory.Get(7));
        Assert.True(first.IsActiveAndEnabled);
        Assert.Equal(10, Scene.Roots.Count);

        World.Scenes.Load("Test");
        Assert.False(factory.Get(7).IsObjectDestroyed);
        factory.Dispose();
        Assert.Empty(World.Scenes.ActiveScene!.Roots);
    }
}
