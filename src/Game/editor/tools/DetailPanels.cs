/*
 * Lets the author set how many cars and boxes a tunnel or crossroad holds, and for a tunnel the
 * length of its curtain. Create of the concrete panel has to run first, because Build makes the
 * fields that everything else reads and writes. Open remembers the item and fills the fields; a
 * click reads them, lets QueueChange make a new queue and passes it to Save, which each panel
 * implements for its own component. Show then draws the stored queue again. After Close there is
 * no active item, and a click does nothing.
 */
using System.Globalization;
using Engine.Input;
using Engine.Scenes;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.LevelEditor;

/// <summary>A panel on which the author says how much a tunnel or a crossroad releases.</summary>
public abstract class EditorInputSaveButton : Component
{
    /// <summary>
    /// Limits only the pictures, in two rows of six; the number fields still count the whole queue.
    /// </summary>
    private const int MostShown = 12;
    private const int InRow = 6;

    /// <summary>
    /// Pictures now in the tray, kept so that the next Show can destroy them before it draws new
    /// ones.
    /// </summary>
    private readonly List<Image> _shown = [];
    private GameObject _tray = null!;

    protected static EditorManager EditorManager => ContextsContainer.EditorContext!.Container.GetInstance<EditorManager>()!;

    protected BoardPosition ActiveBoardPosition { get; private set; }

    protected IBoardItem? ActiveBoardItem { get; private set; }

    protected WritingField CarCountInputField { get; private set; } = null!;

    protected WritingField BoxCountInputField { get; private set; } = null!;

    /// <summary>Fills the fields with what the item holds now.</summary>
    public void Open(BoardPosition boardPosition, IBoardItem editorCellBoardItem)
    {
        (ActiveBoardPosition, ActiveBoardItem) = (boardPosition, editorCellBoardItem);
        Show(editorCellBoardItem.GetComponent<EditorQueueComponent>()!);
        Object.SetActive(true);
    }

    /// <summary>
    /// Forgetting the item is what stops a later click from writing to a queue whose panel is
    /// closed.
    /// </summary>
    public void Close()
    {
        ActiveBoardItem = null;
        Object.SetActive(false);
    }

    /// <summary>Writes the numbers into its fields, as an author would.</summary>
    public virtual void Count(int cars, int boxes, int curtain = 0)
    {
        // Only the text of the fields changes here; the queue stays as it is until OnButtonClick.
        Write(CarCountInputField, cars);
        Write(BoxCountInputField, boxes);
    }

    public void OnButtonClick()
    {
        if (ActiveBoardItem?.GetComponent<EditorQueueComponent>() is not { } queue)
            return;
        var (cars, boxes) = (GetValueOfInputField(CarCountInputField), GetValueOfInputField(BoxCountInputField));
        // Save stores the queue in either case, and its answer only decides whether the level
        // counts as edited. Since To shuffles, a click with unchanged numbers can still give a new
        // order and so an edit.
        if (Save(queue, QueueChange.To(queue.GetBoardItemModels(), cars, boxes, EditorManager.Chance)))
            EditorManager.OnLevelEdited();
        // Shown again from the stored queue, so a number that was cut to the limit or could not be
        // read is replaced by what really counts.
        Show(queue);
        EditorManager.UpdateCarAmounts();
    }

    /// <summary>
    /// Empty text, letters and numbers too large for an int give 0. A minus sign is accepted, so
    /// "-3" gives -3, and the callers' clamping turns it into 0.
    /// </summary>
    public static int GetValueOfInputField(WritingField inputField) =>
        int.TryParse(inputField.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int count) ? count : 0;

    /// <summary>Answers whether anything has changed.</summary>
    protected abstract bool Save(EditorQueueComponent queue, List<BoardItemModel> boardItemModels);

    protected virtual void Show(EditorQueueComponent queue)
    {
        var items = queue.GetBoardItemModels();
        Write(CarCountInputField, items.Count(item => item is BasicCarBoardItemModel));
        Write(BoxCountInputField, items.Count(item => item is QuestionMarkBoardItemModel));
        _shown.ForEach(picture => picture.Object.Destroy());
        _shown.Clear();
        int rows = items.Count > InRow ? 2 : 1;
        for (int i = 0; i < Math.Min(items.Count, MostShown); i++)
        {
            // Each row is centred by its own length. With 8 items the second row holds 2: items 6
            // and 7 stand at x -0.37 and 0.37, y -0.33. With 15 items the length is capped at 6,
            // and the last three are not drawn.
            int row = i / InRow, inThisRow = Math.Min(InRow, items.Count - row * InRow);
            var picture = EditorPictures.Of(items[i]);
            picture.Object.Scaled(rows == 1 ? 0.72f : 0.62f).At((i % InRow - (inThisRow - 1) / 2f) * 0.74f, rows == 1 ? 0 : 0.33f - row * 0.66f);
            _shown.Add(picture);
            _tray.Add(picture.Object);
        }
    }

