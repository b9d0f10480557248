using Engine.Hosting;
using Engine.Storage;
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Application.RemoteConfig;

/// <summary>Keeps the last fetched configuration of this game version for starts without a network.</summary>
internal sealed class ConfigCache<T>(string directory, string fileName, string applicationVersion, Func<T, string?> versionOf)
    where T : class
{
    public void Save(T configs) => PersistentData.Save(Json.Write(configs), directory, fileName);

    public void Delete() => PersistentData.Delete(directory, fileName);

    public bool Exists => PersistentData.IsExist(directory, fileName);

    /// <summary>None when there is no set, when it can't be read, or when another version fetched it.</summary>
    public T? Load() => Read() is { } configs && versionOf(configs) == applicationVersion ? configs : null;

    public string? CachedVersion => Read() is { } configs ? versionOf(configs) : null;

    private T? Read()
    {
        try
        {
            return PersistentData.TryLoad(directory, fileName, out string text) ? Json.Read<T>(text) : null;
        }
        catch (Exception exception) when (exception is JsonException or IOException or UnauthorizedAccessException)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant($"ConfigCache Read {fileName}", exception);
            return null;
        }
    }
}

/// <summary>The documents that ship with the game. What can't be read in one is as the model has it.</summary>
internal static class DefaultConfigs
{
    private const string Folder = "DefaultConfigs/";

    public static T Load<T>(string? name = null)
        where T : class, new() =>
        (T?)Read(typeof(T), name ?? typeof(T).Name) ?? new T();

    /// <summary>A set of models: each property gets the document that is named like its class.</summary>
    public static T LoadAll<T>()
        where T : class, new()
    {
        var all = new T();
        foreach (var property in typeof(T).GetProperties())
            if (Read(property.PropertyType, property.PropertyType.Name) is { } model)
                property.SetValue(all, model);
        return all;
    }

    private static object? Read(Type type, string name)
    {
        try
        {
            return Resources.Text(Folder + name) is { } text ? Json.ReadFields(text, type, Report) : null;
        }
        catch (JsonException exception)
        {
            Report(exception);
            return null;
        }

        // On another core only the queue may be touched.
        void Report(Exception exception)
        {
            var main = World.Current.Main;
            if (SynchronizationContext.Current == main)
                Log();
            else
                main.Run(Log);

            void Log() => FirebaseCrashlyticsWrapper.LogExceptionImportant($"DefaultConfigs Read {name}", exception);
        }
    }
}
