using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Home.Lobby;
using Modules.Contexts.Home.Screen;
using Modules.Infrastructure;
using System.Numerics;

namespace Modules.Contexts.Home.KeyBlaze;

/// <summary>
/// The event at home, above the columns of buttons: the way to the next door and the streak, or when it can be played. When the player comes
/// home it takes one picture of everything and shows how things were before the last win. It keeps to that until the step of that win has run.
/// </summary>
public sealed class KeyBlazeController(HomeOrthoUIRoot home) : Component
{
    private const float BarY = 0.06f, TagX = -2.78f, TagY = -1.02f, ClockX = 0.2f, LockedY = -0.2f;

    private readonly KeyBlazeService _keyBlazeService = ContextsContainer.Get<KeyBlazeService>();
    private readonly KeyBlazeStateService _state = ContextsContainer.Get<KeyBlazeStateService>();
    private readonly KeyBlazeDataService _data = ContextsContainer.Get<KeyBlazeDataService>();
    private readonly LockedLobbyButton _lockedLobbyButton = LockedLobbyButton.Create();
    private readonly KeyBlazeProgressBarView _progressBarView = new();
    private readonly KeyBlazeMultiplierBarView _multiplierView = new();
    private readonly KeyBlazeKeyAnimationView _keyBlazeKeyAnimationView = new();
    private readonly CounterView _clock = Kit.Amount("icons/clock", "", 0.64f);
    private readonly GameObject _widget = new("Key Lane");
    private Button _popupButton = null!;
    private Timer _keyBlazeTimer = null!;
    private SortingGroup? _front;
    private bool _isPlaying;

    public KeyBlazeViewCache KeyBlazeViewCache { get; private set; } = new();

    /// <summary>What leads to the doors; none while there is nothing behind it.</summary>
    public UIElement? Door => _widget.IsActive ? _popupButton : null;

    private GameObject Panel => home.LobbyButtons.ProgressPanel;

    /// <summary>It stands outside the panel that it switches on.</summary>
    public static KeyBlazeController AddTo(HomeOrthoUIRoot home)
    {
        var controller = new KeyBlazeController(home);
        home.HomeController.Object.Add(new GameObject("Key Lane").With(controller).Add(controller._keyBlazeKeyAnimationView));
        return controller;
    }

    /// <summary>Refreshes everything, and takes the picture.</summary>
    public void UpdateView()
    {
        bool isLocked = _state.GetState() == KeyBlazeStateType.ProgressNotEnough
            && ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.RootLevelConfigModel.IsUnlockableLobbyEnabled;
        bool isShown = _state.ShouldShowKeyBlazeProgressBar();
        if (isLocked)
            _lockedLobbyButton.Activate(_keyBlazeService.GetFirstLevelToShow());
        else
            _lockedLobbyButton.Deactivate();
        _widget.SetActive(isShown);
        TogglePanel(isLocked || isShown);
        KeyBlazeViewCache = isShown ? TakePicture() : new KeyBlazeViewCache();
        if (!isShown)
            return;
        _progressBarView.SetViewModel(_keyBlazeService.GetViewModel(getLastSeenView: KeyBlazeViewCache.ShouldPlayAnimation()));
        _multiplierView.SetViewModel(KeyBlazeViewCache.LastSeenMultiplierBarViewModel, _keyBlazeService.GetStreakMultipliers());
        _keyBlazeTimer.Initialize(_keyBlazeService.GetEndDate(), _state.UpdateState);
    }

    public KeyBlazePopUpArguments PopUpArguments(bool isIntroduced, bool isFirstShown) => new(
        _data.GetRewardScore(), _data.GetStreakMultiplierIndex(), _keyBlazeService.GetEndDate(), _keyBlazeService.GetStreakMultipliers(),
        isIntroduced, isFirstShown);

    /// <summary>A step begins to play: until <see cref="DisposeAnimations"/> nobody refreshes anything.</summary>
    public void SetFrontSortingOrder()
    {
        _isPlaying = true;
        if (_front is null)
            _widget.Add(_front = new SortingGroup { Layer = KeyBlazeKeyAnimationView.Layer, Order = 1, StandsAlone = true });
    }

    /// <summary>The step has ended, however it did: all is shown as it is.</summary>
    public void DisposeAnimations()
    {
        _isPlaying = false;
        if (_front is not null)
            _widget.Remove(_front);
        _front = null;
        Tweens.KillAll(_progressBarView.Object);
        _multiplierView.DisposeAnimations();
        _keyBlazeKeyAnimationView.DisposeAnimations();
        _keyBlazeService.CacheLastSeenProgressBarValues();
        UpdateView();
    }

