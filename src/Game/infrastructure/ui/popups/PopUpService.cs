using System.Numerics;
using Engine.Hosting;
using Engine.Scenes;
using Engine.Time;

namespace Modules.Infrastructure;

/// <summary>
/// Opens pop-ups by name and closes them, the top one first. Features ask for it by signal, or wait for the closing through
/// <see cref="OpenPopupAsync"/>.
/// </summary>
public sealed class PopUpService : IPopUpService
{
    // Between these orders there is room for the layers of one pop-up, and below the first for those of the pages.
    private const int TouchOrdersOfOne = 1000;

    private static readonly string[] WillPreloadPopUpNames =
        ["LevelWinPopUp", "SettingsPopUp", "LevelCongratsPopUp", "StuckAreYouSurePopup", "QuitAreYouSurePopup"];

    private readonly Stack<IPopUp> _popUps = new();
    private readonly List<IPopUp> _leaving = [];
    private readonly PopUpLoaderService _popUpLoaderService = new();
    private Transform? _parentTransform;
    private bool _isDark;

    public bool IsAnyPopUpOpen => _popUps.Count > 0;

    public bool IsAnyPopUpLeaving => _leaving.Count > 0;

    public void Initialize()
    {
        SignalBus.Get<OpenPopUpSignal>().Subscribe(OpenPopUp);
        SignalBus.Get<ClosePopUpSignal>().Subscribe(ClosePopUp);
        SignalBus.Get<CloseAllPopUpsSignal>().Subscribe(CloseAllPopUps);
        World.Current.Screen.Resized += Refit;
        foreach (string name in WillPreloadPopUpNames)
            LoadPopUp(name);
    }

    public void Dispose()
    {
        SignalBus.Leave(this);
        World.Current.Screen.Resized -= Refit;
    }

    public void LoadPopUp(string popUpName) => _popUpLoaderService.GetPopUpTemplate(popUpName);

    public void OpenPopUp(PopUpArguments arguments) => Open(arguments, popUp =>
    {
        popUp.Show(arguments);
        return Task.CompletedTask;
    });

    public Task OpenPopupAsync(PopUpArguments arguments) => Open(arguments, popUp => popUp.ShowAsync(arguments));

    public void ClosePopUp() => ClosePopUpAsync().Forget();

    public async Task ClosePopUpAsync()
    {
        IPopUp? popUp = null;
        try
        {
            SignalBus.Get<RefreshInputsSignal>().Invoke();
            if (!_popUps.TryPop(out popUp))
                return;
            _leaving.Add(popUp);
            World.Current.Attention.Front = _popUps.TryPeek(out var below) ? below.GetRootObject() : null;
            await popUp.Hide();
        }
        catch (Exception error)
        {
            Report(nameof(ClosePopUpAsync), error);
        }
        finally
        {
            // Also after a failed exit: what stays behind would go on taking every touch.
            if (popUp is not null)
            {
                _leaving.Remove(popUp);
                _isDark = popUp is PopUp { StaysDark: true };
                popUp.GetRootObject().Destroy();
            }
        }
    }

    public void CloseAllPopUps()
    {
        SignalBus.Get<RefreshInputsSignal>().Invoke();
        while (_popUps.TryPop(out var popUp))
        {
            try
            {
                popUp.Hide().Forget();
            }
            catch (Exception error)
            {
                Report(nameof(CloseAllPopUps), error);
            }

            _isDark |= popUp is PopUp { StaysDark: true };
            popUp.GetRootObject().Destroy();
        }
    }

    public bool IsPopUpOpen(string popUpName)
    {
        foreach (var popUp in _popUps)
            if (popUp.GetType().Name == popUpName)
                return true;
        return false;
    }

    public T? GetPopUp<T>()
        where T : class
    {
        foreach (var popUp in _popUps)
            if (popUp is T found)
                return found;
        return null;
    }

    public void SetParentTransform(Transform? parent) => _parentTransform = parent;

    public Transform? GetParentTransform() => _parentTransform is { Object.IsDestroyed: false } ? _parentTransform : null;

    private Task Open(PopUpArguments arguments, Func<IPopUp, Task> show)
    {
        if (Place(arguments) is not { } popUp)
            return Task.CompletedTask;
        try
        {
            return show(popUp);
        }
        catch when (popUp.GetRootObject().Children.Count == 0 && _popUps.TryPeek(out var top) && top == popUp)
        {
            // It couldn't be built: nobody sees it, so nobody would ever close it.
            _popUps.Pop();
            popUp.GetRootObject().Destroy();
            throw;
        }
    }

    private IPopUp? Place(PopUpArguments arguments)
    {
        int highest = _popUps.Concat(_leaving).OfType<PopUp>().Select(popUp => popUp.TouchOrder).DefaultIfEmpty().Max();
        _popUps.TryPeek(out var below);
        var before = _leaving.Count > 0 ? _leaving[^1] as PopUp : null;
        var instance = _popUpLoaderService.InstantiatePopup(arguments.Name, GetParentTransform(),
            loose => loose.Get<PopUp>()?.Place(highest + TouchOrdersOfOne, before, _isDark, below as PopUp));
        _isDark = false;
        if (instance?.Get<IPopUp>() is not { } popUp)
        {
            instance?.Destroy();
            Report(nameof(OpenPopUp), new ArgumentException($"There is no pop-up \"{arguments.Name}\"."));
            return null;
        }

        _popUps.Push(popUp);
        Fit(popUp);
        return popUp;
    }

    private void Refit()
    {
        foreach (var popUp in _popUps)
            Fit(popUp);
        foreach (var popUp in _leaving)
            Fit(popUp);
    }

    /// <summary>
    /// Scales the parts that follow the window, also those that are hidden now. Pop-ups that build themselves when they are shown call
    /// it then.
    /// </summary>
    internal static void Fit(IPopUp popUp)
    {
        popUp.GetRootObject().Transform.LocalScale = Vector3.One;
        if (ContextsContainer.CurrentContext?.Container.GetInstance<IUIRoot>() is not { } uiRoot)
            return;
        var ratio = uiRoot.GetScaleRatio();
        foreach (var scalable in popUp.GetRootObject().GetAllBelow<IScalable>(includeInactive: true))
            scalable.Scale(ratio);
        (popUp as PopUp)?.FitInView(uiRoot.View);
    }

    private static void Report(string method, Exception error) => FirebaseCrashlyticsWrapper.LogExceptionImportant(
        new HandledException($"{nameof(PopUpService)} {method} {error.Message}", nameof(PopUpService)));
}
