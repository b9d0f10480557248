using Game.Tests.Play;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Sync;
using Modules.Contexts.Home.Profile;
using Modules.Infrastructure;

namespace Game.Tests.Backend;

public sealed class SignInTests : GameRun
{
    private static string SyncAddress => BuiltInBackend.Current.Addresses.FacebookLoginUrl;

    private void SignIn(LocalSignInOutcome outcome)
    {
        World.Settings.SetText("LocalSignIn", outcome.ToString());
        Start(24);
        _ = ContextsContainer.Get<FacebookLoginHandler>().SignIn();
    }

    private void AssertAtHome()
    {
        Host.Run(1);
        Game.TapButton("Level 24");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins");
    }

    [Fact]
    public void A_success_brings_name_and_picture_and_begins_anew()
    {
        SignIn(LocalSignInOutcome.Succeeds);
        Game.RunUntil(() => Game.HasButton("Continue"), "it has worked");
        Assert.Equal(("Local player", "fb"), (Player.GetProfileInfo().UserName, Player.GetProfileInfo().ImageId));
        Host.Run(1);
        Assert.NotNull(SocialProfilePhotoManager.LoadProfilePhoto());
        Assert.EndsWith("""/v19.0/local/picture?type=large","fb_name":"Local player"}""", BuiltInBackend.Current.Asked(SyncAddress)[^1].Body);

        Game.TapButton("Continue");
        Host.Run(3);
        Assert.True(Player.IsSignedInToFacebook());
        AssertAtHome();
    }

    /// <summary>Also one that hasn't arrived at the backend yet, and one that was written and not saved.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_chosen_name_stays(bool isSaved)
    {
        Start(24);
        var backend = BuiltInBackend.Current;
        backend.Suffer(BackendTrouble.Answers(500), backend.Addresses.ChangeProfileUrl);
        SignalBus.Get<OpenPopUpSignal>().Invoke(new PopUpArguments { Name = nameof(EditProfilePopup) });
        Host.Run(1);
        foreach (char letter in "Pia")
            World.Keys.Type(letter);
        Host.Run(0.1);
        if (isSaved)
        {
            Game.TapButton("Save");
            Host.Run(1);
            _ = ContextsContainer.Get<FacebookLoginHandler>().SignIn();
        }
        else
            Game.TapButton("Sign In");
        Game.TapButton("Sign in");
        backend.Suffer(null, backend.Addresses.ChangeProfileUrl);
        Game.TapButton("Continue");
        Host.Run(3);
        Assert.Equal("Pia", Player.GetProfileInfo().UserName);
    }

    /// <summary>The support learns from whom a mail is, and a name that is chosen from here on belongs to this player.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_second_device_goes_on_as_the_player_of_the_first_at_once(bool isAnswered)
    {
        SignIn(LocalSignInOutcome.Succeeds);
        Game.RunUntil(() => Game.HasButton("Continue"), "it has worked");
        string first = UserIdService.PublicId;

        RestartOnNewDevice(game =>
        {
            Assert.NotEqual(first, UserIdService.PublicId);
            var backend = BuiltInBackend.Current;
            backend.Suffer(isAnswered ? null : BackendTrouble.Answers(500), backend.Addresses.LoginUrl);
            _ = ContextsContainer.Get<FacebookLoginHandler>().SignIn();
            game.TapButton("Sign in");
            game.RunUntil(() => game.HasButton("Continue"), "it has worked there, too");
            Assert.Equal(isAnswered, UserIdService.PublicId == first);

            backend.Suffer(BackendTrouble.Answers(500), backend.Addresses.ChangeProfileUrl);
            ContextsContainer.Get<SyncService>().ChangeProfileInfo(new ProfileInfo { UserName = "Pia", ImageId = "2" });
            game.Run(1);
            Restart(again =>
            {
                again.Run(3);
                Assert.Equal((first, "Pia"), (UserIdService.PublicId, Player.GetProfileInfo().UserName));
                Assert.Single(BuiltInBackend.Current.Asked(backend.Addresses.ChangeProfileUrl));
            });
        });
    }

    [Fact]
    public void Signing_out_forgets_account_and_picture()
    {
        SignIn(LocalSignInOutcome.Succeeds);
        Game.TapButton("Continue");
        Host.Run(3);
        SignalBus.Get<OpenPopUpSignal>().Invoke(new PopUpArguments { Name = nameof(FacebookSignOutPopup) });
        Game.TapButton("Sign out");
        Game.TapButton("Continue");
        Host.Run(1);
        Assert.False(Player.IsSignedInToFacebook());
        Assert.Null(SocialProfilePhotoManager.LoadProfilePhoto());
        AssertAtHome();
    }

    [Theory]
    [InlineData(LocalSignInOutcome.Cancels)]
    [InlineData(LocalSignInOutcome.Fails)]
    public void Who_is_not_signed_in_can_try_again(LocalSignInOutcome outcome)
    {
        SignIn(outcome);
        Game.RunUntil(() => Game.HasButton("Try Again"), "it hasn't worked");
        Assert.False(Player.IsSignedInToFacebook());

        World.Settings.SetText("LocalSignIn", "");
        Game.TapButton("Try Again");
        Game.TapButton("Sign in");
        Game.TapButton("Continue");
        Host.Run(3);
        Assert.True(Player.IsSignedInToFacebook());
        AssertAtHome();
    }

    [Fact]
    public void Whoever_is_asked_may_take_his_time()
    {
        SignIn(LocalSignInOutcome.Panel);
        Host.Run(130);
        Game.TapButton("Cancel");
        Game.TapButton("Try Again");
        Host.Run(130);
        Game.TapButton("Sign in");
        Game.TapButton("Continue");
        Host.Run(3);
        AssertAtHome();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_waits_for_ever(bool isPatient)
    {
        SignIn(LocalSignInOutcome.NeverAnswers);
        if (isPatient)
            Host.Run(126);
        else
            Game.TapButton("Cancel");
        Game.RunUntil(() => Game.HasButton("Try Again"), "it hasn't worked");
        Game.TapButton("ui/button-close");
        AssertAtHome();
    }

    /// <summary>The account has reached more on another device: that it couldn't be fetched is said.</summary>
    [Fact]
    public void A_backend_that_fails_is_no_success()
    {
        BuiltInBackend.Current.Suffer(BackendTrouble.Answers(500), SyncAddress);
        SignIn(LocalSignInOutcome.Succeeds);
        Game.RunUntil(() => Game.HasButton("Try Again"), "it hasn't worked");
        Assert.True(Player.IsSignedInToFacebook());
        Assert.Empty(Player.GetProfileInfo().ImageId);

        BuiltInBackend.Current.Suffer(null, SyncAddress);
        Game.TapButton("Try Again");
        Game.TapButton("Continue");
        Host.Run(3);
        AssertAtHome();
    }
}
