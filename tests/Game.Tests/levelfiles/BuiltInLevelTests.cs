using System.Runtime.CompilerServices;
using Engine.Storage;
using LevelFormat;
using LevelMaker.Check;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.GamePlay.Serialization;

namespace Game.Tests.LevelFiles;

public class BuiltInLevelTests
{
    public static readonly List<Level> All = LevelReader.ReadFolder(Path.Combine(Path.GetDirectoryName(Here())!, "../../../content/levels"));

    [Fact]
    public void Every_board_can_be_won()
    {
        var complaints = All.AsParallel().WithDegreeOfParallelism(4).SelectMany(Checker.Check).ToList();
        Assert.Empty(complaints);
    }

    [Fact]
    public void Every_board_fits_the_screen() =>
        Assert.All(All.SelectMany(level => level.Boards), board => Assert.Equal((7, 8), (board.Width, board.Height)));

    [Fact]
    public void The_first_four_levels_have_one_board_each() =>
        Assert.All(All.Take(4), level => Assert.Single(level.Parts));

    /// <summary>Who is still learning doesn't notice the clock.</summary>
    [Fact]
    public void The_first_four_levels_leave_time_to_look_around() =>
        Assert.All(All.Take(4), level => Assert.True(level.Seconds >= 300, $"level {level.Number}: {level.Seconds} seconds"));

    /// <summary>The first level's guide points at these three cars, one after another.</summary>
    [Fact]
    public void The_guide_of_level_one_finds_its_cars()
    {
        foreach (var board in All[0].Boards)
        {
            var rules = new LevelMaker.Play.Rules(board);
            var state = rules.Start;
            foreach (int x in new[] { 2, 3, 4 })
            {
                ulong cell = LevelMaker.Play.Rules.Cell(3 * board.Width + x);
                Assert.NotEqual(0UL, rules.Free(state) & cell);
                rules.Tap(ref state, cell);
            }

            Assert.Equal(0, state.Held);
        }
    }

    [Fact]
    public void The_game_reads_and_writes_the_level_files_to_the_byte()
    {
        foreach (var board in All.SelectMany(level => level.Boards).Append(LevelTexts.Everything))
        {
            string file = LevelFile.Write(board);
            Assert.Equal(file, LevelModelUtils.Write(LevelModelUtils.Read(file)));
        }
    }

    [Fact]
    public void Every_seed_of_the_built_in_configuration_has_its_level_file()
    {
        var configs = new CorvelConfigPersistenceService("1.0").GetDefaultCorvelRemoteConfigs();
        Assert.Equal((300, 50), (configs.LevelsConfig.LevelConfigModels.Count, configs.LoopLevelsConfig.LevelConfigModels.Count));
        foreach (var level in configs.LevelsConfig.LevelConfigModels.Concat(configs.LoopLevelsConfig.LevelConfigModels))
        {
            Assert.NotEmpty(level.Seeds);
            Assert.All(level.Seeds, Assert.NotEmpty);
            Assert.All(level.Seeds.Concat(level.DlbSeeds).SelectMany(seeds => seeds), seed => Assert.True(Resources.Has("DefaultLevels/" + seed), seed));
        }
    }

    private static string Here([CallerFilePath] string path = "") => path;
}
