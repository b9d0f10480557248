using System.Runtime.CompilerServices;

namespace Modules.Infrastructure;

/// <summary>
/// The services of one scene. A service is created without running its constructor: the constructor's parameters only say
/// what it needs, and the container writes those into its fields. So services may need each other in circles, and every
/// service sets itself up in <see cref="IInitializable.Initialize"/>.
/// </summary>
public sealed class Container : IDisposable, IAsyncInitializable
{
    private readonly Dictionary<Type, object> _singletons = [];
    private readonly Dictionary<(Type, string), object> _singletonsWithId = [];
    private readonly Dictionary<Type, Type> _transients = [];
    private readonly List<(UnresolvedType Type, object Instance)> _singletonsWaitingForResolve = [];
    private readonly List<InstanceInfo> _allInstances = [];
    private bool _isDisposed;

    /// <summary>The scene installed last on top of this one; it is asked first.</summary>
    public Container? ChildContainer { get; set; }

    public Container? ParentContainer { get; set; }

    public void RegisterSingleton<TAs, TReal>(bool autoInitialize = true) where TReal : class, TAs =>
        Register(typeof(TAs), typeof(TReal), autoInitialize);

    public void RegisterSingleton<T>(bool autoInitialize = true) where T : class => Register(typeof(T), typeof(T), autoInitialize);

    public void RegisterSingleton(Type asType, Type realType, bool autoInitialize = true) => Register(asType, realType, autoInitialize);

    /// <summary>Takes a finished object as it is; a missing one is ignored.</summary>
    public void RegisterSingletonUsingInstance<T>(T? instance, bool autoInitialize = true) where T : class
    {
        if (instance is null)
            return;
        _singletons[typeof(T)] = instance;
        _allInstances.Add(new InstanceInfo(instance, autoInitialize));
    }

    public void RegisterSingletonWithId(Type asType, object? instance, string id, bool autoInitialize = true)
    {
        if (instance is null)
            return;
        _singletonsWithId[(asType, id)] = instance;
        _allInstances.Add(new InstanceInfo(instance, autoInitialize));
    }

    public void RegisterTransient<T>(Type implementationType) => _transients.Add(typeof(T), implementationType);

    /// <summary>The service known as T: the child's, else this container's, else the parent's; null when nobody has one.</summary>
    public T? GetInstance<T>() where T : class => (T?)GetInstance(typeof(T));

    public object? GetInstanceByKey<T>(string key) => GetInstanceByKey(typeof(T), key);

    public List<T> GetInstancesByInterfaceType<T>()
    {
        var found = new List<T>();
        foreach (var info in _allInstances)
            if (info.Object is T match)
                found.Add(match);
        return found;
    }

    /// <summary>Starts the container, once, after everything was registered.</summary>
    public async Task InitializeAsync()
    {
        foreach (var (type, instance) in _singletonsWaitingForResolve)
            Injection.Inject(this, type.RealType, instance);

        RunAutomatic<IInitializable>(static service => service.Initialize());
        var starting = GetInstancesByInterfaceType<IAsyncInitializable>().ConvertAll(static service => Guard.RunAsync(service.InitializeAsync));
        foreach (var service in starting)
            await service;
    }

    public void InitializeDataInitializables() => RunAutomatic<IDataInitializable>(static service => service.InitializeData());

    public void InitializeServicesForNewDownload() =>
        Run(GetInstancesByInterfaceType<IInitializeForNewDownload>(), static service => service.InitializeForNewDownload());

    /// <summary>The player restarted the game: services that hold a session begin a new one.</summary>
    public void UpdateServices() => Run(GetInstancesByInterfaceType<IRestartableService>(), static service =>
    {
        service.Dispose();
        SignalBus.Leave(service);
        service.Initialize();
    });

    /// <summary>Ends its services with all that they listen to and wait for. They can still be asked for.</summary>
    public void Dispose()
    {
        if (_isDisposed)
            return;
        _isDisposed = true;
        var updater = GetInstance<CustomUpdater>();
        Run(GetInstancesByInterfaceType<IDisposable>(), static service => service.Dispose());
        foreach (var info in _allInstances)
        {
            SignalBus.Leave(info.Object);
            updater?.Remove(info.Object);
        }

        if (ParentContainer is { } parent && parent.ChildContainer == this)
            parent.ChildContainer = null;
    }

    /// <summary>Fills the dependencies of an object that was made elsewhere.</summary>
    public void ResolveInstance(object instance) => Injection.Inject(this, instance.GetType(), instance);

    /// <summary>Fills only the marked members of a scene component.</summary>
    public void ResolveMono(object instance) => Injection.InjectMarkedMembers(this, instance.GetType(), instance);

    internal object? GetInstance(Type type)
    {
        if (ChildContainer is { } child && child.CanResolve(type))
            return child.GetInstance(type);
        if (!CanResolve(type))
            return ParentContainer is { } parent && parent.CanResolve(type) ? parent.GetInstance(type) : null;
        if (_singletons.TryGetValue(type, out object? singleton))
            return singleton;

        var implementation = _transients[type];
        object transient = Create(implementation);
        _allInstances.Add(new InstanceInfo(transient, AutoInitialize: true));
        Injection.Inject(this, implementation, transient);
        return transient;
    }

    internal object? GetInstanceByKey(Type type, string id)
    {
        if (ChildContainer is { } child && child._singletonsWithId.ContainsKey((type, id)))
            return child.GetInstanceByKey(type, id);
        if (_singletonsWithId.TryGetValue((type, id), out object? found))
            return found;
        return ParentContainer is { } parent && parent._singletonsWithId.ContainsKey((type, id)) ? parent.GetInstanceByKey(type, id) : null;
    }

    private void Register(Type asType, Type realType, bool autoInitialize)
    {
        if (_singletons.ContainsKey(asType))
            throw new ArgumentException($"{asType} is registered already.", nameof(asType));

        object instance = Create(realType);
        _singletons.Add(asType, instance);
        _allInstances.Add(new InstanceInfo(instance, autoInitialize));
        _singletonsWaitingForResolve.Add((new UnresolvedType(asType, realType), instance));
    }

    private void RunAutomatic<T>(Action<T> step)
    {
        var services = new List<T>();
        foreach (var info in _allInstances)
            if (info is { AutoInitialize: true, Object: T service })
                services.Add(service);
        Run(services, step);
    }

    /// <summary>One that fails is reported and keeps no other from its turn: the game can do without most of them.</summary>
    private static void Run<T>(List<T> services, Action<T> step)
    {
        foreach (var service in services)
            Guard.Run(() => step(service));
    }

    private bool CanResolve(Type type) => _singletons.ContainsKey(type) || _transients.ContainsKey(type);

    private static object Create(Type type)
    {
        ConstructorCheck.Demand(type);
        return RuntimeHelpers.GetUninitializedObject(type);
    }
}
