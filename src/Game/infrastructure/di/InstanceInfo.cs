using System.Reflection;

namespace Modules.Infrastructure;

/// <summary>One registration. An object registered under two types has two, and takes part in every pass twice.</summary>
internal sealed record InstanceInfo(object Object, bool AutoInitialize);

/// <summary>An object that waits for its dependencies: the type it is known by and the type that was created.</summary>
internal sealed class UnresolvedType(Type castedType, Type realType)
{
    public Type CastedType { get; } = castedType;
    public Type RealType { get; } = realType;
}

/// <summary>A dependency that was found, or not, and the one member that takes it.</summary>
internal sealed record ResolvedObject(object? Object, FieldInfo? FieldInfo, PropertyInfo? PropertyInfo = null)
{
    public void AssignTo(object instance)
    {
        if (FieldInfo is not null)
            FieldInfo.SetValue(instance, Object);
        else
            PropertyInfo!.SetValue(instance, Object);
    }
}
