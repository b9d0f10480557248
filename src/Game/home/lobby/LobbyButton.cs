using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Lobby;

/// <summary>
/// The button of an event or an offer at the edge of the home page. What a feature puts on its object lives on while the button is hidden
/// or locked, and so hears when that ends.
/// </summary>
public sealed class LobbyButton : UIElement
{
    private const float TileWidth = 1.5f, TileHeight = 1.45f;

    private readonly GameObject _open = new("Open");
    private readonly LockedLobbyButton _locked = LockedLobbyButton.Create();
    private readonly CounterView _line;
    private readonly GameObject _badge = new("Badge");
    private readonly Timer _timer;

    /// <param name="icon">About 1.3 wide.</param>
    /// <param name="word">On the tile's lower edge: "Free", "Sale".</param>
    public LobbyButton(string name, UIElement icon, Action pressed, UIElement? word = null)
    {
        Icon = icon;
        _line = Line("");
        var tile = Sliced("ui/button-tile", TileWidth, TileHeight).With(icon, 0, 0.1f).With(_line, 0, LineY);
        if (word is not null)
            tile.With(word, 0, -0.5f);
        tile.Object.Add(_badge.At(0.7f, 0.62f));
        _open.With(PictureButton(tile, pressed));
        _open.SetActive(false);
        _line.Object.SetActive(false);
        _timer = new Timer { TimeText = _line.Label };
        new GameObject(name).Add(_open, _locked.Object).With(_timer).Add(this);
    }

    internal const float LineY = -0.85f;

    public override Vector2 Size => new(TileWidth, 2);

    /// <summary>Stands where things that fly to the button land, and may move when they do.</summary>
    public UIElement Icon { get; }

    /// <summary>Whether it can be seen and pressed, or its locked face in its place.</summary>
    public bool IsShown => _open.IsActive || _locked.Object.IsActive;

    /// <summary>A word below the tile, in place of a countdown; empty: none.</summary>
    public string Text
    {
        get => _line.Text;
        set
        {
            _timer.Stop();
            _line.Text = value;
            _line.Object.SetActive(value.Length > 0);
        }
    }

    /// <summary>On the upper right corner; null: none.</summary>
    public UIElement? Badge
    {
        set
        {
            foreach (var old in _badge.Children.ToArray())
                old.Destroy();
            if (value is not null)
                _badge.Add(value);
        }
    }

    public void Open() => Change(isOpen: true, firstLevel: null);

    /// <summary>Shows from which level on it can be pressed. Where the deployment wants no locked buttons, it is hidden.</summary>
    public void Lock(int firstLevel) => Change(
        isOpen: false, ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.RootLevelConfigModel.IsUnlockableLobbyEnabled ? firstLevel : null);

    /// <summary>The others close up.</summary>
    public void Hide() => Change(isOpen: false, firstLevel: null);

    /// <summary>Shows below the tile how long something still lasts.</summary>
    public void CountDown(DateTime end, Action over)
    {
        _line.Object.SetActive(true);
        _timer.Initialize(end, over);
    }

    internal static CounterView Line(string text) => AmountOnly(text, 0.54f, 1.4f);

    private void Change(bool isOpen, int? firstLevel)
    {
        bool wasShown = IsShown;
        _open.SetActive(isOpen);
        if (firstLevel is { } level)
            _locked.Activate(level);
        else
            _locked.Deactivate();
        if (IsShown != wasShown)
            SignalBus.Get<LobbyButtonStateChangedSignal>().Invoke();
    }
}
