using System.Reflection;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>
/// The templates of all pop-ups, by name. Every <see cref="PopUp"/> of the game is here by its class name without being told;
/// what its constructor asks for comes from the current context.
/// </summary>
public static class PopUpTemplates
{
    private static readonly PerGame<Dictionary<string, Func<GameObject>>> Registered = new(FindClasses);

    public static IReadOnlyCollection<string> Names => Registered.Value.Keys;

    /// <summary>For pop-ups that are put together in a way of their own.</summary>
    public static void Register(string name, Func<GameObject> template) => Registered.Value[name] = template;

    public static Func<GameObject>? Find(string name) => Registered.Value.GetValueOrDefault(name);

    private static Dictionary<string, Func<GameObject>> FindClasses()
    {
        var templates = new Dictionary<string, Func<GameObject>>(StringComparer.Ordinal);
        foreach (var type in typeof(PopUp).Assembly.GetTypes())
            if (type.IsSubclassOf(typeof(PopUp)) && !type.IsAbstract)
                templates.Add(type.Name, () => new GameObject(type.Name).With(Create(type)));
        return templates;
    }

    private static PopUp Create(Type type)
    {
        var constructor = type.GetConstructors()[0];
        object[] services = Array.ConvertAll(constructor.GetParameters(), parameter => Service(type, parameter));
        return (PopUp)constructor.Invoke(services);
    }

    private static object Service(Type popUp, ParameterInfo parameter) =>
        ContextsContainer.CurrentContext?.Container.GetInstance(parameter.ParameterType)
        ?? throw new InvalidOperationException($"{popUp.Name} needs {parameter.ParameterType.Name}, which the current context doesn't have.");
}
