namespace Modules.Contexts.Application.Levels;

/// <summary>The levels in order, the first one for level 1.</summary>
public sealed class LevelsConfig
{
    public List<LevelConfigModel> LevelConfigModels { get; set; } = [];
}

/// <summary>The levels that follow the last regular one, again and again.</summary>
public sealed class LoopLevelsConfig
{
    public List<LevelConfigModel> LevelConfigModels { get; set; } = [];
}

/// <summary>The level and the board (from 1) that introduce each blocker; -1: none does.</summary>
public sealed class BlockerIntroConfigModel
{
    public int QuestionMark { get; set; } = -1;

    public int QuestionMarkSplitNo { get; set; } = 1;

    public int Tunnel { get; set; } = -1;

    public int TunnelSplitNo { get; set; } = 1;

    public int Elevator { get; set; } = -1;

    public int ElevatorSplitNo { get; set; } = 1;

    public int TunnelCurtain { get; set; } = -1;

    public int TunnelCurtainSplitNo { get; set; } = 1;

    public int Crossroad { get; set; } = -1;

    public int CrossroadSplitNo { get; set; } = 1;
}
