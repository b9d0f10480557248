using System.Numerics;
using Engine.Rendering;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Modules.Infrastructure;

/// <summary>Writes a place as {"x": …, "y": …, "z": …}.</summary>
public sealed class EngineVector3Converter : JsonConverter<Vector3>
{
    public override void WriteJson(JsonWriter writer, Vector3 value, JsonSerializer serializer) =>
        new JObject { ["x"] = value.X, ["y"] = value.Y, ["z"] = value.Z }.WriteTo(writer);

    public override Vector3 ReadJson(
        JsonReader reader, Type objectType, Vector3 existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        var json = JObject.Load(reader);
        return new Vector3(json.Value<float>("x"), json.Value<float>("y"), json.Value<float>("z"));
    }
}

/// <summary>Writes a colour as {"r": …, "g": …, "b": …, "a": …}.</summary>
public sealed class EngineColorConverter : JsonConverter<Color>
{
    public override void WriteJson(JsonWriter writer, Color value, JsonSerializer serializer)
    {
        var color = value.ToVector();
        new JObject { ["r"] = color.X, ["g"] = color.Y, ["b"] = color.Z, ["a"] = color.W }.WriteTo(writer);
    }

    public override Color ReadJson(
        JsonReader reader, Type objectType, Color existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        var json = JObject.Load(reader);
        return new Color(json.Value<float>("r"), json.Value<float>("g"), json.Value<float>("b"), json.Value<float>("a"));
    }
}
