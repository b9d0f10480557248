using Engine.Hosting;
using Modules.Contexts.Application.Backend;
using Newtonsoft.Json;

namespace Modules.Infrastructure;

public interface ISaveLoad<T>
{
    void Save(T data);

    T Load();
}

/// <summary>Keeps one model as text in the settings. They are written after the frame, together with what else changed in it.</summary>
public class SaveLoad<T>(string modelName) : ISaveLoad<T> where T : class, new()
{
    private readonly string _modelName = modelName;

    public virtual void Save(T data) => World.Current.Settings.SetText(_modelName, Json.Write(data));

    /// <summary>
    /// A model that was never saved is a new one. A field that can't be read starts new, the others stay. The text is set aside, not lost.
    /// </summary>
    public virtual T Load()
    {
        var settings = World.Current.Settings;
        if (!settings.Has(_modelName))
            return new T();

        string text = settings.GetText(_modelName);
        Exception? failure = null;
        try
        {
            var model = Json.ReadFields<T>(text, error => failure = error);
            if (failure is not null)
                Save(model);
            return model;
        }
        catch (JsonException exception)
        {
            failure = exception;
            settings.Delete(_modelName);
            return new T();
        }
        finally
        {
            if (failure is not null)
            {
                settings.SetText(_modelName + ".damaged", text);
                FirebaseCrashlyticsWrapper.LogExceptionImportant($"SaveLoad Load {_modelName}", failure);
            }
        }
    }
}
