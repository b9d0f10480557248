using Engine.Scenes;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.GamePlay.UI;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Contexts.Home.Events;
using Modules.Contexts.Home.Screen;
using Modules.Contexts.Home.Store;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Features;

/// <summary>
/// What features add to the game. Each has one <c>Install(GameFeatures game)</c>, which the application's installer calls; nothing else
/// in the game knows that the feature exists. Who comes when is written in <see cref="Places"/>.
/// </summary>
public sealed class GameFeatures(Container services)
{
    /// <summary>The application's container. Its order counts: services are initialised, saved and synchronised in it.</summary>
    public Container Services { get; } = services;

    /// <summary>What a player sees who starts at home.</summary>
    public OrderedList<Func<IReturnToHomeSequenceCommand>> Welcoming { get; } = new();

    /// <summary>What a player sees at home after a won level.</summary>
    public OrderedList<Func<IReturnToHomeSequenceCommand>> AfterWin { get; } = new();

    /// <summary>What a player sees at home after a lost or quit level.</summary>
    public OrderedList<Func<IReturnToHomeSequenceCommand>> AfterLoss { get; } = new();

    /// <summary>Before its board is built; also after "Next level" and "Try again".</summary>
    public OrderedList<Action<StartedLevel>> LevelStarted { get; } = new();

    /// <summary>Places below <see cref="Places.LevelWon.LevelIsRaised"/> run before the player's level is raised. All run before the pop-up opens.</summary>
    public OrderedList<Action<WonLevel>> LevelWon { get; } = new();

    /// <summary>
    /// Places below <see cref="Places.LevelLost.LevelIsEnded"/> run before the level itself is ended as lost. All run before "Try again"
    /// opens.
    /// </summary>
    public OrderedList<Action<LostLevel>> LevelLost { get; } = new();

    /// <summary>The game ended in the middle of a level; told at the next start, before home opens.</summary>
    public OrderedList<Action> LevelAbandoned { get; } = new();

    /// <summary>What a lost level costs. At most three are shown, the lost life always among them.</summary>
    public OrderedList<Func<AreYouSureContainer>> GiveUpWarnings { get; } = new();

    /// <summary>What a win (true) or a loss did for an event, as a strip below the panel. The first that has something to tell is shown.</summary>
    public OrderedList<Func<bool, LevelEndStrip?>> LevelEndStrips { get; } = new();

    /// <summary>Big templates that <see cref="AssetManager"/> loads by these names, in upper or lower case.</summary>
    public Dictionary<string, Func<GameObject>> Templates { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>What home can't be shown without. It opens all the same if that fails or takes too long.</summary>
    public List<Func<Task>> HomeWaitsFor { get; } = [];

    /// <summary>What comes first when somebody opens the store in a pop-up. Whoever buys there doesn't see the store.</summary>
    public List<Func<StorePopUpSource, Task>> BeforeStore { get; } = [];

    /// <summary>Puts objects on the home screen, each time it is built.</summary>
    public List<Action<HomeOrthoUIRoot>> AtHome { get; } = [];

    /// <summary>Values that events of others carry, by the name of the parameter.</summary>
    public Dictionary<string, Func<object?>> ReportValues { get; } = [];

    /// <summary>How often the player has won an event, for the profile.</summary>
    public Dictionary<WonEvent, Func<int>> WinCounts { get; } = [];

    /// <summary>What an event that runs has reached already, for a lab that begins later. 0 while it doesn't run.</summary>
    public Dictionary<MagicLabTaskType, Func<int>> ReachedForLab { get; } = [];

    /// <summary>What scripts of the workbench ask features for, by a short name such as "lab".</summary>
    public Dictionary<string, FeatureOnStage> OnStage { get; } = [];

    /// <summary>Entries of the debug panel.</summary>
    public List<DebugEntry> Debug { get; } = [];

    /// <summary>Halves of features that the built-in backend answers with.</summary>
    public List<IBackendPart> Backend { get; } = [];
}

/// <summary>The events whose wins the profile shows.</summary>
public enum WonEvent
{
    StreakTournament,
    WeeklyTournament,
    KeyBlaze,
}

/// <param name="Describe">What the player has there.</param>
/// <param name="Door">The button or tab at home that leads there; null: there is none now.</param>
/// <param name="Standing">For what runs for a while: its state, and the run.</param>
public sealed record FeatureOnStage(Func<object> Describe, Func<UIElement?> Door, Func<(Enum State, IRun? Run)>? Standing = null);

/// <param name="Group">The feature's name; its entries stand together.</param>
public record DebugEntry(string Group, string Label, Action Run)
{
    public sealed override string ToString() => $"{Group} {Label}";
}

public sealed record DebugNumber(string Group, string Label, Func<int> Read, Action<int> Write) : DebugEntry(Group, Label, () => { });

public sealed record DebugSwitch(string Group, string Label, Func<bool> Read, Action<bool> Write) : DebugEntry(Group, Label, () => { });
