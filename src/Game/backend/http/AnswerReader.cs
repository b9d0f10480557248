using System.Reflection;
using Modules.Infrastructure;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Modules.Contexts.Application.Backend;

/// <summary>Turns answers into models, whose numbers come out within their <see cref="BoundsAttribute"/>.</summary>
internal static class AnswerReader
{
    public static T? Read<T>(HttpAnswer answer, JsonSerializerSettings settings) where T : class
    {
        if (typeof(T) == typeof(byte[]))
            return answer.Body.Length > 0 ? (T)(object)answer.Body : null;
        string text = answer.Text;
        if (text.Length == 0)
            return null;
        if (typeof(T) == typeof(string))
            return (T)(object)text;
        var model = JsonConvert.DeserializeObject<T>(text, settings);
        BoundsAttribute.Keep(model);
        return model;
    }

    /// <summary>
    /// Camel case, unless a member names itself. Every 64-bit number in an answer is a time in seconds since 1970: one that no date can
    /// hold makes the answer unreadable, because it would be saved and fail at every start.
    /// </summary>
    public sealed class Resolver : DefaultContractResolver
    {
        public Resolver() => NamingStrategy = new CamelCaseNamingStrategy();

        // The usual way compiles code for each member, which is only worth it for those that are read a hundred times.
        protected override IValueProvider CreateMemberValueProvider(MemberInfo member) => new ReflectionValueProvider(member);

        protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
        {
            var property = base.CreateProperty(member, memberSerialization);
            if (property.PropertyType == typeof(long))
                property.Converter = new Seconds();
            return property;
        }
    }

    private sealed class Seconds : JsonConverter<long>
    {
        // A day short of all that a date can hold: local time may be ahead.
        private static readonly long Last = DateTimeOffset.MaxValue.ToUnixTimeSeconds() - 24 * 60 * 60;

        public override long ReadJson(JsonReader reader, Type objectType, long existingValue, bool hasExistingValue, JsonSerializer serializer) =>
            reader.Value is long seconds && seconds >= 0 && seconds <= Last
                ? seconds
                : throw new JsonSerializationException($"{reader.Path} is no time.");

        public override void WriteJson(JsonWriter writer, long value, JsonSerializer serializer) => writer.WriteValue(value);
    }
}
