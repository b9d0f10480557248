using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Modules.Infrastructure;

/// <summary>
/// Between what a number of a saved model, a configuration or an answer can be. Whatever is read from outside is brought there, so that
/// no damaged or mistyped value reaches the game. On a dictionary it holds for each of its numbers.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class BoundsAttribute(double low, double high) : Attribute
{
    private static readonly ConcurrentDictionary<Type, (PropertyInfo Property, BoundsAttribute? Bounds)[]> Known = [];

    public double Low => low;

    public double High => high;

    /// <summary>Brings all numbers of a model, and of the models in it, between their bounds.</summary>
    public static void Keep(object? model)
    {
        if (model is IDictionary byKey)
            Keep(byKey.Values);
        else if (model is IEnumerable list and not string)
            foreach (object? item in list)
                Keep(item);
        else if (model is not null && IsModel(model.GetType()))
            foreach (var (property, bounds) in Known.GetOrAdd(model.GetType(), Find))
                if (bounds is null)
                    Keep(property.GetValue(model));
                else
                    bounds.Keep(model, property);
    }

    private void Keep(object model, PropertyInfo property)
    {
        object? value = property.GetValue(model);
        if (value is Dictionary<int, int> numbers)
            foreach (int key in numbers.Keys.ToArray())
                numbers[key] = (int)Within(numbers[key]);
        else if (value is IConvertible number && Convert.ToDouble(number, null) is var given && Within(given) is var kept && kept != given)
            property.SetValue(model, Convert.ChangeType(kept, value.GetType(), null));
    }

    private double Within(double value) => double.IsNaN(value) ? low : Math.Clamp(value, low, high);

    private static (PropertyInfo, BoundsAttribute?)[] Find(Type type) =>
        [.. type.GetProperties(BindingFlags.Instance | BindingFlags.Public)
            .Where(property => property.CanWrite && property.GetIndexParameters().Length == 0)
            .Select(property => (property, property.GetCustomAttribute<BoundsAttribute>()))
            .Where(found => found.Item2 is not null || HoldsModels(found.property.PropertyType))];

    private static bool HoldsModels(Type type) =>
        IsModel(type) || type.IsGenericType && type.IsAssignableTo(typeof(IEnumerable)) && type.GetGenericArguments().Any(HoldsModels);

    private static bool IsModel(Type type) => type.IsClass && !type.IsAssignableTo(typeof(IEnumerable));
}
