using Engine.Scenes;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;
using Modules.LevelEditor;

namespace Game.Tests.Editor;

public sealed class CollectionTests : EditorRun
{
    [Fact]
    public void A_level_is_shared_under_its_two_names()
    {
        Draw(3);
        Author.TapButton("Collections");
        Save("Harbour", "12 (easy), b&w!");
        Assert.Equal("!Color count is 0", Said[^1]);
        Editor.ColorCountInputField.Text = "1";
        Save("Harbour", "12 (easy), b&w!");
        Assert.Equal(("Saved", "Harbour 12 (easy), b&w!", false), (Said[^1], Editor.LevelTitle, Editor.IsLevelEdited));
        string saved = Editor.GetLevelJsonAsString();

        Draw(5); // its own name: nobody is asked
        Editor.ColorCountInputField.Text = "1";
        Save("Harbour", "12 (easy), b&w!");
        Assert.False(Editor.IsLevelEdited);
        string changed = Editor.GetLevelJsonAsString();
        Assert.NotEqual(saved, changed);

        Editor.CreateEmptyLevel();
        Draw(1);
        Editor.ColorCountInputField.Text = "1";
        Save("harbour", "12 (Easy), b&w!"); // on most systems the same file
        Author.TapButton("No");
        Host.Run(1);
        Save("Harbour", "12 (easy), b&w!");
        Author.TapButton("No");
        Host.Run(1);
        Assert.True(Editor.IsLevelEdited);

        Author.TapButton("12 (easy), b&w!");
        Author.TapButton("Yes"); // the one that was just drawn may go
        Host.Run(1);
        Assert.Equal((changed, "Harbour 12 (easy), b&w!"), (Editor.GetLevelJsonAsString(), Editor.LevelTitle));
    }

    [Theory]
    [InlineData("", "1", "Collection name is empty")]
    [InlineData("Harbour", "", "Level name is empty")]
    [InlineData("Harbour", "a_b", "names can't have")]
    [InlineData("Harbour", "1 ", "names can't have")]
    [InlineData("..", "1", "names can't have")]
    [InlineData("C:", "1", "names can't have")]
    public void Names_that_would_not_be_found_again_are_refused(string collection, string level, string words)
    {
        Draw(3);
        Editor.ColorCountInputField.Text = "1";
        Author.TapButton("Collections");
        Save(collection, level);
        Assert.Contains(words, Said[^1], StringComparison.Ordinal);
        Assert.False(Directory.Exists(LevelStoreBackend.Folder));
    }

    /// <summary>Whoever can't tell whether a level is there replaces none, and a save that failed is none.</summary>
    [Fact]
    public void A_store_out_of_reach_loses_nothing()
    {
        Draw(3);
        Editor.ColorCountInputField.Text = "1";
        Author.TapButton("Collections");
        Host.Run(1);
        BuiltInBackend.Current.Suffer(BackendTrouble.Offline);
        Save("Harbour", "12");
        Assert.Contains("not saved", Said[^1], StringComparison.Ordinal);
        Assert.True(Editor.IsLevelEdited);

        BuiltInBackend.Current.Suffer(null);
        BuiltInBackend.Current.Suffer(BackendTrouble.Answers(500), BuiltInBackend.Current.Addresses.LevelStoreUrl + "v1/put-level");
        Save("Harbour", "12");
        Assert.Contains("not saved", Said[^1], StringComparison.Ordinal);
        Assert.True(Editor.IsLevelEdited);
    }

    private void Draw(int row)
    {
        SignalBus.Get<DrawBasicCarInputSignal>().Invoke(BasicCarType.Red);
        for (int x = 0; x < 3; x++)
            Touch(x, row);
    }

    private void Save(string collection, string level)
    {
        var page = ContextsContainer.Get<CanvasUIRoot>().Object.GetBelow<LevelCollectionController>()!;
        Write(page.SelectedCollectionNameInputField, collection);
        Write(page.SelectedLevelNameInputField, level);
        page.SaveButton();
        Host.Run(1);

        static void Write(WritingField field, string text)
        {
            field.Editor.TakeFocus();
            field.Text = text;
            field.Editor.Leave();
        }
    }
}
