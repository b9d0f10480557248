using Modules.Infrastructure;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Modules.Contexts.Application.RemoteConfig;

/// <summary>Reads single values of the service.</summary>
public static class FirebaseConfigValueParser
{
    public static bool GetBool(IFirebase firebase, string key, bool defaultValue) =>
        bool.TryParse(firebase.GetValue(key), out bool value) ? value : defaultValue;

    /// <summary>A document that says nothing would set every price and amount to zero: then the default counts.</summary>
    public static object Deserialize(IFirebase firebase, string key, Type type, object defaultValue)
    {
        string? text = firebase.GetValue(key);
        if (string.IsNullOrWhiteSpace(text) || JToken.Parse(text) is { Type: JTokenType.Null } or JContainer { Count: 0 })
            return defaultValue;
        return JsonConvert.DeserializeObject(text, type, Json.Settings) ?? defaultValue;
    }
}
