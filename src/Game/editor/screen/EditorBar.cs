using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.LevelEditor;

/// <summary>Above the desk: which level is drawn, and what to do with it as a whole.</summary>
internal static class EditorBar
{
    private const float Y = 4.86f;
    private static readonly ButtonLook TestLook = ButtonLook.Primary with { Size = new(2.7f, 0.92f), TextSize = 0.54f };

    private const float LowerEdge = 4.31f;
    private const float Height = 30; // up to the end of any window

    public static GameObject Create()
    {
        var title = Fitted("", EditorLooks.OnBar, 3.8f);
        var label = Text("", EditorLooks.Small, 3.7f);
        label.Renderer.Wraps = true;
        var bubble = Sliced("ui/bubble", 4.2f / 0.7f, 0.8f / 0.7f);
        var speaker = new GameObject("Speaker").With(new SortingGroup { Layer = Layers.Flat, Order = 5 })
            .Put(5.95f, Y - 0.03f, Icon("editor/cat", 1.16f)).Add(new GameObject("Bubble").Scaled(0.7f).At(3.3f, Y + 0.04f).With(bubble));
        speaker.Put(3.3f, Y + 0.06f, label);
        var tip = Picture("ui/bubble-tip");
        tip.Transform.LocalEulerAngles = new(0, 0, 90);
        speaker.Add(new GameObject("Tip").At(5.37f, Y + 0.02f).Scaled(0.5f).With(tip));
        return new GameObject("Bar")
            .Put(0, LowerEdge + Height / 2, Filling(Sliced("ui/white", 19.2f, Height).Tinted(0x4B3A78), isHigh: false))
            .Put(0, 4.29f, Filling(Sliced("ui/white", 19.2f, 0.06f).Tinted(0x7A63C2), isHigh: false))
            .Put(0, 4.245f, Filling(Sliced("ui/white", 19.2f, 0.04f).Tinted(0x2C1D52, 0.4f), isHigh: false))
            .Put(-8.6f, Y, EditorLooks.Button(new CreateEmptyLevelButton(), "New", 1.34f))
            .Put(-7.16f, Y, EditorLooks.Button(new LevelLoadButton(), "Open", 1.34f))
            .Put(-5.72f, Y, EditorLooks.Button(new LevelSaveButton(), "Save", 1.34f))
            .Put(-0.72f, Y, title)
            .Put(7.95f, Y + 0.02f, ButtonOf(new TestButton(), TestLook, "Test", static () => { }))
            .With(new LevelTitleView { Title = title })
            .With(new InformTextView { MessageLabel = label, Bubble = bubble, Speaker = speaker })
            .Add(speaker);
    }
}

/// <summary>The level's name; a star says that it has changes which were not saved.</summary>
public sealed class LevelTitleView : Component
{
    public required Label Title { get; init; }

    protected override void OnCreated() => SignalBus.Get<EditedLevelChangedSignal>().Subscribe(Show);

    private void Show()
    {
        var editor = ContextsContainer.Get<EditorManager>();
        Title.Text = (editor.LevelTitle.Length == 0 ? "New level" : editor.LevelTitle) + (editor.IsLevelEdited ? " *" : "");
    }
}
