using System.Text;
using Game.Tests.LevelFiles;
using Game.Tests.Play;
using LevelMaker.Play;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;
using Modules.LevelEditor;

namespace Game.Tests.Editor;

/// <summary>An author who does anything at any moment, and never loses what was drawn.</summary>
public sealed class RandomAuthorTests : EditorRun
{
    private static readonly string[] Tools = ["Wall", "Box", "Tunnel", "Crossroad", "Elevator", "Contents", "Layers", "Remove"];

    private readonly string _folder = Directory.CreateTempSubdirectory("author-").FullName;
    private readonly StringBuilder _log = new();
    private Dice _dice;
    private int _played;
    private int _saved;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Whatever_an_author_does_the_level_lives(int seed)
    {
        _dice = new((ulong)seed);
        try
        {
            for (int i = 0; i < 600; i++)
                Act();
        }
        catch (Exception e)
        {
            throw new InvalidOperationException($"{_log}\n{Author}", e);
        }

        Assert.True(_played > 5 && _saved > 5, $"{_played} tests, {_saved} saves");
    }

    /// <summary>In every window, in the middle of motions, and without knowing what anything does.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(6)]
    public void Nothing_that_a_finger_does_leads_to_a_dead_end(int seed)
    {
        Editor.LoadLevel(LevelFormat.LevelFile.Write(LevelTexts.Everything));
        new Monkey(Author, seed).Play(2000);
        Author.RunUntil(() => Author.CanGoOn, "the editor goes on");
    }

    private void Act()
    {
        switch (_dice.Below(24))
        {
            case < 4:
                Press(Tools[_dice.Below(Tools.Length)]);
                break;
            case < 8:
                SignalBus.Get<DrawBasicCarInputSignal>().Invoke((BasicCarType)(_dice.Below(4) - 1));
                break;
            case < 16:
                for (int i = _dice.Below(6); i >= 0; i--)
                    Touch(_dice.Below(9) - 1, _dice.Below(10) - 1);
                break;
            case 16:
                for (int i = _dice.Below(4); i >= 0; i--)
                    TouchLayer(_dice.Below(7), _dice.Below(8));
                SignalBus.Get<ElevatorLayerSelectSignal>().Invoke((ElevatorLayerDirection)_dice.Below(2));
                break;
            case 17:
                Fill();
                break;
            case 18 or 19:
                Play();
                break;
            case 20:
                SaveFile();
                break;
            case 21:
                Share();
                break;
            case 22 when _dice.Below(3) == 0:
                Lose(() => Press("New"));
                break;
            default:
                Host.Run(_dice.Below(3) * 0.3);
                break;
        }
    }

    private void Press(string button)
    {
        _log.Append(button).Append(' ');
        Author.TapButton(button);
    }

    private void Fill()
    {
        foreach (var panel in new EditorInputSaveButton[] { Editor.TunnelEditorInputSaveButton, Editor.CrossroadEditorInputSaveButton })
            if (panel.IsActiveAndEnabled)
            {
                panel.Count(_dice.Below(6), _dice.Below(3), _dice.Below(9) - 1);
                Press("Fill");
            }
    }

    /// <summary>A test plays, or it was said why not. However it ends, the board is the same afterwards.</summary>
    private void Play()
    {
        string drawn = Editor.GetLevelJsonAsString();
        int said = Said.Count;
        Press("Test");
        Author.RunUntil(() => !CommandExecutor.IsExecuting, "the test has begun or was refused");
        if (EditorMode.IsOnEditorContext)
        {
            Assert.StartsWith("This can't be tested", Said[said]);
            Assert.Equal(drawn, Editor.GetLevelJsonAsString());
            return;
        }

        _played++;
        Assert.True(PlayedGame.IsPlaying);
        for (int i = _dice.Below(40); i >= 0 && PlayedGame.IsPlaying; i--)
        {
            Author.PressAnyCar(_dice.Below(100));
            Host.Run(_dice.Below(3) * 0.2);
        }

        int way = _dice.Below(3);
        _log.Append($"(played, left {way}) ");
        if (way == 0 || !PlayedGame.IsPlaying)
        {
            if (PlayedGame.IsPlaying)
                ContextsContainer.Get<GamePlayStateManager>().StuckState();
            GiveUp("Give up");
        }
        else if (way == 1)
        {
            Author.TapButton("icons/pause");
            GiveUp("Quit level");
        }
        else
            Author.TapButton("Back to editor");

        Author.RunUntil(() => EditorMode.IsOnEditorContext && !CommandExecutor.IsExecuting, "the editor is back");
        Assert.Equal(drawn, Editor.GetLevelJsonAsString());
    }

    /// <summary>It is asked more than once.</summary>
    private void GiveUp(string button)
    {
        for (; !Author.HasButton("Home"); Host.Run(1))
            if (Author.HasButton(button))
                Author.TapButton(button);
        Author.TapButton("Home");
    }

    private void SaveFile()
    {
        ChosenFile = Path.Combine(_folder, $"{_dice.Below(5)}.json");
        string drawn = Editor.GetLevelJsonAsString();
        int said = Said.Count;
        Press("Save");
        Host.Run(0.2);
        if (Said[said] != "Saved")
        {
            Assert.Equal("The car amount is not valid ", Said[said]);
            return;
        }

        _saved++;
        Assert.False(Editor.IsLevelEdited);
        Press("Open");
        Host.Run(0.2);
        Assert.Equal(drawn, Editor.GetLevelJsonAsString());
    }

    private void Share()
    {
        BuiltInBackend.Current.Suffer(_dice.Below(3) == 0 ? BackendTrouble.Offline : null);
        bool wasEdited = Editor.IsLevelEdited;
        string drawn = Editor.GetLevelJsonAsString();
        var store = ContextsContainer.Get<LevelCollectionService>();
        string name = $"{_dice.Below(4)}";
        bool isKept = Host.Await(store.SaveLevel("Random", name, drawn));
        BuiltInBackend.Current.Suffer(null);
        if (isKept)
            Assert.Equal(drawn, Host.Await(store.GetLevelData("Random", name)));
        Assert.Equal((drawn, wasEdited), (Editor.GetLevelJsonAsString(), Editor.IsLevelEdited));
    }

    /// <summary>Changes go only after a "Yes".</summary>
    private void Lose(Action how)
    {
        bool isAsked = Editor.IsLevelEdited;
        string drawn = Editor.GetLevelJsonAsString();
        how();
        Host.Run(1);
        if (!isAsked)
            return;
        Assert.Equal(drawn, Editor.GetLevelJsonAsString());
        Author.TapButton(_dice.Below(2) == 0 ? "Yes" : "No");
        Host.Run(1);
    }
}
