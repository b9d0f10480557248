using System.Globalization;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Modules.Contexts.Application.Backend.Local;

/// <summary>What the backend answers: a status and, mostly, JSON.</summary>
public sealed record BackendAnswer(int Status, string Body)
{
    // Names and empty members as they are: the game's own settings would hide what a real backend gets wrong.
    private static readonly JsonSerializer Plain = JsonSerializer.Create(
        new JsonSerializerSettings { ContractResolver = new Resolver(), DateParseHandling = DateParseHandling.None });

    /// <summary>Nothing of this kind runs for the player now.</summary>
    public static BackendAnswer NotAvailable { get; } = new(425, "");

    /// <summary>A file in place of the text.</summary>
    public byte[]? Picture { get; init; }

    public static BackendAnswer Done { get; } = new(200, "{}");

    /// <param name="content">Its members appear under exactly their names: <c>new { event_id = "keys-7" }</c>.</param>
    public static BackendAnswer Of(object content) => new(200, Write(content));

    internal static string Write(object content)
    {
        using var text = new StringWriter(CultureInfo.InvariantCulture);
        Plain.Serialize(text, content);
        return text.ToString();
    }

    internal static T? Read<T>(string text) => Plain.Deserialize<T>(new JsonTextReader(new StringReader(text)));

    private sealed class Resolver : DefaultContractResolver
    {
        // The usual way compiles code for each member, which is only worth it for those that are read a hundred times.
        protected override IValueProvider CreateMemberValueProvider(MemberInfo member) => new ReflectionValueProvider(member);
    }
}
