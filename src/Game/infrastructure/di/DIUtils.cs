/*
 * Answers by reflection which constructor, parameters, fields and settable properties of a type
 * take a dependency. Injection combines these queries: it takes the longest public constructor,
 * finds members of its parameters' types, and asks for the marked members separately. The class
 * keeps no state and caches no result, so repeated calls reflect anew.
 * FillAllPropertiesAndFieldsWithInstance stands apart: it writes new objects into an instance
 * without asking a container.
 */
using System.Reflection;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>The member queries behind the injection rule.</summary>
public static class DIUtils
{
    /// <summary>
    /// DeclaredOnly keeps the walk in GetFields free of duplicates: without it, a public or
    /// protected field of a base class would come back again for each class below it.
    /// </summary>
    private const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Every field of an object. A base class keeps the parameters it captured in private fields of its own, so the walk
    /// goes through all classes, not only through what is inherited by name.
    /// </summary>
    public static List<FieldInfo> GetFields(Type type)
    {
        var fields = new List<FieldInfo>();
        for (var declaring = type; declaring is not null; declaring = declaring.BaseType)
            fields.AddRange(declaring.GetFields(Declared));
        return fields;
    }

    /// <summary>
    /// GetSetMethod without an argument finds public setters only, so a property with a private
    /// setter or none is left out, even a marked one. Indexers are left out because setting one
    /// needs an index.
    /// </summary>
    public static List<PropertyInfo> GetProperties(Type type) =>
        type.GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(property => property.GetSetMethod() is not null && property.GetIndexParameters().Length == 0).ToList();

    /// <summary>
    /// Types must be equal, not just assignable: a field declared as a class is not found for an
    /// interface that the class implements.
    /// </summary>
    public static IEnumerable<FieldInfo> GetFieldsByFieldType(IEnumerable<FieldInfo> fields, Type type) =>
        fields.Where(field => field.FieldType == type);

    public static IEnumerable<PropertyInfo> GetPropertiesByPropertyType(IEnumerable<PropertyInfo> properties, Type type) =>
        properties.Where(property => property.PropertyType == type);

    public static IEnumerable<FieldInfo> GetFieldsThatHasAttribute(IEnumerable<FieldInfo> fields) => fields.Where(IsMarked);

    public static IEnumerable<FieldInfo> GetFieldsThatHasInjectAttributeAndNoId(Type type) =>
        GetFields(type).Where(field => IsMarked(field) && IdOf(field) is null);

    /// <summary>
    /// IdOf is null for an unmarked field too, so this one test is enough; the query without an id
    /// has to ask IsMarked as well.
    /// </summary>
    public static IEnumerable<FieldInfo> GetFieldsThatHasInjectAttributeAndId(Type type) =>
        GetFields(type).Where(field => IdOf(field) is not null);

    public static IEnumerable<PropertyInfo> GetPropertiesThatHasInjectAttributeAndNoId(Type type) =>
        GetProperties(type).Where(property => IsMarked(property) && IdOf(property) is null);

    public static IEnumerable<PropertyInfo> GetPropertiesThatHasInjectAttributeAndId(Type type) =>
        GetProperties(type).Where(property => IdOf(property) is not null);

    public static IEnumerable<ParameterInfo> GetParameterInfosThatHasNoAttributeAndId(ConstructorInfo constructor) =>
        constructor.GetParameters().Where(parameter => parameter.GetCustomAttribute<InjectAttribute>() is null);

    public static IEnumerable<ParameterInfo> GetParameterInfosThatHasAttributeAndId(ConstructorInfo constructor) =>
        constructor.GetParameters().Where(parameter => parameter.GetCustomAttribute<InjectAttribute>()?.Id is not null);

    /// <summary>The public constructor with the most parameters, the first declared among equals.</summary>
    public static ConstructorInfo? GetConstructorInfoThatHasMaxParameter(Type realType) =>
        realType.GetConstructors().MaxBy(constructor => constructor.GetParameters().Length);

    /// <summary>Gives every field and settable property a new, empty object of its type.</summary>
    public static void FillAllPropertiesAndFieldsWithInstance(object instance)
    {
        foreach (var field in GetFields(instance.GetType()))
            if (GetOneConcreteTypeIfItIsInterfaceOrAbstract(field.FieldType) is { } type)
                field.SetValue(instance, ReflectionUtils.CreateInstanceByType(type));
        // Properties come second: the backing field of an automatic property was already filled
        // above, and the setter now replaces that object with another.
        foreach (var property in GetProperties(instance.GetType()))
            if (GetOneConcreteTypeIfItIsInterfaceOrAbstract(property.PropertyType) is { } type)
                property.SetValue(instance, ReflectionUtils.CreateInstanceByType(type));
    }

    /// <summary>None for what only a scene can make.</summary>
    public static Type? GetOneConcreteTypeIfItIsInterfaceOrAbstract(Type type)
    {
        if (type.IsAssignableTo(typeof(Component)) || type.IsAssignableTo(typeof(GameObject)) || type == typeof(string))
            return null;
        // Interfaces count as abstract too. The first inheritor found is taken; with none the
        // result is null, and the filling method leaves that member as it was.
        return type.IsAbstract ? ReflectionUtils.GetTypesInheritedFrom(type).FirstOrDefault() : type;
    }

    internal static string? IdOf(MemberInfo member) => member.GetCustomAttribute<InjectAttribute>()?.Id;

    private static bool IsMarked(MemberInfo member) => member.IsDefined(typeof(InjectAttribute));
}
