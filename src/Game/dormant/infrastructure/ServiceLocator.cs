namespace Modules.Infrastructure;

/// <summary>
/// One object for each type, for code outside all scenes. Services of the game belong into a container instead;
/// <see cref="ContextsContainer.Get{T}"/> finds them.
/// </summary>
public static class ServiceLocator
{
    private static readonly PerGame<Dictionary<Type, object>> Services = new(() => []);

    public static T Add<T>() where T : class, new() => Add(new T());

    public static T Add<T>(T service) where T : class
    {
        Services.Value.Add(typeof(T), service);
        return service;
    }

    public static T? Get<T>() where T : class => (T?)Services.Value.GetValueOrDefault(typeof(T));

    public static T GetOrCreate<T>() where T : class, new() => Get<T>() ?? Add<T>();

    public static void Remove<T>() => Services.Value.Remove(typeof(T));

    public static void Clear() => Services.Value.Clear();
}
