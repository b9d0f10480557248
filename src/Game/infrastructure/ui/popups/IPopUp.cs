using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>The component at the root of every pop-up. Most derive from <see cref="PopUp"/>.</summary>
public interface IPopUp
{
    void Show(PopUpArguments arguments);

    /// <summary>Ends when the pop-up is hidden, so that whoever opened it can go on.</summary>
    Task ShowAsync(PopUpArguments arguments);

    /// <summary>Plays the exit; afterwards the pop-up is destroyed.</summary>
    Task Hide();

    GameObject GetRootObject();
}

public interface IPopUpService : IService
{
    Task OpenPopupAsync(PopUpArguments arguments);

    Task ClosePopUpAsync();

    bool IsAnyPopUpOpen { get; }

    /// <summary>Closed, and still to be seen: whoever closed it may open the next one afterwards.</summary>
    bool IsAnyPopUpLeaving { get; }

    /// <summary>Class names are exact: some end in "PopUp", some in "Popup".</summary>
    bool IsPopUpOpen(string popUpName);

    T? GetPopUp<T>()
        where T : class;

    /// <summary>Where pop-ups are placed from now on; none: at the root of the active scene.</summary>
    void SetParentTransform(Transform? parent);

    Transform? GetParentTransform();
}
