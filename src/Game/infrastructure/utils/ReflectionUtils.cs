using System.Runtime.CompilerServices;

namespace Modules.Infrastructure;

public static class ReflectionUtils
{
    /// <summary>The game's own concrete classes that are such a thing.</summary>
    public static IEnumerable<Type> GetTypesInheritedFrom(Type inputType) =>
        typeof(ReflectionUtils).Assembly.GetTypes().Where(type => type is { IsClass: true, IsAbstract: false } && inputType.IsAssignableFrom(type));

    public static IEnumerable<Type> GetTypesInheritedFrom<T>() => GetTypesInheritedFrom(typeof(T));

    /// <summary>Without running a constructor: every field is zero or null.</summary>
    public static object CreateInstanceByType(Type type) => RuntimeHelpers.GetUninitializedObject(type);
}
