namespace Modules.Infrastructure;

/// <summary>Knows the context of each scene and which of them is current.</summary>
public static class ContextsContainer
{
    private sealed class Contexts
    {
        public SceneContext? Current;
        public SceneContext? Application;
        public SceneContext? Home;
        public SceneContext? GamePlay;
        public SceneContext? Editor;
    }

    private static readonly PerGame<Contexts> All = new(() => new Contexts());

    public static SceneContext? CurrentContext
    {
        get => All.Value.Current;
        set => All.Value.Current = value;
    }

    public static SceneContext? ApplicationContext
    {
        get => All.Value.Application;
        set => All.Value.Application = value;
    }

    public static SceneContext? HomeContext
    {
        get => All.Value.Home;
        set => All.Value.Home = value;
    }

    public static SceneContext? GamePlayContext
    {
        get => All.Value.GamePlay;
        set => All.Value.GamePlay = value;
    }

    public static SceneContext? EditorContext
    {
        get => All.Value.Editor;
        set => All.Value.Editor = value;
    }

    public static bool IsApplicationContext => CurrentContext == ApplicationContext;

    public static bool IsHomeContext => CurrentContext == HomeContext;

    public static bool IsGamePlayContext => CurrentContext == GamePlayContext;

    public static bool IsEditorContext => CurrentContext == EditorContext;

    /// <summary>Its scene has ended. Until another one is installed, the application answers.</summary>
    internal static void Forget(SceneContext context)
    {
        var all = All.Value;
        if (all.Current == context)
            all.Current = all.Application;
        if (all.Home == context)
            all.Home = null;
        if (all.GamePlay == context)
            all.GamePlay = null;
        if (all.Editor == context)
            all.Editor = null;
    }

    /// <summary>The service that answers for T in the current context. For code that no container made, such as scene components.</summary>
    public static T Get<T>() where T : class =>
        (CurrentContext ?? throw new InvalidOperationException($"No scene is installed yet to ask for {typeof(T).Name}."))
        .Container.GetInstance<T>() ?? throw new InvalidOperationException($"{typeof(T).Name} is not registered in the current context.");
}
