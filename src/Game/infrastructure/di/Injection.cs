/*
 * Looks up an object's dependencies in a container and writes them into its members by reflection.
 * Inject first serves the parameters of the longest public constructor, by type or by id, and then
 * the marked members; InjectMarkedMembers also works alone, as Container.ResolveMono uses it. Both
 * passes collect their lookups as ResolvedObject entries before the first write. A lookup that
 * finds nothing is written as null.
 */
using System.Reflection;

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
        // Must stay last: a marked member whose type equals that of a parameter was already
        // written above, and the value found for its mark has to win.
        InjectMarkedMembers(container, realType, instance);
    }

    public static void InjectMarkedMembers(Container container, Type type, object instance)
    {
        // Lookups may create transients, which are injected themselves on the way. Nothing is
        // written to this object until all are done, so a lookup that throws leaves none of this
        // pass's members changed.
        var assignments = new List<ResolvedObject>();
        foreach (var field in DIUtils.GetFieldsThatHasInjectAttributeAndNoId(type))
            assignments.Add(new ResolvedObject(container.GetInstance(field.FieldType), field));
        foreach (var field in DIUtils.GetFieldsThatHasInjectAttributeAndId(type))
            assignments.Add(new ResolvedObject(container.GetInstanceByKey(field.FieldType, DIUtils.IdOf(field)!), field));
        foreach (var property in DIUtils.GetPropertiesThatHasInjectAttributeAndNoId(type))
            assignments.Add(new ResolvedObject(container.GetInstance(property.PropertyType), null, property));
        foreach (var property in DIUtils.GetPropertiesThatHasInjectAttributeAndId(type))
            assignments.Add(new ResolvedObject(container.GetInstanceByKey(property.PropertyType, DIUtils.IdOf(property)!), null, property));
        assignments.ForEach(assignment => assignment.AssignTo(instance));
    }

    private static void InjectParameters(Container container, Type type, ConstructorInfo constructor, object instance)
    {
        var fields = DIUtils.GetFields(type);
        var properties = DIUtils.GetProperties(type);
        var assignments = new List<ResolvedObject>();

        foreach (var parameter in DIUtils.GetParameterInfosThatHasNoAttributeAndId(constructor))
        {
            object? dependency = container.GetInstance(parameter.ParameterType);
            // Only reported: the null is still recorded and injection goes on. A parameter may
            // also be missing when its nullability is unknown, not just when its type is written
            // with a question mark.
            if (dependency is null && !MayBeMissing(parameter))
                ReportMissing(type, parameter);
            Record(parameter.ParameterType, dependency);
        }

        // After the parameters without an id, because the last value recorded for a type stays:
        // with one plain and one keyed parameter of the same type, all members of that type end up
        // with the keyed value.
        foreach (var parameter in DIUtils.GetParameterInfosThatHasAttributeAndId(constructor))
            Record(parameter.ParameterType,
                container.GetInstanceByKey(parameter.ParameterType, parameter.GetCustomAttribute<InjectAttribute>()!.Id!));
        assignments.ForEach(assignment => assignment.AssignTo(instance));

        void Record(Type dependency, object? value)
        {
            foreach (var field in DIUtils.GetFieldsByFieldType(fields, dependency))
                assignments.Add(new ResolvedObject(value, field));
            foreach (var property in DIUtils.GetPropertiesByPropertyType(properties, dependency))
                assignments.Add(new ResolvedObject(value, null, property));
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
}
