/*
 * Builds the right-hand panel with two pages, one for the contents of a tunnel, crossroad or
 * elevator and one for saved collections and levels. The constructor makes the parts that the
 * manager needs, and Create then lays out both pages and shows the contents first. Turn is the one
 * place that switches pages, reached from the tabs and, through PageTurner, from
 * DetailsOpenedSignal. PageTurner also decides when the hint is seen.
 */
using Engine.Scenes;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;
using static Modules.Infrastructure.Kit;

namespace Modules.LevelEditor;

/// <summary>Two pages: what the touched item holds, and the authors' collections.</summary>
internal sealed class EditorSide
{
    private const float Width = 5.9f;
    private const int LongestName = 40;

    private readonly GameObject _contents = new("Contents");
    private readonly GameObject _collections = new("Collections");
    private readonly BasicUIElement _colors;
    private readonly WritingField _colorsField;
    private readonly Label _elevator = Text("", EditorLooks.Title);
    private readonly Label _layer = Text("Layer 0", EditorLooks.Label, 1.6f);
    private readonly GameObject _layerButtons = new("Layers");

    /// <summary>
    /// The layer manager shares its labels and button group with this class: it receives the same
    /// objects that Create later places on the page.
    /// </summary>
    public EditorSide()
    {
        _colors = EditorLooks.Count(0.9f, 2, out _colorsField);
        _colorsField.Text = "0";
        Layers = new EditorElevatorLayerManager { Buttons = _layerButtons, TitleText = _elevator, LayerText = _layer };
    }

    public EditorElevatorLayerManager Layers { get; }

    public WritingField Colors => _colorsField;

    public TunnelEditorInputSaveButton Tunnel { get; } = new();

    public CrossroadEditorInputSaveButton Crossroad { get; } = new();

    public GameObject Create(float height)
    {
        var tabs = Tabs(Turn, "Contents", "Collections");
        _layerButtons.Put(0, 2.95f, _elevator)
            .Put(0, 2.2f, Row(0.3f, Arrow(ElevatorLayerDirection.Previous, 90), _layer, Arrow(ElevatorLayerDirection.Next, -90)));
        var hint = new GameObject("Hint").With(Text("Here you see what\ntunnels, crossroads\nand elevators hold.", EditorLooks.Side));
        _contents.With(Layers).Add(Tunnel.Create(), Crossroad.Create(), _layerButtons, hint);
        FillCollections();
        _collections.SetActive(false);
        // The turner sits on the Side object, which Turn leaves alone. On the contents page it
        // would be switched off together with that page, just when a signal has to bring the page
        // back.
        var turner = new PageTurner { Turn = ShowContents, Hint = hint, Pages = [Tunnel.Object, Crossroad.Object, _layerButtons] };
        return new GameObject("Side").With(Sliced("ui/panel", Width, height)).Put(0, 3.85f, EditorLooks.Smaller(tabs, 4.9f / 9.6f))
            .Add(_contents, _collections).With(turner);

        // The tab is set as well as the page, otherwise the panel would show the contents under a
        // tab that still says Collections.
        void ShowContents()
        {
            tabs.Choose(0);
            Turn(0);
        }
    }

    /// <summary>
    /// Leaving for the collections closes the details grid, which belongs to the contents page.
    /// This looks up the manager in the context, so page 1 can be chosen only once the services are
    /// installed.
    /// </summary>
    private void Turn(int page)
    {
        if (page == 1)
            ContextsContainer.Get<EditorManager>().CloseDetailsGrid();
        _contents.SetActive(page == 0);
        _collections.SetActive(page == 1);
    }

    /// <summary>
    /// One icon serves both directions: a turn of 90 or -90 degrees points it to the previous or
    /// the next layer.
    /// </summary>
    private static Button Arrow(ElevatorLayerDirection direction, float angle)
    {
        var arrow = Icon("icons/arrow", 0.42f);
        arrow.Transform.LocalEulerAngles = new(0, 0, angle);
        return PictureButton(new ElevatorLayerSelectButton(direction), Icon("ui/button-round", 0.74f).With(arrow, 0, 0.03f));
    }

    private void FillCollections()
    {
        var collection = EditorLooks.Input(2.36f, LongestName, _ => { }, out var collectionField);
        var level = EditorLooks.Input(2.36f, LongestName, _ => { }, out var levelField);
        var wheel = Wheel(0.9f);
        var loading = new GameObject("Loading").At(0, -0.2f).With(wheel);
        // The controller comes before its lists because their callbacks refer to it; the lists are
        // assigned afterwards.
        var controller = new LevelCollectionController
        {
            SelectedCollectionNameInputField = collectionField, SelectedLevelNameInputField = levelField, LoadingBar = loading,
        };
        controller.CollectionList = Names(
            () => new LevelCollectionView(), () => controller.SelectedCollectionName, controller.OnCollectionSelected);
        controller.LevelList = Names(() => new LevelView(), () => controller.SelectedLevelName, controller.OnLevelSelected);
        _collections.With(controller)
            .Put(-1.22f, 3.08f, Text("Collection", EditorLooks.Side)).Put(1.22f, 3.08f, Text("Level", EditorLooks.Side))
            .Put(-1.22f, 2.6f, collection).Put(1.22f, 2.6f, level)
            .Put(-1.22f, -0.02f, Tray(controller.CollectionList)).Put(1.22f, -0.02f, Tray(controller.LevelList))
            .Put(-1.22f, -2.75f, EditorLooks.Button("New collection", 2.34f, controller.CreateCollection, isLagoon: false))
            .Put(1.22f, -2.75f, EditorLooks.Button("New level", 2.34f, controller.CreateEmptyLevel, isLagoon: false))
            .Put(-1.1f, -3.67f, Row(0.12f, Text("Colours", EditorLooks.Small), _colors))
            .Put(1.22f, -3.65f, EditorLooks.Button("Save", 2.3f, controller.SaveButton))
            .Add(loading);
    }

    /// <summary>
    /// At half scale a list of 4.3 by 8.3 becomes 2.15 by 4.15 and fits in the tray of 2.4 by 4.5.
    /// The sizes here and in Names have to change together.
    /// </summary>
    private static Image Tray(ListView<string> names) =>
        Sliced("ui/tray-cream", 2.4f, 4.5f).With(EditorLooks.Smaller(names, 0.5f));

    /// <summary>
    /// The selected name is passed as a function, so a row can ask for the current choice instead
    /// of keeping the one from its creation.
    /// </summary>
    private static ListView<string> Names(Func<NameView> create, Func<string> selected, Action<string> clicked) =>
        List<string>(4.3f, 8.3f, () => create().ToRow(selected, clicked), new ListOptions { Gap = 0.12f });

    /// <summary>Whoever asks for the contents of something wants to see them.</summary>
    private sealed class PageTurner : Component, IFrameHook
    {
        public required Action Turn { get; init; }

        public required GameObject Hint { get; init; }

        public required GameObject[] Pages { get; init; }

        /// <summary>
        /// Checked on each frame, so whatever opens or closes a panel need not know of the hint. It
        /// appears when none of the three pages is active.
        /// </summary>
        public void OnFrame(float seconds) => Hint.SetActive(!Array.Exists(Pages, static page => page.IsActive));

        protected override void OnCreated() => SignalBus.Get<DetailsOpenedSignal>().Subscribe(Open);

        private void Open() => Turn();
    }
}
