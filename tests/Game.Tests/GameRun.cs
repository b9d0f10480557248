using System.Text;
using Engine.Hosting;
using Engine.Staging;
using Engine.Storage;
using Game.Tests.Play;
using Modules;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Startup;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Contexts.Home.StreakTournament;
using Modules.Infrastructure;
using Modules.Staging;

namespace Game.Tests;

/// <summary>The whole game from its start, as a player who accepted the terms long ago.</summary>
public abstract class GameRun : GameTest
{
    protected GameRun(bool isForDebugging = false)
        : base(new WorldOptions { Width = 540, Height = 960, IsForDebugging = isForDebugging })
    {
        Game = new PlayedGame(Host);
        KnowEvents(World);
    }

    /// <summary>The running one, also after a restart.</summary>
    protected PlayedGame Game { get; private set; }

    protected static IPlayerService Player => ContextsContainer.Get<IPlayerService>();

    protected static InventoryService Inventory => ContextsContainer.Get<InventoryService>();

    protected static int Lives => Inventory.GetVisibleCurrencyAmountByType(CurrencyType.Life);

    protected static int Coins => Inventory.GetVisibleCurrencyAmountByType(CurrencyType.Coin);

    /// <summary>What the inventory has of it, shown or not, as it lies on the disk.</summary>
    protected static int Saved(CurrencyType type)
    {
        var purse = new SaveLoad<InventoryModel>("InventoryModel").Load();
        return purse.CurrencyAmountByType[(int)type] + purse.PendingCurrencyAmountByType.GetValueOrDefault((int)type);
    }

    /// <summary>
    /// Live events stand at home and show themselves after a win. False for tests that want to see something else there.
    /// </summary>
    protected virtual bool HasEvents => true;

    /// <summary>For the test of one event: by its part of the backend's addresses, such as <c>events/race</c>. The others don't run.</summary>
    protected virtual string? OnlyEvent => null;

    /// <summary>The missions of the day greet whoever comes home. Only for tests that expect them.</summary>
    protected virtual bool HasMissions => false;

    /// <summary>Whoever starts at a later level has seen long ago how live events begin.</summary>
    protected static void KnowEvents(World world) =>
        world.Settings.SetText("StreakModel", Json.Write(new StreakModel { IsLeaderboardShown = true }));

    /// <summary>Begins the game and waits until home, or play for a new player, can be touched.</summary>
    protected void Start(int level = 1, Action? change = null, params Action<GameFeatures>[] features)
    {
        World.Settings.SetInt("TermsAndConditionsAccepted", 1);
        World.Settings.SetText("PlayerModel", Json.Write(new PlayerModel { Level = level }));
        World.Settings.SetText("WeeklyTournamentModel", """{"weeklyIntroduced":true}"""); // or it would open its page at home
        EndOtherEvents();
        GameStart.Begin(World, features);
        change?.Invoke();
        Host.RunUntil(() => LaunchStatusDeterminer.GetLaunchStatus() == LaunchStatus.Regular, 10);
        Settle();
    }

    /// <summary>It is loaded a second after home.</summary>
    protected void AwaitPlayScreen() => Host.RunUntil(() => ContextsContainer.GamePlayContext is not null);

    /// <summary>Until all queued commands have ended, or home presents a new booster, a race or the missions of the day.</summary>
    protected void Settle()
    {
        Game.Run(0.1);
        Game.RunUntil(() => !CommandExecutor.IsExecuting || Game.HasButton("Claim") || Game.HasButton("Join") || Game.HasButton("Got it") || HasMissions
            && Game.HasButton("ui/button-close"), "home or play waits for the player", 10);
        Game.Run(0.1);
    }

    /// <summary>Plays words of the workbench in the running game: "next", "win", "accept", "later 2d".</summary>
    protected void Play(string script)
    {
        var host = Game.Host;
        try
        {
            host.Await(new StagePlayer(host.World, new GameStage(host.World)).Play(script), 400);
        }
        catch (Exception error) when (error is not Xunit.Sdk.XunitException)
        {
            Assert.Fail($"{error.Message}\n{Game}");
        }
    }

    /// <summary>Time passes while the game is open, and the backend is asked what is new.</summary>
    protected void PassTo(DateTime time)
    {
        Clock.Advance(time - Clock.UtcNow);
        for (int i = 0; i < 2; i++)
        {
            ContextsContainer.ApplicationContext!.Container.GetInstancesByInterfaceType<IIntervalUpdate>().ForEach(each => each.IntervalUpdate());
            Game.Run(1.5);
        }
    }

