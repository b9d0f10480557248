using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Modules.Infrastructure;

/// <summary>Makes a request's body fit to be read by others.</summary>
internal static class Secrets
{
    public const string Masked = "***";

    private static readonly string[] Names = ["token", "secret", "password", "authorization", "email"];

    public static string Mask(object? payload)
    {
        if (payload is null)
            return "null";
        return Mask(JToken.FromObject(payload, JsonSerializer.Create(Json.Settings))).ToString(Formatting.Indented);
    }

    public static bool IsSecret(string name) =>
        Array.Exists(Names, part => name.Contains(part, StringComparison.OrdinalIgnoreCase)) || IsId(name);

    private static JToken Mask(JToken json)
    {
        if (json is not JContainer container)
            return json;
        foreach (var property in container.DescendantsAndSelf().OfType<JProperty>().ToList())
            if (IsSecret(property.Name))
                property.Value = Masked;
            else if (property.Value is JValue { Value: string text } && text.StartsWith('{')) // a saved model within the body
                property.Value = MaskText(text);
        return json;
    }

    private static string MaskText(string text)
    {
        try
        {
            return Mask(JToken.Parse(text)).ToString(Formatting.None);
        }
        catch (JsonException)
        {
            return text;
        }
    }

    // "id", "userId", "user_id" and "deviceID", but not "paid" or "grid".
    private static bool IsId(string name) =>
        name.Equals("id", StringComparison.OrdinalIgnoreCase) || name.EndsWith("Id", StringComparison.Ordinal)
        || name.EndsWith("ID", StringComparison.Ordinal) || name.EndsWith("_id", StringComparison.OrdinalIgnoreCase);
}
