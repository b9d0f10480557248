using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.Application.Features;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Lobby;

/// <summary>The two columns of buttons on the home page. Those that are shown stand close together from the top down.</summary>
public sealed class LobbyButtonsPositionManager : Component
{
    private const float ColumnX = 4.32f;
    private const float FirstY = 5.24f;
    private const float Distance = 2;
    private const int Places = 5;

    /// <summary>The columns give way to what a progress bar above them needs.</summary>
    private static readonly Vector3 PositionBelowProgress = new(0, -0.2f, 0);

    private readonly OrderedList<LobbyButton> _leftButtons = new(), _rightButtons = new();

    public GameObject Left { get; } = new GameObject("Left buttons").At(-ColumnX, 0);

    public GameObject Right { get; } = new GameObject("Right buttons").At(ColumnX, 0);

    /// <summary>Between counters and buttons; off until a feature puts its bar there.</summary>
    public required GameObject ProgressPanel { get; init; }

    /// <param name="place">Those with lower numbers stand higher.</param>
    public void AddLeft(int place, LobbyButton button) => Add(Left, _leftButtons, place, button);

    public void AddRight(int place, LobbyButton button) => Add(Right, _rightButtons, place, button);

    protected override void OnCreated()
    {
        SignalBus.Get<LobbyButtonStateChangedSignal>().Subscribe(OnEventStateChanged);
        OnEventStateChanged();
    }

    private static void Add(GameObject side, OrderedList<LobbyButton> buttons, int place, LobbyButton button)
    {
        buttons.Add(place, button);
        side.Add(button.Object);
        Pack(buttons);
    }

    private void OnEventStateChanged()
    {
        Transform.LocalPosition = ProgressPanel.IsActive ? PositionBelowProgress : default;
        Pack(_leftButtons);
        Pack(_rightButtons);
    }

    private static void Pack(OrderedList<LobbyButton> buttons)
    {
        int place = 0;
        foreach (var button in buttons.Where(button => button.IsShown).Take(Places))
            button.Transform.LocalPosition = new Vector3(0, FirstY - place++ * Distance, 0);
    }
}
