using Newtonsoft.Json;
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

    public static T? Read<T>(string text) => JsonConvert.DeserializeObject<T>(text, Settings);

    public static object? Read(string text, Type type) => JsonConvert.DeserializeObject(text, type, Settings);

    /// <summary>Makes these the settings of every call that brings none of its own.</summary>
    public static void UseAsDefault() => JsonConvert.DefaultSettings = static () => Settings;

    private sealed class Resolver : DefaultContractResolver
    {
        public Resolver() =>
            NamingStrategy = new CamelCaseNamingStrategy(processDictionaryKeys: false, overrideSpecifiedNames: false);

        protected override JsonProperty CreateProperty(System.Reflection.MemberInfo member, MemberSerialization memberSerialization)
        {
            var property = base.CreateProperty(member, memberSerialization);
            // Otherwise a list that a new model starts with would grow by its own content at every load.
            if (property.Writable)
                property.ObjectCreationHandling ??= ObjectCreationHandling.Replace;
            return property;
        }
    }
}