    protected static void Write(WritingField field, int count) => field.Text = count.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Order matters: the same items in another sequence are not the same queue.
    /// </summary>
    protected static bool IsSame(IReadOnlyList<BoardItemModel> before, IReadOnlyList<BoardItemModel> after) => before.SequenceEqual(after);

    /// <summary>Lays the panel out; called while it is loose.</summary>
    protected GameObject Build(string title, string hint, params (string Name, Func<UIElement> Icon, Action<WritingField> Keep)[] more)
    {
        _tray = new GameObject("Queue").At(0, 1.62f);
        var panel = new GameObject(title).With(this).Put(0, 2.95f, Text(title, EditorLooks.Title))
            .Put(0, 1.62f, EditorLooks.Plate("ui/tray-cream", new(4.7f, 1.5f), 0.6f)).Add(_tray);
        // Height of the next row, lowered by 0.87 after each: 0.25, -0.62, -1.49. A fourth row
        // would land at -2.36 and run into the Fill button at -2.55.
        float y = 0.25f;
        Count("Cars", () => Picture("editor/car-open", 0.62f), field => CarCountInputField = field);
        Count("Boxes", () => Picture("board/question-box", 0.6f), field => BoxCountInputField = field);
        foreach (var (name, icon, keep) in more)
            Count(name, icon, keep);
        panel.Put(0, -2.55f, EditorLooks.Button("Fill", 4.2f, OnButtonClick)).Put(0, -3.5f, Text(hint, EditorLooks.Side, 4.8f));
        // The panel stays hidden until Open is called for an item.
        panel.SetActive(false);
        return panel;

        // Hands the new field to its owner through keep, because an out argument cannot be a
        // property and the derived panel has a field of its own.
        void Count(string name, Func<UIElement> icon, Action<WritingField> keep)
        {
            panel.Put(-1.9f, y, icon()).Put(-0.45f, y, Text(name, EditorLooks.Label, 2, Engine.Rendering.TextAlignment.Left))
                .Put(1.4f, y, EditorLooks.Count(1.5f, 3, out var field));
            keep(field);
            y -= 0.87f;
        }
    }
}

public sealed class TunnelEditorInputSaveButton : EditorInputSaveButton
{
    private const int NewKeyId = 1;

    private WritingField _curtainCountInputField = null!;

    public GameObject Create() => Build("Tunnel", "Tap the tunnel again: its exit turns.",
        ("Curtain", () => Picture("board/curtain-blue", 0.5f), field => _curtainCountInputField = field));

    /// <summary>It hangs over the cells below the tunnel, as far as the board reaches.</summary>
    public TunnelCurtainModel? CreateCurtainModel(int curtainCount, int keyId = NewKeyId)
    {
        var (x, y) = (ActiveBoardPosition.x, ActiveBoardPosition.y);
        // The cells below number y, so a tunnel at y 3 asked for 5 gets 3, covering y 2, 1 and 0.
        // Zero or less gives no curtain at all. Clamp throws if y is negative, so the position has
        // to lie on the board.
        int length = Math.Clamp(curtainCount, 0, y);
        var covered = Enumerable.Range(1, length).Select(row => new BoardPositionModel { X = x, Y = y - row });
        return length == 0 ? null : new TunnelCurtainModel { CurtainLength = length, KeyId = keyId, CurtainBoardPositions = [.. covered] };
    }

    public override void Count(int cars, int boxes, int curtain = 0)
    {
        base.Count(cars, boxes, curtain);
        Write(_curtainCountInputField, curtain);
    }

    protected override bool Save(EditorQueueComponent queue, List<BoardItemModel> boardItemModels)
    {
        var tunnel = (EditorTunnelComponent)queue;
        var before = tunnel.GetTunnelCurtainModel();
        int length = GetValueOfInputField(_curtainCountInputField);
        // An unchanged length keeps the present curtain object with its cells. Another length
        // makes a new curtain but carries over the old key; NewKeyId serves only a tunnel that had
        // none.
        var curtain = length == (before?.CurtainLength ?? 0) ? before : CreateCurtainModel(length, before?.KeyId ?? NewKeyId);
        // Compared before the component is written, because afterwards the old contents could no
        // longer be told from the new.
        bool isSame = curtain == before && IsSame(queue.GetBoardItemModels(), boardItemModels);
        tunnel.SetBoardItemModels(boardItemModels, curtain);
        return !isSame;
    }

    protected override void Show(EditorQueueComponent queue)
    {
        base.Show(queue);
        Write(_curtainCountInputField, ((EditorTunnelComponent)queue).GetTunnelCurtainModel()?.CurtainLength ?? 0);
    }
}

public sealed class CrossroadEditorInputSaveButton : EditorInputSaveButton
{
    public GameObject Create() => Build("Crossroad", "Its cars come out below it.");

    protected override bool Save(EditorQueueComponent queue, List<BoardItemModel> boardItemModels)
    {
        // The old queue has to be compared before the next statement replaces it.
        bool isSame = IsSame(queue.GetBoardItemModels(), boardItemModels);
        ((EditorCrossroadComponent)queue).SetBoardItemModels(boardItemModels);
        return !isSame;
    }
}
