using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Notification;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.Application.Vibration;
using Modules.Contexts.Home.Pages;
using Modules.Contexts.Home.Settings;
using Modules.Infrastructure;

namespace Game.Tests.Home;

public sealed class SettingsTests : GameRun
{
    private static SoundService Sound => ContextsContainer.Get<SoundService>();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Switches_act_at_once_and_only_when_pressed(bool isPopUp)
    {
        Start(24);
        int changes = 0;
        SignalBus.Get<MusicPreferenceChangedSignal>().Subscribe(_ => changes++);
        Open(isPopUp);
        Assert.Equal(0, changes);

        Flip("icons/music");
        Assert.False(Sound.GetMusicPreference());
        Flip("icons/sound");
        Assert.False(Sound.GetSoundEffectPreference());
        Flip("icons/bell");
        Assert.False(ContextsContainer.Get<NotificationService>().GetNotificationPreference());
        Assert.Equal(1, changes);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Vibration_can_be_switched_where_it_can_be_felt(bool isSupported)
    {
        Start(24);
        ContextsContainer.Get<AndroidVibration>().IsSupported = isSupported;
        Open(isPopUp: false);
        Assert.Equal(isSupported, RowOf("icons/vibration") is not null);
    }

    [Fact]
    public void The_page_shows_what_was_changed_in_play()
    {
        Start(24);
        Open(isPopUp: false);
        SignalBus.Get<SoundEffectPreferenceChangedSignal>().Invoke(false);
        SignalBus.Get<ContextChangedSignal>().Invoke();
        Assert.False(RowOf("icons/sound")!.IsToggleOn);
    }

    [Fact]
    public void Whoever_signs_in_as_another_player_reads_his_id()
    {
        Start(24);
        Open(isPopUp: false);
        SignInAs(""); // the backend hasn't told who it is
        Assert.False(Game.HasButton("Player "));
        SignInAs("0007-first");
        Assert.True(Game.HasButton("Player 0007-first"));

        void SignInAs(string id)
        {
            World.Settings.SetText("CorvelUserPublicId", id);
            SignalBus.Get<FacebookStateChanged>().Invoke();
            Game.Run(0.1);
        }
    }

    [Fact]
    public void Only_the_public_id_leaves_the_game()
    {
        Start(24);
        var pages = ContextsContainer.Get<PublisherPages>();
        (pages.SupportMailAddress, pages.TermsPageUrl) = ("help@example.com", "https://example.com/terms");
        string copied = "", opened = "";
        World.Device.TextCopied += text => copied = text;
        World.Device.PageOpened += page => opened = page.AbsoluteUri;
        Open(isPopUp: false);

        Game.TapButton($"Player {UserIdService.PublicId}");
        Assert.Equal(UserIdService.PublicId, copied);
        Game.TapButton("Support");
        Assert.StartsWith("mailto:help@example.com?subject=Corvel%20Games%20Support%20Ticket%20-%20" + UserIdService.PublicId, opened);
        Assert.DoesNotContain(UserIdService.GetUniqueDeviceID(), opened);
        Game.TapButton("Terms");
        Assert.Equal("https://example.com/terms", opened);
        Game.TapButton("Privacy"); // no page for it: the game says it itself
        Game.TapButton("Got it");
    }

    private void Open(bool isPopUp)
    {
        if (isPopUp)
            SignalBus.Get<OpenPopUpSignal>().Invoke(new PopUpArguments { Name = nameof(SettingsPopUp) });
        else
            SignalBus.Get<SwipeScreenToIndexSignal>().Invoke(PageType.Settings);
        Host.Run(1);
    }

    private void Flip(string icon)
    {
        Game.TapAt(RowOf(icon)!.Transform.Position);
        Host.Run(0.5);
    }

    /// <summary>The switch behind this icon.</summary>
    private RadioToggle? RowOf(string icon) => World.Scenes.Loaded.SelectMany(scene => scene.Roots).SelectMany(root => root.GetAllBelow<Flow>())
        .Where(flow => flow.IsRow && flow.Object.GetAllBelow<Image>().Any(image => image.Sprite?.Name == icon))
        .Select(flow => flow.Object.GetBelow<RadioToggle>()).LastOrDefault();
}
