/*
 * Takes components through creation, enabling, disabling and destruction, and keeps the flags that
 * record how far each has come. Walks over a tree first copy its components into a list, so that
 * hooks can change the tree meanwhile. Each step then checks the flags again and passes over
 * whatever an earlier hook has already handled, switched off or destroyed. Hooks run through
 * Guard, so one that throws does not stop the rest.
 */
using Engine.Hosting;

namespace Engine.Scenes;

/// <summary>Runs the hooks of objects that come alive, rest, or end. Objects may change the tree from within their hooks.</summary>
internal static class Life
{
    /// <summary>The tree below has just become active in a scene.</summary>
    public static void Begin(GameObject root)
    {
        var components = ActiveBelow(root);
        foreach (var component in components)
            Create(component);
        // A second pass, so that every OnCreated of the tree has run before the first OnEnabled.
        // Components that are switched off are created too, but not enabled.
        foreach (var component in components)
            Enable(component);
    }

    /// <summary>A whole scene: installers first, so that everybody else finds the services.</summary>
    public static void Begin(Scene scene)
    {
        List<Component> components = [];
        foreach (var root in scene.Roots)
            Collect(root, components);
        foreach (var component in components)
            if (component is ISceneInstaller)
                Create(component);
        // Installers come by again here; IsCreated keeps them from a second OnCreated.
        foreach (var component in components)
            Create(component);
        foreach (var component in components)
            Enable(component);
    }

    public static void Begin(Component component)
    {
        Create(component);
        Enable(component);
    }

    public static void Enable(Component component)
    {
        if (component.IsRunning || component.IsDestroyed || !component.IsEnabled || !component.Object.IsActiveInScene)
            return;
        // Does nothing after a normal Begin. It counts when a hook switches on a component that
        // the creating pass has not reached yet.
        Create(component);
        // Set before OnEnabled, so that a component that switches itself off in there is properly
        // disabled.
        component.IsRunning = true;
        World.Current.Scenes.Hooks.Add(component);
        Guard.Run(component, static c => c.OnEnabled());
    }

    public static void Disable(Component component)
    {
        if (!component.IsRunning)
            return;
        component.IsRunning = false;
        World.Current.Scenes.Hooks.Remove(component);
        Guard.Run(component, static c => c.OnDisabled());
    }

    public static void Pause(GameObject root)
    {
        List<Component> components = [];
        // Takes inactive objects too: SetActive has already cleared the root's switch, so Collect
        // would find nothing.
        CollectAll(root, components);
        foreach (var component in components)
            Disable(component);
    }

    public static void End(GameObject root)
    {
        List<Component> components = [];
        CollectAll(root, components);
        foreach (var component in components)
        {
            Disable(component);
            // From here on Enable and Create refuse it, whatever later hooks do.
            component.IsDestroyed = true;
        }

        // Marked before any OnDestroyed runs, so that a Destroy or SetActive from such a hook
        // returns at once.
        MarkAll(root);
        foreach (var component in components)
            if (component.IsCreated)
                Guard.Run(component, static c => c.OnDestroyed());
    }

    public static void End(Component component)
    {
        Disable(component);
        component.IsDestroyed = true;
        // What never came alive gets no OnDestroyed, as it had no OnCreated to undo.
        if (component.IsCreated)
            Guard.Run(component, static c => c.OnDestroyed());
    }

    private static void Create(Component component)
    {
        if (component.IsCreated || component.IsDestroyed || !component.Object.IsActiveInScene)
            return;
        component.IsCreated = true;
        Guard.Run(component, static c => c.OnCreated());
    }

    private static void MarkAll(GameObject node)
    {
        node.MarkDestroyed();
        foreach (var child in node.Children)
            MarkAll(child);
    }

    private static List<Component> ActiveBelow(GameObject root)
    {
        List<Component> components = [];
        Collect(root, components);
        return components;
    }

    private static void Collect(GameObject node, List<Component> components)
    {
        // An inactive object hides everything below it, even children whose own switch is on.
        if (!node.IsActive)
            return;
        components.AddRange(node.Components);
        foreach (var child in node.Children)
            Collect(child, components);
    }

    private static void CollectAll(GameObject node, List<Component> components)
    {
        components.AddRange(node.Components);
        foreach (var child in node.Children)
            CollectAll(child, components);
    }
}
