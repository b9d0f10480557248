using Engine.Hosting;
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
    /// A model that was never saved is a new one. For one that is damaged, the save before it counts; if that is no better, a field that
    /// can't be read starts new, and the others stay. The text is set aside, not lost.
    /// </summary>
    public virtual T Load()
    {
        var settings = World.Current.Settings;
        if (!settings.Has(_modelName))
            return new T();

        string text = settings.GetText(_modelName);
        var model = Read(text, out var failure);
        if (failure is null)
            return model!;
        settings.SetText(_modelName + ".damaged", text);
        FirebaseCrashlyticsWrapper.LogExceptionImportant($"SaveLoad Load {_modelName}", failure);
        if (settings.GetTextBefore(_modelName) is { } before && Read(before, out var failureBefore) is { } earlier && failureBefore is null)
            model = earlier;
        if (model is null)
            settings.Delete(_modelName);
        else
            Save(model);
        return model ?? new T();
    }

    /// <summary>None when the text as a whole can't be read.</summary>
    private static T? Read(string text, out Exception? failure)
    {
        Exception? found = null;
        try
        {
            return Json.ReadFields<T>(text, error => found = error);
        }
        catch (JsonException exception)
        {
            found = exception;
            return null;
        }
        finally
        {
            failure = found;
        }
    }
}