    /// <summary>
    /// Lives through steps, such as those of some weeks, and checks after each. With kills the game ends at once after each step, and the
    /// next one has to find everything as it was left.
    /// </summary>
    /// <param name="arrive">What a player does who has started the game again. Usually takes what is offered.</param>
    protected void LiveThrough<T>(IEnumerable<T> steps, Action<T> act, Action<T> check, bool isKilled, Action? arrive = null,
        params Action<GameFeatures>[] features)
    {
        var left = new Queue<T>(steps);
        Go();

        void Go()
        {
            while (left.TryDequeue(out var step))
            {
                act(step);
                if (isKilled)
                {
                    if (Game.Host == Host)
                        EndsWithTouchesBlocked = !ContextsContainer.Get<InputService>().IsActive; // it ends here, whatever it was doing
                    Restart(
                        _ =>
                        {
                            Arrive(arrive);
                            check(step);
                            Go();
                        },
                        features);
                    return;
                }

                check(step);
            }
        }
    }

    private void Arrive(Action? arrive)
    {
        Game.RunUntil(() => LaunchStatusDeterminer.GetLaunchStatus() == LaunchStatus.Regular, "the game has started");
        if (arrive is null)
            Play("accept");
        else
            arrive();
    }

    /// <summary>Leaves play as after a won level; its coins have to be queued before.</summary>
    protected void GoHomeAsWinner()
    {
        ContextsContainer.HomeContext!.Container.GetInstance<ReturnToHomeSequenceService>()!.LevelWin(new LevelAndLevelConfigModel());
        CommandExecutor.QueueCommand(new PreloadPlaySceneInHomeSceneCommand()); // the game may just have begun
        CommandExecutor.QueueCommand(new GamePlaySceneToHomeSceneCommand());
        Settle();
    }

    /// <summary>
    /// Ends the game at once, as when the power fails, and begins it anew. Nothing of the first game may run on: the second one gets the
    /// files as they are now.
    /// </summary>
    protected void Restart(Action<PlayedGame> play, params Action<GameFeatures>[] features) => Restart(_ => { }, play, features);

    /// <param name="change">Gets the folder with all the game's files first.</param>
    protected void Restart(Action<string> change, Action<PlayedGame> play, params Action<GameFeatures>[] features)
    {
        var killed = Game;
        killed.Host.Step();
        string folder = Directory.CreateTempSubdirectory("killed-").FullName;
        CopyFiles(FolderOf(killed), folder);
        change(folder);
        PlayIn(folder, play, features);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The same backend, and a new player on a device that it has never seen. Play goes on in the first level.</summary>
    protected void RestartOnNewDevice(Action<PlayedGame> play) => Restart(
        folder =>
        {
            File.Delete(Path.Combine(folder, "settings.json"));
            File.Delete(Path.Combine(folder, "device"));
        },
        game =>
        {
            game.TapButton("Let's go");
            game.RunUntil(() => game.Finger is not null, "a new player's first level begins");
            play(game);
        });

    /// <summary>Another game beside this one, with the files of the folder. Afterwards this one goes on.</summary>
    protected void PlayIn(string folder, Action<PlayedGame> play, params Action<GameFeatures>[] features)
    {
        var before = Game;
        using (var host = new HeadlessHost(new WorldOptions { DataFolder = folder, Clock = Clock }))
        {
            FailureLog.Current.Output = TextWriter.Null;
            EndOtherEvents();
            GameStart.Begin(host.World, features);
            play(Game = new PlayedGame(host));
        }

        Game = before;
    }

    protected static string FolderOf(PlayedGame game) => Path.GetDirectoryName(game.Host.World.Files.Persistent)!;

    protected static void CopyFiles(string from, string to)
    {
        foreach (string file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    /// <summary>For the files of a game that was killed.</summary>
    protected static void Replace(string path, string old, string text)
    {
        string content = File.ReadAllText(path);
        Assert.Contains(old, content);
        SafeFile.Write(path, Encoding.UTF8.GetBytes(content.Replace(old, text, StringComparison.Ordinal)));
    }

    /// <summary>Before the game begins.</summary>
    protected void EndOtherEvents()
    {
        var backend = BuiltInBackend.Current;
        var at = backend.Addresses;
        if (!HasMissions)
            backend.Suffer(BackendTrouble.NotAvailable, at.GetDailyMissionUrl);
        if (HasEvents && OnlyEvent is null)
            return;
        foreach (string address in (string[])[at.BroomStreakEventInfoUrl, at.StreakLeaderboardGetUrl, at.GetWeeklyLeaderboardUrl, at.GetKeyBlazeUrl,
            at.CanyonRoadUrl, at.CanyonRoadGetNextTournamentStartTimeUrl, at.GetMagicLab])
            if (OnlyEvent is null || !address.Contains(OnlyEvent, StringComparison.Ordinal))
                backend.Suffer(BackendTrouble.NotAvailable, address);
    }
}
