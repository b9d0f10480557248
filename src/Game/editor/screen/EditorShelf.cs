/*
 * Lays out the tool panel of the editor: colour buttons with their counts on top, other tools in
 * the middle, file buttons and a text field at the bottom. The constructor makes only the text
 * field, so that TestText can be handed on before Create builds the panel around it. Both groups
 * of buttons go through Put, which turns a running index into a place in a grid of four columns.
 */
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.LevelEditor;

/// <summary>The tools: a car of each colour, what else can be drawn, and what shows and removes it.</summary>
internal sealed class EditorShelf
{
    private const float Pitch = 1.02f;
    private const int Columns = 4;
    private const int LongestLevel = 500_000;

    private readonly BasicUIElement _testText;
    private readonly WritingField _testField;

    public EditorShelf() => _testText = EditorLooks.Input(4, LongestLevel, _ => { }, out _testField, "Level text to test");

    public WritingField TestText => _testField;

    public GameObject Create(float height)
    {
        var shelf = new GameObject("Shelf").With(Sliced("ui/panel", 5, height));
        // False sorts before true, so Black goes to the end and the other colours keep the order
        // of their enum values.
        var colors = Enum.GetValues<BasicCarType>().OrderBy(color => color == BasicCarType.Black).ThenBy(color => color).ToArray();
        for (int i = 0; i < colors.Length; i++)
            Put(shelf, i, 3.42f, 1.2f, new DrawCarItemInputButton(colors[i]), EditorPictures.Car(colors[i]), 0.58f, "0", EditorLooks.Small);
        var total = Text("0", EditorLooks.Label);
        // The total takes the fourth place of the third row, where index 11 would land at y 1.02.
        // The grid therefore has room for eleven colours; a twelfth would cover the total.
        shelf.Put(1.5f * Pitch, 1.19f, Text("All", EditorLooks.Side)).Put(1.5f * Pitch, 0.84f, total).With(new TotalCountText { Text = total });

        (ToolButton Button, UIElement Picture, string Name)[] tools =
        [
            (new DrawWallInputButton(), Wall(), "Wall"), (new DrawQuestionMarkInputButton(), Picture("board/question-box"), "Box"),
            (new DrawTunnelInputButton(), Picture("board/tunnel"), "Tunnel"),
            (new DrawCrossroadInputButton(), Picture("editor/side-street", 1), "Crossroad"),
            (new DrawElevatorInputButton(), Picture("board/lift-door").With(Sliced("board/lift-frame", 1.1f, 1.1f)), "Elevator"),
            (new OpenDetailsInputButton(), Icon("icons/pencil"), "Contents"),
            (new OpenDetailsForOverBoardItemButton(), Icon("editor/layers"), "Layers"),
            (new RemoveBoardItemInputButton(), Icon("editor/eraser"), "Remove"),
        ];
        for (int i = 0; i < tools.Length; i++)
            Put(shelf, i, -0.55f, 1.24f, tools[i].Button, tools[i].Picture, 0.56f, tools[i].Name, EditorLooks.Tiny);
        return shelf.Put(0, 0.21f, EditorLooks.Line(3.9f)).Put(0, -2.55f, EditorLooks.Line(3.9f))
            .Put(-0.9f, -3.1f, FileButton(new OpenFileBrowserButton(), "editor/trace", "Background"))
            .Put(1.22f, -3.1f, FileButton(new CursorViewController(), "icons/finger", "Cursor"))
            .Put(0, -3.78f, _testText);
    }

    /// <summary>
    /// Columns are centred on the shelf and rows grow downward by whole-number division. Index 5
    /// gives column 1 and row 1, so x is (1 - 1.5) * 1.02 = -0.51 and y is top minus one step.
    /// </summary>
    private static void Put(GameObject shelf, int index, float top, float step, ToolButton button, UIElement picture, float scale, string name,
        TextLook look) =>
        shelf.Add(button.Dress(EditorLooks.Smaller(picture, scale), name, look).At((index % Columns - 1.5f) * Pitch, top - index / Columns * step));

    private static UIElement FileButton(Button button, string icon, string name) =>
        PictureButton(button, Row(0.08f, Icon(icon, 0.5f), Text(name, EditorLooks.Small)));

    /// <summary>
    /// The wall view is a component and not a UIElement, so it hangs in a 1 by 1 room that Put can
    /// shrink and place like the other pictures.
    /// </summary>
    private static BasicUIElement Wall()
    {
        var wall = new EditorWallBoardItemView();
        var place = Room(1, 1);
        place.Object.Add(new GameObject("Wall").With(new SortingGroup { Layer = Layers.Flat }).With(wall));
        wall.Build();
        wall.SetRow(0);
        return place;
    }
}
