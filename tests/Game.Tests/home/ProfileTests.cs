using Engine.Content;
using Engine.Rendering;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Home.Profile;
using Modules.Infrastructure;

namespace Game.Tests.Home;

public sealed class ProfileTests : GameRun
{
    protected override bool HasEvents => false;

    /// <summary>One pixel.</summary>
    private const string Photo =
        "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==";

    private const string Cat = "players/player-cat", Gardener = "players/player-gardener", Camera = "players/player-photo";

    private static ProfileSpriteService Pictures => ContextsContainer.Get<ProfileSpriteService>();

    [Fact]
    public void A_new_name_and_picture_are_seen_at_once()
    {
        Start(24);
        LocalReport? report = null;
        LocalReports.Current.Written += written => report = written;
        Assert.True(Game.HasButton(Gardener)); // who never chose
        OpenEditor();
        Game.TapButton(Cat);
        Write(" Pia");
        Game.TapButton("Save");
        Host.Run(0.5);

        Assert.Equal((" Pia", "5"), (Player.GetProfileInfo().UserName, Player.GetProfileInfo().ImageId));
        Assert.True(IsSeen(" Pia"));
        Assert.Equal(("name_changed", "none"), (report!.Name, report.Values.Single(value => value.Key == "reason").Value));
        Game.TapButton("ui/button-close");
        Host.Run(0.5);
        Assert.True(Game.HasButton(Cat));
    }

    [Fact]
    public void The_editor_is_ready_to_type_and_covers_the_profile()
    {
        Start(24);
        OpenEditor();
        var close = ScreenElements<SpriteRenderer>().Where(picture => picture.Sprite?.Name == "ui/button-close").Select(picture => picture.Transform.Position.Y)
            .ToList();
        Assert.Equal(2, close.Count);
        Assert.Equal(close[0], close[1], 0.02f);

        foreach (char letter in "Pia")
            World.Keys.Type(letter);
        Host.Run(0.1);
        Game.TapButton("Save");
        Host.Run(0.5);
        Assert.Equal("Pia", Player.GetProfileInfo().UserName);
    }

    /// <summary>The widest there are.</summary>
    [Fact]
    public void A_long_name_stays_in_its_room()
    {
        Start(24);
        OpenEditor();
        Write(new string('W', 20));
        var pencil = ScreenElements<SpriteRenderer>().First(picture => picture.Sprite?.Name == "icons/pencil");
        Assert.InRange(RightEnd(Name()), 0, pencil.Transform.Position.X - 0.4f);
        Game.TapButton("Save");
        Host.Run(0.5);
        var edit = ScreenElements<Button>().First(button => button.Object.GetBelow<TextRenderer>()?.Text == "Edit");
        Assert.InRange(RightEnd(Name()), 0, edit.Transform.Position.X - 0.9f);

        static float RightEnd(TextRenderer text) => text.Transform.Position.X + text.Bounds.Max.X;
        TextRenderer Name() => ScreenElements<TextRenderer>().Last(text => text.Text.Length == 20);
    }

    [Fact]
    public void Nobody_becomes_nameless()
    {
        Start(24);
        OpenEditor();
        Write("  ");
        Assert.False(Game.HasButton("Save"));
        Write("Pia");
        Assert.True(Game.HasButton("Save"));
    }

    [Fact]
    public void A_given_name_invites_to_the_editor_until_it_was_open()
    {
        Start(24);
        Assert.True(IsSeen("players/badge-alert"));
        Game.TapButton(Gardener);
        Host.Run(1.5);
        Assert.True(IsSeen("icons/finger") && IsSeen("ui/badge-alert"));
        Game.TapButton("Edit");
        Host.Run(0.5);
        Assert.False(IsSeen("icons/finger") || IsSeen("ui/badge-alert") || IsSeen("players/badge-alert"));
    }

    [Fact]
    public void Wins_are_counted_and_none_reads_as_a_dash()
    {
        Start(24, features: game => game.WinCounts[WonEvent.KeyBlaze] = () => 7);
        Game.TapButton(Gardener);
        Host.Run(1);
        Assert.True(IsSeen("7") && IsSeen("-"));
    }

    [Theory]
    [InlineData(Photo, SocialProfilePhotoManager.ProfilePhotoKey)]
    [InlineData("", Camera)]
    [InlineData("no picture", Camera)]
    [InlineData("bm8gcGljdHVyZQ==", Camera)]
    public void A_photo_is_shown_if_it_is_one(string stored, string seen)
    {
        World.Settings.SetText(SocialProfilePhotoManager.ProfilePhotoKey, stored);
        Start(24);
        Player.SetFacebookId("somebody");
        Player.SetProfileInfo(new ProfileInfo { UserName = "Pia", ImageId = Pictures.FacebookSpriteId });
        SignalBus.Get<ProfileInfoUpdated>().Invoke();
        Assert.True(Game.HasButton(seen));
        OpenEditor();
        Assert.True(Game.HasButton(seen));
        Assert.Equal((Camera, Gardener), // nobody else's is this one
            (Pictures.FindLeaderboardSpriteById(Pictures.FacebookSpriteId).Name, Pictures.FindDefaultSpriteById(Pictures.FacebookSpriteId).Name));
    }

    [Fact]
    public void Whoever_signed_out_begins_with_the_first_picture_and_cannot_take_the_photo()
    {
        Start(24);
        Player.SetProfileInfo(new ProfileInfo { UserName = "Pia", ImageId = Pictures.FacebookSpriteId });
        OpenEditor();
        Game.TapButton(Camera);
        Game.TapButton("Save");
        Host.Run(0.5);
        Assert.Equal("1", Player.GetProfileInfo().ImageId);
    }

    private void OpenEditor()
    {
        SignalBus.Get<OpenPopUpSignal>().Invoke(new PopUpArguments { Name = nameof(ProfilePopup) });
        Host.Run(1);
        Game.TapButton("Edit");
        Host.Run(1);
    }

    private void Write(string name)
    {
        Game.TapButton("icons/pencil");
        foreach (char letter in new string('\b', 20) + name)
            World.Keys.Type(letter);
        Host.Run(0.1);
    }

    private IEnumerable<T> ScreenElements<T>() where T : class =>
        World.Scenes.Loaded.SelectMany(scene => scene.Roots).SelectMany(root => root.GetAllBelow<T>());

    /// <param name="thing">A text or a picture.</param>
    private bool IsSeen(string thing) => ScreenElements<Renderer>()
        .Any(renderer => renderer is TextRenderer text && text.Text == thing || renderer is SpriteRenderer { Sprite: { } sprite } && sprite.Name == thing);
}
