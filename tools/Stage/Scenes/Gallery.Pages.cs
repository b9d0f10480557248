using Engine.Content;
using Engine.Scenes;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;
using static Modules.Infrastructure.Kit;

namespace Stage.Scenes;

public sealed partial class Gallery
{
    private static UIElement Won()
    {
        var panel = Panel("Level 24",
        Kit.Stage(HeroCar("red", 4), HeroCar("yellow", 2.6f), HeroCar("turquoise", 2.6f)).With(Amount("icons/coin", "50"), 0, -2.3f),
        Room(1, 0.1f),
        OfferButton("Make it", Nothing, price: 100, mark: "icons/video"),
        MainButton("Next level", Nothing));
        var celebration = new GameObject("Celebration").Add(
            new GameObject("Rays").At(0, 6).With(Rays(11)), new GameObject("Bunting").At(0, 8.75f).With(Bunting()),
            new GameObject("Headline").At(0, 6.6f).With(Headline("Well done!")), new GameObject("Panel").At(0, -0.8f).With(panel), Petals());
        return celebration.Add(new BasicUIElement(View));
    }

    private static UIElement NoSpace() => Panel("No space left",
        Window(Picture("scene/street")),
        Text("Let three cars out and play on."),
        MainButton("Play on", Nothing, price: 250),
        QuietButton("Give up", Nothing));

    private static UIElement GiveUp() => Panel("Give up?",
        Kit.Stage(Icon("icons/heart-broken", 3.2f).With(Tag("-1"), 1.2f, 1.2f), Icon("icons/cat-on-broom", 1.9f)),
        Text("You will lose a life."),
        MainButton("Play on", Nothing, price: 250),
        QuietButton("Give up", Nothing));

    private static UIElement Lost() => Panel("Level 24", Mood.Hard,
        Kit.Stage(4.8f, Mood.Hard, HeroCar("red", 4, isAsleep: true)),
        Text("Not this time"),
        Row(Note("A win brings"), Icon("icons/coin", 0.6f), Text("75")),
        MainButton("Try again", Nothing, mood: Mood.Hard),
        QuietButton("Home", Nothing));

    private static UIElement SuperHard() => Panel("Level 25", Mood.SuperHard,
        Kit.Stage(4.8f, Mood.SuperHard, HeroCar("blue", 4)),
        Text("Super hard level: more cars than ever, and the same seven places."),
        MainButton("Play", Nothing, mood: Mood.SuperHard)).WithClose(Nothing);

    private static UIElement Pause() => Panel("Pause",
        SwitchRow("icons/sound", "Sound", Switch(true, Ignore)),
        SwitchRow("icons/music", "Music", Switch(false, Ignore)),
        SwitchRow("icons/vibration", "Vibration", Switch(true, Ignore)),
        MainButton("Play on", Nothing),
        QuietButton("Quit level", Nothing)).WithFriend(HeroCar("turquoise", 4.4f, isAsleep: true));

    private static UIElement Lives() => Panel("Lives",
        Kit.Stage(Row(0.1f, Life(true), Life(true), Life(false), Life(false), Life(false))),
        Text("Next life in 12:40"),
        OfferButton("One life", Nothing, mark: "icons/video"),
        MainButton("Refill", Nothing, price: 300)).WithClose(Nothing);

    private static Image Life(bool isFull) => Icon(isFull ? "icons/heart" : "icons/heart-empty", 1.4f);

    private static UIElement Missions() => Panel("Daily missions",
        Kit.Stage(Picture("chests/chest-4", 3.2f)).With(Progress(5.2f, 0.34f, "1/3", steps: 3).With(Icon("icons/padlock", 1.1f), 2.4f), 0, -1.8f),
        Text("Claim all three to unlock\nthe chest's own mission."),
        ListRow(RowLook.Done, ContentWidth, Text("Win 1 level"), Space(), Icon("icons/check", 0.9f)),
        ListRow(Text("Win 3 levels"), Space(), Icon("icons/coin", 0.6f), Text("40"), SmallButton("Claim", Nothing)),
        ListRow(Lines(Text("Win 5 levels", TextLook.Body), SmallProgress(3.6f, 0.6f, "3/5")), Space(), Icon("icons/coin", 0.6f), Text("60")))
        .WithClose(Nothing).WithTimer(Amount("icons/clock", "11h 20m", 0.9f));

