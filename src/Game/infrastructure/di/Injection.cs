using System.Reflection;
using Modules.Contexts.Application.Backend;

namespace Modules.Infrastructure;

/// <summary>
/// Fills an object's dependencies: whatever is found for a constructor parameter goes into every member of exactly that type.
/// </summary>
internal static class Injection
{
    public static void Inject(Container container, Type realType, object instance)
    {
        if (DIUtils.GetConstructorInfoThatHasMaxParameter(realType) is { } constructor && constructor.GetParameters().Length > 0)
            InjectParameters(container, realType, constructor, instance);
        InjectMarkedMembers(container, realType, instance);
    }

    public static void InjectMarkedMembers(Container container, Type type, object instance)
    {
        var assignments = new List<(MemberInfo, object?)>();
        foreach (var field in DIUtils.GetFieldsThatHasInjectAttributeAndNoId(type))
            assignments.Add((field, container.GetInstance(field.FieldType)));
        foreach (var field in DIUtils.GetFieldsThatHasInjectAttributeAndId(type))
            assignments.Add((field, container.GetInstanceByKey(field.FieldType, DIUtils.IdOf(field)!)));
        foreach (var property in DIUtils.GetPropertiesThatHasInjectAttributeAndNoId(type))
            assignments.Add((property, container.GetInstance(property.PropertyType)));
        foreach (var property in DIUtils.GetPropertiesThatHasInjectAttributeAndId(type))
            assignments.Add((property, container.GetInstanceByKey(property.PropertyType, DIUtils.IdOf(property)!)));
        Apply(assignments, instance);
    }

    private static void InjectParameters(Container container, Type type, ConstructorInfo constructor, object instance)
    {
        var fields = DIUtils.GetFields(type);
        var properties = DIUtils.GetProperties(type);
        var assignments = new List<(MemberInfo, object?)>();

        foreach (var parameter in DIUtils.GetParameterInfosThatHasNoAttributeAndId(constructor))
        {
            object? dependency = container.GetInstance(parameter.ParameterType);
            if (dependency is null && !MayBeMissing(parameter))
                ReportMissing(type, parameter);
            Record(parameter.ParameterType, dependency);
        }
        foreach (var parameter in DIUtils.GetParameterInfosThatHasAttributeAndId(constructor))
            Record(parameter.ParameterType,
                container.GetInstanceByKey(parameter.ParameterType, parameter.GetCustomAttribute<InjectAttribute>()!.Id!));
        Apply(assignments, instance);

        void Record(Type dependency, object? value)
        {
            foreach (var field in DIUtils.GetFieldsByFieldType(fields, dependency))
                assignments.Add((field, value));
            foreach (var property in DIUtils.GetPropertiesByPropertyType(properties, dependency))
                assignments.Add((property, value));
        }
    }

    // A trimmed release has no such information, and needs none: this finds a mistake while the game is being made.
    private static bool MayBeMissing(ParameterInfo parameter) =>
        AppContext.TryGetSwitch("System.Reflection.NullabilityInfoContext.IsSupported", out bool isKnown) && !isKnown
        || new NullabilityInfoContext().Create(parameter).WriteState != NullabilityState.NotNull;

    private static void ReportMissing(Type service, ParameterInfo parameter) =>
        FirebaseCrashlyticsWrapper.LogExceptionImportant(new HandledException(
            $"{service.Name} needs {parameter.ParameterType.Name}, which no container has. Register it, or write "
            + $"{parameter.ParameterType.Name}? if the service can do without.", nameof(Container)));

    private static void Apply(List<(MemberInfo Member, object? Value)> assignments, object instance)
    {
        foreach (var (member, value) in assignments)
        {
            if (member is FieldInfo field)
                field.SetValue(instance, value);
            else
                ((PropertyInfo)member).SetValue(instance, value);
        }
    }
}
