using System.Numerics;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Home.Lobby;
using Modules.Contexts.Home.Screen;
using Modules.Infrastructure;

namespace Game.Tests.Home;

public sealed class LobbyButtonTests : GameRun
{
    private readonly LobbyButton[] _buttons = new LobbyButton[3];
    private int _presses;

    public LobbyButtonTests() => Start(24, null, game => game.AtHome.Add(home =>
    {
        for (int i = 0; i < _buttons.Length; i++)
            home.LobbyButtons.AddLeft(-i, _buttons[i] = new LobbyButton($"Hat {i}", Kit.Icon("icons/hat"), () => _presses++));
    }));

    [Fact]
    public void Buttons_close_up_when_one_of_them_goes()
    {
        _buttons[0].Open();
        _buttons[1].Lock(30);
        _buttons[2].Open();
        float[] places = [.. _buttons.Select(button => button.Transform.Position.Y)];
        Assert.Equal(2, places[2] - places[1], 0.001f);
        Assert.Equal(2, places[1] - places[0], 0.001f);

        _buttons[1].Hide();
        Assert.Equal(places[1], _buttons[0].Transform.Position.Y);
        _buttons[1].Open();
        Assert.Equal(places, _buttons.Select(button => button.Transform.Position.Y));
    }

    [Fact]
    public void What_is_locked_says_until_when_and_what_is_hidden_says_nothing()
    {
        string said = "";
        SignalBus.Get<ShowCustomWarningTextSignal>().Subscribe(Hear);
        Tap();
        Assert.Equal("", said);

        _buttons[0].Lock(30);
        Tap();
        Assert.Equal(("Unlock at Level 30", 0), (said, _presses));

        _buttons[0].Open();
        Tap();
        Assert.Equal(1, _presses);

        void Hear(string text, Vector3 place) => said += text;
    }

    [Fact]
    public void Where_no_locked_buttons_are_wanted_none_is_seen()
    {
        ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.RootLevelConfigModel.IsUnlockableLobbyEnabled = false;
        _buttons[0].Lock(30);
        Assert.False(_buttons[0].IsShown);
    }

    [Fact]
    public void A_word_ends_the_countdown()
    {
        int ends = 0;
        _buttons[0].Open();
        _buttons[0].CountDown(Clock.UtcNow.AddSeconds(3), () => ends++);
        _buttons[0].Text = "Join!";
        Host.Run(5);
        Assert.Equal(("Join!", 0), (_buttons[0].Text, ends));
    }

    [Fact]
    public void Home_leaves_the_stage_and_comes_back_to_its_places()
    {
        var home = (HomeOrthoUIRoot)ContextsContainer.Get<IUIRoot>();
        _buttons[0].Open();
        Vector3[] before = Places();
        home.HideHomeUI();
        Game.Run(1);
        Assert.All(Places(), place => Assert.False(MathF.Abs(place.X) < 5.4f && MathF.Abs(place.Y) < 9.6f, $"{place} can be seen."));

        int changes = 0;
        SignalBus.Get<LobbyButtonStateChangedSignal>().Subscribe(Count);
        home.ShowHomeUI();
        Game.Run(1);
        Assert.Equal(before, Places());
        Assert.Equal(1, changes);

        void Count() => changes++;

        Vector3[] Places() =>
            [_buttons[0].Transform.Position, home.HomeController.TopUi.Position, home.HomeController.PlayButtonRoot.Position,
                home.BottomPanel.Position + new Vector3(0, -8.6f, 0)];
    }

    private void Tap()
    {
        Game.TapAt(_buttons[0].Transform.Position);
        Host.Run(0.1);
    }
}
