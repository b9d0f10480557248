using System.Runtime.CompilerServices;
using Engine.Storage;
using LevelFormat;
using LevelMaker.Check;
using LevelMaker.Make;
using LevelMaker.Play;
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
    public void Levels_near_each_other_have_hedges_of_their_own() => Assert.Empty(All.SelectMany(level => Neighbours.Check(level, All)));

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
            var rules = new Rules(board);
            var state = rules.Start;
            foreach (int x in new[] { 2, 3, 4 })
            {
                ulong cell = Rules.Cell(3 * board.Width + x);
                Assert.NotEqual(0UL, rules.Free(state) & cell);
                rules.Tap(ref state, cell);
            }

            Assert.Equal(0, state.Held);
        }
    }

    /// <summary>A booster is explained when enough cars wait in the holder. Who completes every triple at once comes there, too.</summary>
    [Fact]
    public void No_order_of_taps_passes_by_the_lesson_of_a_booster()
    {
        foreach (var lesson in new FirebaseConfigPersistenceService("1.0").GetDefaultConfigs().BoostersIntroConfigModelV2.BoostersIntroModels)
        {
            var board = All[lesson.Level - 1].Parts[0][0];
            Assert.Equal(board.Seed, lesson.LevelSeeds[0]);
            var rules = new Rules(board);
            AssertComes(rules, rules.Start, lesson.TriggerCount, board.Seed);
        }

        static void AssertComes(Rules rules, in BoardState state, int cars, string seed)
        {
            if (state.Held >= cars)
                return;
            for (ulong free = rules.Free(state); free != 0; free &= free - 1)
            {
                var next = state;
                rules.Tap(ref next, free & (0 - free));
                Assert.True(next.Held > state.Held, $"{seed}: three of a colour can leave before the lesson");
                AssertComes(rules, next, cars, seed);
            }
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
