namespace Modules.Infrastructure;

public interface IPool<T>
{
    /// <summary>What is parked at the moment.</summary>
    IReadOnlyList<T> PooledObjects { get; }

    T Get();

    void Return(T pooled);
}

public interface IGenerator<out T>
{
    T Generate();
}

/// <summary>Parks what a generator made; hands out the last one returned first.</summary>
public sealed class Pool<T> : IPool<T> where T : class
{
    private readonly IGenerator<T> _generator;
    private readonly List<T> _pooledObjects;

    public Pool(IGenerator<T> generator, int initialSize)
    {
        _generator = generator;
        _pooledObjects = new List<T>(initialSize);
        for (int i = 0; i < initialSize; i++)
            _pooledObjects.Add(generator.Generate());
    }

    public IReadOnlyList<T> PooledObjects => _pooledObjects;

    public T Get()
    {
        if (_pooledObjects.Count == 0)
            return _generator.Generate();
        var last = _pooledObjects[^1];
        _pooledObjects.RemoveAt(_pooledObjects.Count - 1);
        return last;
    }

    public void Return(T pooled)
    {
        if (!_pooledObjects.Contains(pooled))
            _pooledObjects.Add(pooled);
    }
}

/// <summary>A pool of small records that return themselves; hands out the one that has rested longest.</summary>
public sealed class ObjectPool<T> where T : PoolableObject<T>, new()
{
    private readonly Queue<T> _pool = [];

    public T Get()
    {
        if (_pool.TryDequeue(out var parked))
            return parked;
        var made = new T();
        made.SavePool(this);
        return made;
    }

    public void Return(T item) => _pool.Enqueue(item);
}

public abstract class PoolableObject<T> where T : PoolableObject<T>, new()
{
    private ObjectPool<T>? _pool;

    public void SavePool(ObjectPool<T> pool) => _pool = pool;

    public void OnRecycle() => _pool?.Return((T)this);
}

/// <summary>
/// A pool of objects that need no generator; hands out the last one returned first. Small records take <see cref="ObjectPool{T}"/>.
/// </summary>
public sealed class BasicObjectPool<T> : IPool<T> where T : class, new()
{
    private readonly List<T> _objects;

    public BasicObjectPool(int initialCapacity)
    {
        _objects = new List<T>(initialCapacity);
        for (int i = 0; i < initialCapacity; i++)
            _objects.Add(new T());
    }

    public IReadOnlyList<T> PooledObjects => _objects;

    public T Get()
    {
        if (_objects.Count == 0)
            return new T();
        var last = _objects[^1];
        _objects.RemoveAt(_objects.Count - 1);
        return last;
    }

    public void Return(T pooled) => _objects.Add(pooled);
}