    private static UIElement Buttons()
    {
        var off = MainButton("Not now", Nothing, price: 900);
        off.Look().IsOff = true;
        return Panel("Buttons",
            OfferButton("Offer", Nothing, price: 100, mark: "icons/video"),
            MainButton("Main button", Nothing),
            off,
            MainButton("A translation that is far too long", Nothing),
            Row(QuietButton("Quiet", Nothing, 3.9f), QuietButton("Long quiet words", Nothing, 3.9f)),
            Row(SmallButton("Claim", Nothing), SmallButton("Invite", Nothing, isSecondChoice: true), PriceButton("$4.99", Nothing)),
            Row(PictureButton(Picture("ui/button-round"), Nothing), CloseButton(Nothing), PictureButton(Picture("ui/plus"), Nothing)));
    }

    private static UIElement Rows() => Panel("Rows",
        ListRow(Text("4"), Portrait("player-cat"), Text("Miss Whisker"), Space(), Note("Level 768")),
        ListRow(RowLook.Own, ContentWidth, Text("148"), Portrait("player-racer", isOwn: true), Text("You"), Space(), Note("Level 24")),
        ListRow(RowLook.Done, ContentWidth, Lines(Text("Night harbour"), Note("Levels 31 - 40")), Space(), Icon("icons/padlock", 0.9f)),
        Field("Miss Whisker", Ignore),
        Text("The longest text that a pop-up may hold takes two lines."),
        Note("Player 7F3K 92QD")).WithFriend(Icon("icons/cat-on-broom", 2.4f), -3);

    private static UIElement Rewards() => Column(0.5f,
        Headline("Rewards!"),
        RewardTile("icons/coin", "500", 3.2f),
        Row(0.4f, RewardTile("icons/heart-endless", "30m"), RewardTile("icons/undo", "x2"), RewardTile("icons/magnet", "x1")),
        Text("All yours!", TextLook.OnDusk),
        MainButton("Collect", Nothing));

    private static UIElement Small() => Column(0.5f,
        Tabs(_ => { }, "Week", "World", "Country"),
        Row(0.9f, Counter("icons/coin", Number(1250), Nothing), Counter("icons/heart", "Full")),
        Row(0.6f, Badge(), Badge(3), Badge(120), Badge(7, isAlert: false), Tag("Popular"), Tag("Hard", "icons/chili")),
        Row(0.4f, Amount("icons/coin", "500"), Amount("icons/undo", "x2"), Amount("icons/clock", "30m", 0.8f), Seal("-30%")),
        Progress(8, 0), Progress(8, 0.03f, "1/30"), Progress(8, 0.5f, "3/6", steps: 6), Progress(8, 1, "Done"),
        Bubble(Text("No connection")),
        Row(0.6f, Wheel(), Picture("icons/offline", 2.5f)));

    private static UIElement Ranks()
    {
        const int Own = 147;
        string[] players = ["player-captain", "player-cat", "player-racer", "player-driver"];
        var list = List<int>(9.7f, 12, () =>
        {
            var (rank, name, level) = (Text("", TextLook.Body, 1.1f), Text("", TextLook.Body, 0), Note(""));
            var portrait = Portrait(players[0]);
            var row = ListRow(RowLook.Plain, PageRowWidth, Room(1.1f, 1).With(rank), portrait, name, Space(), level);
            return new(row, index =>
            {
                row.Sprite = Art.Get(index == Own ? "ui/row-own" : "ui/row");
                rank.Text = $"{index + 1}";
                portrait.Sprite = Art.Get("players/" + players[index % players.Length]);
                name.Text = index == Own ? "You" : $"Player {index * 7919 % 1000}";
                level.Text = $"Level {900 - index}";
            });
        }, new ListOptions { HasTray = true, JumpsTo = ButtonDirection.Top });
        list.Fill(Enumerable.Range(0, 500));
        list.Pin(Own);
        return Column(0.6f, Plate("Leaderboard"), Tabs(Ignore, "Week", "World", "Country"), list);
    }

    private static UIElement Banner()
    {
        var banner = Kit.Banner("Congratulations!");
        banner.MoveAndScale();
        return Column(2, Make(banner), Make(Kit.Banner("Rewards!")), Make(Kit.Banner("Episode unlocked", TextSequenceFontType.YellowFrontBlueBackGround)));

        static UIElement Make(TextSequenceAnimator banner) => Room(10, 2).With(banner.Object.Add(new BasicUIElement(default)));
    }

    private static void Nothing()
    {
    }

    private static void Ignore<T>(T value)
    {
    }
}
