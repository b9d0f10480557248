using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using Modules.Infrastructure;

namespace Game.Tests.Infrastructure;

public sealed class PerGameTests
{
    /// <summary>What a static keeps would leak from one game into the next.</summary>
    [Fact]
    public void Changing_state_in_a_static_is_kept_per_game()
    {
        var leaks =
            from type in typeof(PerGame<>).Assembly.GetTypes()
            where !type.IsDefined(typeof(CompilerGeneratedAttribute))
            from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            where !field.IsLiteral && (!field.IsInitOnly || IsChangingCollection(field.FieldType)) && !field.Name.StartsWith("<>")
            select $"{type.FullName}.{field.Name}: keep it in a PerGame<T>.";

        Assert.Empty(leaks);
    }

    private static bool IsChangingCollection(Type type) =>
        type.IsGenericType && typeof(IEnumerable).IsAssignableFrom(type)
        && type.Namespace == "System.Collections.Generic" && !type.IsInterface;
}
