using System.Text;
using Engine.Storage;
using Game.Tests.LevelFiles;
using Game.Tests.Play;
using LevelFormat;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Infrastructure;

namespace Game.Tests.Backend;

public sealed class RemoteConfigTests : GameRun
{
    private static BuiltInBackend Backend => BuiltInBackend.Current;

    private static FirebaseRemoteConfigs Configs => ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs;

    /// <summary>One document that can't be read spoils them all; one that says nothing leaves the built-in one.</summary>
    [Theory]
    [InlineData("""{"maxLifeAmount":7,"refillDurationAsMinutes":30}""", 7, true)]
    [InlineData("{}", 5, true)]
    [InlineData("", 5, true)]
    [InlineData("null", 5, true)]
    [InlineData("""{"maxLifeAmount":"many"}""", 5, false)]
    public void A_folder_of_documents_changes_the_next_start(string economy, int lives, bool isOld)
    {
        if (!isOld)
            ExpectFailure("many");
        string folder = Path.Combine(World.Files.Temporary, "deployment");
        SafeFile.Write(Path.Combine(folder, "GameEconomyModel.json"), Encoding.UTF8.GetBytes(economy));
        SafeFile.Write(Path.Combine(folder, "IsOgPlayStyle.json"), "TRUE"u8);
        World.Settings.SetText("RemoteConfigFolder", folder);
        Start(24);

        Assert.Equal((lives, isOld), (Configs.GameEconomyModel.MaxLifeAmount, Configs.RootLevelConfigModel.IsOgPlayStyle));
        Restart(game =>
        {
            Backend.Suffer(BackendTrouble.NotAvailable);
            game.RunUntil(() => game.HasButton("Level 24"), "home is open");
            Assert.Equal((lives, isOld), (Configs.GameEconomyModel.MaxLifeAmount, Configs.RootLevelConfigModel.IsOgPlayStyle));
        });
    }

    [Theory]
    [InlineData("true", CarFace.Asleep, 1)]
    [InlineData("false", CarFace.None, 0.15f)]
    public void A_deployment_decides_whether_faces_or_colours_tell_who_is_blocked(string isEmojiEnabled, CarFace face, float brightness)
    {
        string folder = Path.Combine(World.Files.Temporary, "deployment");
        SafeFile.Write(Path.Combine(folder, "IsEmojiEnabled.json"), Encoding.UTF8.GetBytes(isEmojiEnabled));
        World.Settings.SetText("RemoteConfigFolder", folder);
        Start(24);
        Game.Open(LevelTexts.Board("R\nB"));
        Game.Run(0.5);
        var blocked = PlayedGame.Level.CellGrid.GetAtPosition(0, 1)!.BoardItem!.GetComponent<BoardItemVisualComponent>()!;
        Assert.Equal((CarMeshes.Of(face), brightness), (blocked.Emoji!.Face.Mesh, blocked.Material!.Value));
    }

    [Theory]
    [InlineData("""[["new-1"]]""", 0, "new-1", "new-1")]
    [InlineData("""[["new-1"]]""", 3.5, null, "new-1")] // too late for this run
    [InlineData("""[[]]""", 0, null, null)]
    [InlineData("""[["../../settings"]]""", 0, null, null)]
    public void The_order_of_the_levels_comes_from_the_backend(string seeds, double delay, string? now, string? next)
    {
        if (next is null)
            ExpectFailure("levels without boards");
        string order = $$"""{"levelConfigModels":[{"seeds":{{seeds}}}]}""";
        Backend.Post(
            Backend.Addresses.CorvelRemoteConfigsUrl,
            _ => new BackendAnswer(200, $$"""{"levelsConfig":{{order}},"loopLevelsConfig":{{order}},"isSplit":true,"gameplay":"trafficv2"}"""));
        if (delay > 0)
            Backend.Suffer(BackendTrouble.Late(delay), Backend.Addresses.CorvelRemoteConfigsUrl);
        Start(24);
        Assert.Equal(now, FirstSeed());
        Host.Run(8);

        Restart(game =>
        {
            Backend.Suffer(BackendTrouble.NotAvailable);
            game.RunUntil(() => game.HasButton("Level 24"), "home is open");
            Assert.Equal(next, FirstSeed());
        });

        static string? FirstSeed() =>
            ContextsContainer.Get<RemoteConfigs>().CorvelRemoteConfigs.LevelsConfig.LevelConfigModels[0].Seeds[0][0] is var seed
            && seed.StartsWith("new", StringComparison.Ordinal) ? seed : null;
    }

    /// <summary>A board that came is played; in the place of one that is missing or broken stands a built-in one.</summary>
    [Theory]
    [InlineData("both", true)]
    [InlineData("first", true)]
    [InlineData("one", false)] // nobody knows which
    [InlineData("broken", false)]
    public void Level_files_are_fetched_ahead_of_need(string answer, bool isPlayed)
    {
        string board = LevelFile.Write(LevelTexts.Board("RRR"));
        const string Order = """{"levelConfigModels":[{"seeds":[["new-1"],["new-2"]]}]}""";
        Backend.Post(
            Backend.Addresses.CorvelRemoteConfigsUrl, _ => new BackendAnswer(200, $$"""{"levelsConfig":{{Order}},"loopLevelsConfig":{{Order}}}"""));
        Backend.Post(Backend.Addresses.GetGivenSeedsUri, _ => new BackendAnswer(200, answer switch
        {
            "both" => $"[{board}, {board}]",
            "first" => board.Replace("\"LID\":\"test\"", "\"LID\":\"new-1\"", StringComparison.Ordinal),
            "one" => board,
            _ => """{"a":1} {"b":2}""",
        }));
        Start(24);
        Host.Run(12);
        Assert.Equal("""{"seed_names":["new-1","new-2"]}""", Assert.Single(Backend.Asked(Backend.Addresses.GetGivenSeedsUri)).Body);

        Game.TapButton("Level 24");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins");
        Assert.Equal(isPlayed, PlayedGame.Level.LevelStats.SeedId == "new-1");
    }
}
