using Newtonsoft.Json.Serialization;

namespace Modules.Contexts.GamePlay.Serialization;

/// <summary>Tags every object of a level file with its class, and lets a file name no class but these.</summary>
public sealed class KnownTypesBinder : ISerializationBinder
{
    public IList<Type> KnownTypes { get; set; } = [];

    public Type BindToType(string? assemblyName, string typeName) =>
        // The reader turns a missing type into its own error, with the place in the file.
        KnownTypes.SingleOrDefault(type => ShortenStringToUppercase(type.Name) == typeName)!;

    public void BindToName(Type serializedType, out string? assemblyName, out string? typeName)
    {
        assemblyName = null;
        typeName = ShortenStringToUppercase(serializedType.Name);
    }

    public static string ShortenStringToUppercase(string text) => string.Concat(text.Where(char.IsUpper));
}
