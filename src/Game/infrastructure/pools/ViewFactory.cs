using System.Numerics;
using Engine.Hosting;
using Engine.Scenes;

namespace Modules.Infrastructure;

public interface IFactory<T> : IInitializable, IDisposable
{
    T Get(int id);

    void Return(T item);
}

public interface IFactoryTemplate
{
    int GetId();

    Func<GameObject> GetTemplate();
}

/// <summary>One kind of view that a factory can make.</summary>
public sealed record FactoryTemplate(int Id, Func<GameObject> BoardItemTemplate) : IFactoryTemplate
{
    public int GetId() => Id;

    public Func<GameObject> GetTemplate() => BoardItemTemplate;
}

/// <summary>Fills a factory's pools from its templates.</summary>
public interface IFactoryTemplateAddStrategy<T>
{
    void AddTemplates(IReadOnlyList<FactoryTemplate> templates, Dictionary<int, IPool<T>> pools, int initialSize);
}

public sealed class BasicFactoryTemplateAddStrategy<T> : IFactoryTemplateAddStrategy<T> where T : class
{
    public void AddTemplates(IReadOnlyList<FactoryTemplate> templates, Dictionary<int, IPool<T>> pools, int initialSize)
    {
        foreach (var template in templates)
            pools.Add(template.Id, new Pool<T>(new BasicViewGenerator<T>(template.BoardItemTemplate), initialSize));
    }
}

/// <summary>Makes a view in the active scene, out of sight and switched off.</summary>
public sealed class BasicViewGenerator<T>(Func<GameObject> template) : IGenerator<T> where T : class
{
    private static readonly Vector3 Birthplace = new(1000, 1000, 1000);

    public T Generate()
    {
        var made = template();
        made.Transform.LocalPosition = Birthplace;
        var scenes = World.Current.Scenes;
        (scenes.ActiveScene ?? scenes.Lasting).Add(made);
        made.SetActive(false);
        return made.Get<T>() ?? throw new InvalidOperationException($"The template \"{made.Name}\" has no {typeof(T).Name}.");
    }
}

/// <summary>Keeps a pool of ready views for each template.</summary>
public abstract class ViewFactory<T>(params FactoryTemplate[] factoryTemplates) : IFactory<T> where T : class
{
    private readonly BasicFactoryTemplateAddStrategy<T> _factoryTemplateAddStrategy = new();

    /// <summary>Where parked views wait, switched off.</summary>
    protected static Vector3 FarPosition => new(1000, 1000, 0);

    /// <summary>How many views of each template are made ahead of use.</summary>
    protected virtual int InitialSize => 10;

    /// <summary>None until the factory is initialised.</summary>
    protected Dictionary<int, IPool<T>>? Pools { get; set; }

    protected List<T> UsingViews { get; } = [];

    public void Initialize()
    {
        UsingViews.Clear();
        Pools = [];
        _factoryTemplateAddStrategy.AddTemplates(factoryTemplates, Pools, InitialSize);
    }

    public abstract void Dispose();

    public abstract T Get(int id);

    public abstract void Return(T item);
}

/// <summary>The factory for views that know by themselves when they are done.</summary>
public class BaseViewFactory<T>(params FactoryTemplate[] factoryTemplates) : ViewFactory<T>(factoryTemplates) where T : BasicView
{
    public override T Get(int id)
    {
        if (Pools is null)
            Initialize();
        var pool = Pools![id];
        var view = pool.Get();
        while (view.IsObjectDestroyed) // it went with the scene in which it was parked
            view = pool.Get();
        view.Id = id;
        view.Object.SetActive(true);
        UsingViews.Add(view);
        view.OnRecycleEndEvent += Take;
        view.Initialize();
        return view;
    }

    public override void Return(T item) => Take(item);

    public override void Dispose()
    {
        if (Pools is null)
            return;
        foreach (var view in UsingViews.ToArray())
            view.Dispose();
        UsingViews.Clear();
        foreach (var pool in Pools.Values)
            foreach (var view in pool.PooledObjects)
                if (!view.IsObjectDestroyed)
                    view.Object.Destroy();
        Pools = null;
    }

    private void Take(BasicView view)
    {
        var item = (T)view;
        UsingViews.Remove(item);
        view.OnRecycleEndEvent -= Take;
        view.Transform.Position = FarPosition;
        view.Object.SetActive(false);
        Pools?[view.Id].Return(item);
    }
}