    public Sequence PlayKeyMultiplyAnimation() => _keyBlazeKeyAnimationView.PlayKeyMultiplyAnimation(
        KeyBlazeViewCache.LevelMultiplierForLevelWinAnimation, KeyBlazeViewCache.LastSeenMultiplierBarViewModel.StreakMultiplierValue,
        _multiplierView.TagPlace, _progressBarView.Key.Transform.Position);

    public Sequence PlayStepIncreaseAnimation()
    {
        var key = _progressBarView.Key;
        key.Add(Kit.Scatter(1));
        key.PunchScale(0.35f, 0.4f);
        return _progressBarView.Fill(KeyBlazeViewCache.KeyBlazeStepViewModels, KeyBlazeViewCache.KeyBlazeAnimationType);
    }

    /// <summary>Behind the door whose gift was given the next one comes.</summary>
    public Sequence PlayNextStep() =>
        _progressBarView.Fill(KeyBlazeViewCache.KeyBlazeStepViewModels, KeyBlazeViewCache.KeyBlazeAnimationType, first: 1);

    public Sequence PlayMultiplierChange() => _multiplierView.PlayMultiplierChange(KeyBlazeViewCache.CurrentMultiplierBarViewModel);

    /// <summary>The gift leaves the bar, from here, if it is there. With the last one all of it goes.</summary>
    public Vector3? TakeReward()
    {
        if (!KeyBlazeViewCache.ShouldPlayAnimation() && !KeyBlazeViewCache.IsAllStepsAreClaimed)
            return null;
        var place = _progressBarView.RewardPlace;
        _progressBarView.HideReward();
        if (KeyBlazeViewCache.IsAllStepsAreClaimed)
            _widget.SetActive(false);
        return place;
    }

    protected override void OnCreated()
    {
        _keyBlazeTimer = new Timer { TimeText = _clock.Label };
        _clock.Object.Add(_keyBlazeTimer);
        _multiplierView.OnRailShown += isShown => _clock.Object.SetActive(!isShown);
        Panel.Add(_lockedLobbyButton.Object.At(0, LockedY), _widget.Add(
            _clock.Object.At(ClockX, TagY + 0.1f), _multiplierView.Object.At(TagX, TagY), // its flames rise behind the key
            (_popupButton = Kit.PictureButton(_progressBarView, OpenKeyBlazePopup)).Object.At(0, BarY)));
        _keyBlazeService.CacheLastSeenProgressBarValues(); // home that is built anew has no win to play
        UpdateView();
        SignalBus.Get<ContextChangedSignal>().Subscribe(OnContextChanged);
        SignalBus.Get<KeyBlazeStateChangedSignal>().Subscribe(OnStateChanged);
    }

    private void OpenKeyBlazePopup() => SignalBus.Get<OpenPopUpSignal>().Invoke(PopUpArguments(_data.GetIsIntroduced(), _data.GetIsFirstShown()));

    /// <summary>Right before the steps begin that a player sees who comes home.</summary>
    private void OnContextChanged()
    {
        if (ContextsContainer.IsHomeContext)
            UpdateView();
    }

    private void OnStateChanged()
    {
        bool waitsForStep = KeyBlazeViewCache.ShouldPlayAnimation() && _state.ShouldShowKeyBlazeProgressBar();
        if (!_isPlaying && !waitsForStep)
            UpdateView();
    }

    private void TogglePanel(bool isShown)
    {
        if (isShown == Panel.IsActive)
            return;
        Panel.SetActive(isShown);
        SignalBus.Get<LobbyButtonStateChangedSignal>().Invoke();
    }

    private KeyBlazeViewCache TakePicture()
    {
        var steps = _keyBlazeService.GetKeyBlazeAnimationSteps();
        return new KeyBlazeViewCache
        {
            KeyBlazeAnimationType = KeyBlazeLadder.TypeOf(steps),
            KeyBlazeStepViewModels = steps,
            LastSeenMultiplierBarViewModel = _keyBlazeService.GetMultiplierBarViewModel(shouldUseLastSeenValue: steps.Count > 0),
            CurrentMultiplierBarViewModel = _keyBlazeService.GetMultiplierBarViewModel(shouldUseLastSeenValue: false),
            IsAllStepsAreClaimed = _keyBlazeService.IsAllStepsAreClaimed(),
            ShouldIntroduce = _state.ShouldIntroduce(),
            ShouldFirstShow = _state.ShouldFirstShow(),
            LevelMultiplierForLevelWinAnimation = _data.GetLevelMultiplierForLevelWinAnimation(),
        };
    }
}
