using System.Collections;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Modules.Infrastructure;

/// <summary>How the game writes saved models and talks to its backend: camel case, defaults written, nulls left out.</summary>
public static class Json
{
    public static JsonSerializerSettings Settings { get; } = new()
    {
        DefaultValueHandling = DefaultValueHandling.Include,
        NullValueHandling = NullValueHandling.Ignore,
        ContractResolver = new Resolver(), // one for all: it remembers what it learned about each class
    };

    public static string Write(object? value, bool isIndented = false) =>
        JsonConvert.SerializeObject(value, isIndented ? Formatting.Indented : Formatting.None, Settings);

    public static T? Read<T>(string text) => Read(text, typeof(T)) is T value ? value : default;

    /// <summary>Numbers come out within their <see cref="BoundsAttribute"/>.</summary>
    public static object? Read(string text, Type type)
    {
        object? value = JsonConvert.DeserializeObject(text, type, Settings);
        BoundsAttribute.Keep(value);
        return value;
    }

    public static T ReadFields<T>(string text, Action<Exception> report) => (T)ReadFields(text, typeof(T), report);

    /// <summary>Reads each field on its own: one that can't be read is reported and stays as in a new object.</summary>
    /// <exception cref="JsonException">The text as a whole is no object.</exception>
    public static object ReadFields(string text, Type type, Action<Exception> report)
    {
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        var fields = JObject.Load(reader);
        var serializer = JsonSerializer.Create(Settings);
        serializer.Error += (_, failure) =>
        {
            report(failure.ErrorContext.Error);
            failure.ErrorContext.Handled = true;
        };
        object model = fields.ToObject(type, serializer)!;
        BoundsAttribute.Keep(model);
        return model;
    }

    /// <summary>Makes these the settings of every call that brings none of its own.</summary>
    public static void UseAsDefault() => JsonConvert.DefaultSettings = static () => Settings;

    private sealed class Resolver : DefaultContractResolver
    {
        public Resolver() =>
            NamingStrategy = new CamelCaseNamingStrategy(processDictionaryKeys: false, overrideSpecifiedNames: false);

        /// <summary>Nobody expects a null in a list, and one that a damaged text brings there is nothing.</summary>
        protected override JsonArrayContract CreateArrayContract(Type objectType)
        {
            var contract = base.CreateArrayContract(objectType);
            contract.OnDeserializedCallbacks.Add((list, _) => RemoveNulls(list));
            return contract;
        }

        protected override JsonProperty CreateProperty(System.Reflection.MemberInfo member, MemberSerialization memberSerialization)
        {
            var property = base.CreateProperty(member, memberSerialization);
            // Otherwise a list that a new model starts with would grow by its own content at every load.
            if (property.Writable)
                property.ObjectCreationHandling ??= ObjectCreationHandling.Replace;
            return property;
        }

        private static void RemoveNulls(object? read)
        {
            if (read is IList { IsFixedSize: false } list)
                for (int i = list.Count - 1; i >= 0; i--)
                    if (list[i] is null)
                        list.RemoveAt(i);
        }
    }
}
