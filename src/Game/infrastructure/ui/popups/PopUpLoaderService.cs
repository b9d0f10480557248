using Engine.Hosting;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>Finds the templates of pop-ups and keeps those that it has found.</summary>
public sealed class PopUpLoaderService
{
    public const string PopupFolderPath = "PopUps/";

    private readonly Dictionary<string, Func<GameObject>> _popupCache = [];

    public Func<GameObject>? GetPopUpTemplate(string name)
    {
        if (_popupCache.TryGetValue(name, out var cached))
            return cached;
        if (PopUpTemplates.Find(name) is not { } template)
            return null;
        return _popupCache[name] = template;
    }

    /// <summary>A new instance below the parent, or at the root of the active scene; none when there is no such template.</summary>
    /// <param name="name">The pop-up's class.</param>
    /// <param name="parent">Where it goes.</param>
    /// <param name="prepare">Called while it is still loose.</param>
    public GameObject? InstantiatePopup(string name, Transform? parent, Action<GameObject>? prepare = null)
    {
        if (GetPopUpTemplate(name) is not { } template)
            return null;
        var instance = template();
        instance.Name = name;
        prepare?.Invoke(instance);
        if (parent is not null)
            parent.Object.Add(instance);
        else
            (World.Current.Scenes.ActiveScene ?? World.Current.Scenes.Lasting).Add(instance);
        return instance;
    }
}
