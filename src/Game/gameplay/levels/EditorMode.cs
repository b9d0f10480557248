using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Levels;

/// <summary>What play has to know of the level editor: a level that is tested there is never won, and leads back to it.</summary>
public static class EditorMode
{
    private sealed class Switches
    {
        public bool IsOn;
        public bool IsOnEditorContext;
        public string BackgroundPath = "";
        public LevelModel? LevelModel;
    }

    private static readonly PerGame<Switches> Current = new(() => new Switches());

    /// <summary>The editor runs in the place of home, until the game ends.</summary>
    public static bool IsOn
    {
        get => Current.Value.IsOn;
        set => Current.Value.IsOn = value;
    }

    /// <summary>The author sees the editor, not a test.</summary>
    public static bool IsOnEditorContext
    {
        get => Current.Value.IsOnEditorContext;
        set => Current.Value.IsOnEditorContext = value;
    }

    /// <summary>The picture that the author draws after.</summary>
    public static string BackgroundPath
    {
        get => Current.Value.BackgroundPath;
        set => Current.Value.BackgroundPath = value;
    }

    /// <summary>The level that is tested.</summary>
    public static LevelModel? LevelModel
    {
        get => Current.Value.LevelModel;
        set => Current.Value.LevelModel = value;
    }
}

/// <summary>The author gives a test up, or has had enough of it.</summary>
public sealed class TestLeftSignal : Signal;
