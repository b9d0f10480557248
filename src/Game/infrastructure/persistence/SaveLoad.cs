using Engine.Hosting;
using Modules.Contexts.Application.Backend;
using Newtonsoft.Json;

namespace Modules.Infrastructure;

public interface ISaveLoad<T>
{
    void Save(T data);

    T Load();
}

/// <summary>Keeps one model as text in the settings.</summary>
public class SaveLoad<T>(string modelName) : ISaveLoad<T> where T : class, new()
{
    private readonly string _modelName = modelName;

    public virtual void Save(T data)
    {
        var settings = World.Current.Settings;
        settings.SetText(_modelName, Json.Write(data));
        settings.Flush();
    }

    /// <summary>A model that was never saved is a new one. So is one that can't be read; its text is set aside, not lost.</summary>
    public virtual T Load()
    {
        var settings = World.Current.Settings;
        if (!settings.Has(_modelName))
            return new T();

        string text = settings.GetText(_modelName);
        try
        {
            return Json.Read<T>(text) ?? throw new JsonSerializationException("The saved text is empty.");
        }
        catch (JsonException exception)
        {
            settings.SetText(_modelName + ".damaged", text);
            settings.Delete(_modelName);
            settings.Flush();
            FirebaseCrashlyticsWrapper.LogExceptionImportant($"SaveLoad Load {_modelName}", exception);
            return new T();
        }
    }
}
