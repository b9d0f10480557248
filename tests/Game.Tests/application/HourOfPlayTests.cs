using System.Runtime.CompilerServices;
using Engine.Storage;
using Game.Tests.LevelFiles;
using Game.Tests.Play;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Home.Profile;
using Modules.Infrastructure;

namespace Game.Tests.Application;

/// <summary>
/// What is reported of an hour in which a player does a little of everything. Whoever counts the events relies on each of them, so
/// HourOfPlay.txt is a contract: first the events in their order, then the parameters of each kind.
/// </summary>
public sealed class HourOfPlayTests : GameRun
{
    private const string Stocks =
        "coin_inventory# life_inventory# super_undo_inventory# magnet_inventory# shuffle_inventory# undo_inventory# limitless_life_duration_inventory#";

    private static readonly string[] TellingValues =
        ["state", "stuck_type", "level_end_type", "finish_status", "reason", "amount", "coin", "life", "impression_source", "game_state", "ad_format"];

    private readonly List<LocalReport> _events = [];

    protected override bool HasMissions => true;

    [Fact]
    public void An_hour_of_play_is_reported_in_order_and_type()
    {
        LocalReports.Current.Written += report =>
        {
            if (report.Kind == "event")
                _events.Add(report);
        };
        string folder = Path.Combine(World.Files.Temporary, "deployment");
        SafeFile.Write(Path.Combine(folder, "AdConfigModel.json"), """
            { "isInterEnabled": true, "interShowFrequencyInSeconds": 600, "isLifeRewardedEnabled": true, "isNew2xRewardedEnabled": true }
            """u8);
        World.Settings.SetText("RemoteConfigFolder", folder);
        World.Settings.SetText("LocalAds", "Rewarded");
        Start(24);
        Game.TapButton("ui/button-close");
        Host.Run(3);

        Drive("RRR");
        Game.TapButton("Next level");
        Drive("RBYGVOP");
        Game.TapButton("Add Space");
        Game.RunUntil(() => PlayedGame.IsPlaying, "play goes on");
        Minutes(20);
        Drive("RBYGVOP");
        Game.TapButton("Give up");
        Host.Run(1.5);
        Game.TapButton("Give up");
        Host.Run(0.5);
        Game.TapButton("Give up"); // the hats, too
        Game.TapButton("Try again");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins anew");
        Game.TapButton("icons/pause");
        Game.TapButton("Quit level");
        Host.Run(1);
        Game.TapButton("Quit level");
        Game.TapButton("Home");
        Game.RunUntil(() => ContextsContainer.IsHomeContext, "home opens");
        Settle();
        Host.Run(3);
        Minutes(20);

        Inventory.Earn(CurrencyType.Coin, 500);
        Inventory.Spend(CurrencySpendReason.None, CurrencyType.Life, 3);
        SignalBus.Get<OpenPopUpSignal>().Invoke(new RefillPopupArguments(RefillPopUpOpenReason.LobbyHeartIcon));
        Game.TapButton("One life");
        Host.Run(3);
        SignalBus.Get<OpenPopUpSignal>().Invoke(new RefillPopupArguments(RefillPopUpOpenReason.LobbyHeartIcon));
        Game.TapButton("Refill");
        Host.Run(1);

        SignalBus.Get<OpenPopUpSignal>().Invoke(new PopUpArguments { Name = nameof(ProfilePopup) });
        Game.TapButton("Edit");
        Game.TapButton("Save");
        Host.Run(1);
        Game.TapButton("ui/button-close");
        Game.TapButton("icons/nav-shop");
        Host.Run(1);
        Game.TapButton("icons/nav-settings");
        Host.Run(1);
        Game.TapButton("Sign In");
        Game.TapButton("Sign in");
        Game.TapButton("Continue");
        Host.Run(3);
        Game.TapButton("icons/nav-settings");
        Game.TapButton("Sign Out");
        Game.TapButton("Sign out");
        Game.TapButton("Continue");
        Minutes(20);
        Host.Quit();

        AssertReported("HourOfPlay.txt", _events.OrderBy(report => Array.IndexOf(OnceAnswered, report.Name)));
    }

    /// <summary>What a player at level 24 doesn't know yet. An event's own reports only: its neighbours may come at any moment.</summary>
    [Fact]
    public void Potion_Kitchen_is_reported_in_order_and_type()
    {
        Clock.Advance(EventCalendar.PotionKitchen.Next(Clock.UtcNow).Start.AddHours(5) - Clock.UtcNow);
        LocalReports.Current.Written += report =>
        {
            if (report.Name.StartsWith("mission_garage_", StringComparison.Ordinal) || report.Values.Any(value => value.Value is "MagicLab"))
                _events.Add(report);
        };
        Start(60);
        Play("""
            accept
            next
            win
            home
            accept
            debug Potion Kitchen finish a stage
            open lab
            accept
            debug Potion Kitchen finish a stage
            debug Potion Kitchen finish a stage
            debug Potion Kitchen finish a stage
            debug Potion Kitchen finish a stage
            later 10d
            wait 3
            accept
            open lab
            rest
            """);
        Game.TapButton("Claim");
        Game.TapButton("Collect");
        Game.TapButton("ui/button-close"); // the other chests are paid all the same
        Play("accept");
        AssertReported("PotionKitchen.txt", _events);
    }

    /// <summary>These come with answers of the backend, whose moment nobody promises. They stand last.</summary>
    private static readonly string[] OnceAnswered = ["daily_mission_started", "weekly_tournament_joined", "sky_lift_joined"];

    private static void AssertReported(string file, IEnumerable<LocalReport> events)
    {
        List<LocalReport> told = [.. events];
        string reported = string.Join('\n', [.. told.Select(Telling), "", .. told.Select(Types).Distinct()]);
        Assert.Equal(File.ReadAllText(Path.Combine(Path.GetDirectoryName(Here())!, file)).ReplaceLineEndings("\n").TrimEnd(), reported);
    }

    private static string Here([CallerFilePath] string file = "") => file;

    /// <summary>The name, and the values that tell one such event from another.</summary>
    private static string Telling(LocalReport report) =>
        string.Join(' ', report.Values.Where(value => TellingValues.Contains(value.Key)).Select(value => value.Value).Prepend(report.Name));

    /// <summary>With a sign at each parameter: # for a whole number, . for a fraction, none for a text. A + stands for the player's stocks.</summary>
    private static string Types(LocalReport report) => string.Join(' ', report.Values
        .Select(value => value.Key + value.Value switch { long => "#", double => ".", _ => "" })
        .Prepend(report.Name)).Replace(Stocks, "+", StringComparison.Ordinal);

    private void Drive(string cars)
    {
        Game.Open(LevelTexts.Board(cars));
        for (int x = 0; x < cars.Length; x++)
            Game.Tap(x, 0);
    }

    private void Minutes(int minutes)
    {
        Clock.Advance(TimeSpan.FromMinutes(minutes));
        Host.Run(1);
    }
}
