/*
 * Builds the whole editor screen in one call to Build and hands it to the scene. Objects that
 * several places need, such as the two position managers, the item root and the pointer mark, are
 * made first and then passed both to the EditorManager and into the object tree. The shelf and the
 * side are constructed early because the manager takes their fields, but their panels are laid out
 * only when Create runs during the assembly of the tree. The tree has two sorted planes, the desk
 * below and the board above it, and the manager comes last.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.LevelEditor;

/// <summary>The author's desk: a shelf with tools, the sheet with the board, and on the other side what it holds and where it is kept.</summary>
public static class EditorScene
{
    /// <summary>
    /// Half of the visible height: 5.4 gives a view 10.8 units high, which is also the height of
    /// the wall tiling on the desk.
    /// </summary>
    private const float HalfHeight = 5.4f;
    private const float PanelY = -0.53f, PanelHeight = 9.3f;
    /// <summary>
    /// Centres of the three panels, matched to their widths: the shelf (5 wide) ends at -4.48, the
    /// sheet (7.9) runs from -4.41 to 3.49 and the side (5.9) begins at 3.57. Changing one width or
    /// centre closes or widens these narrow gaps.
    /// </summary>
    private const float ShelfX = -6.98f, SheetX = -0.46f, SideX = 6.52f;
    private const float BoardY = -0.25f, DetailsY = -1.55f, DetailsCell = 0.68f;

    private static readonly Color Joint = Color.Hex(0xD6C3C8).WithAlpha(0.8f);

    public static void Build(Scene scene)
    {
        var camera = new Camera { OrthographicSize = HalfHeight };
        var cameraController = new CameraController();
        var root = new CanvasUIRoot { Camera = camera };
        var items = new GameObject("Items");
        var ground = Tiled("board/ground-tile", EditorCellGrid.Columns, EditorCellGrid.Rows);
        ground.SpriteRenderer.Order = EditorOrder.Ground;
        var positions = Area(SheetX, BoardY, 1, ground.SpriteRenderer);
        var detailsGround = Tiled("board/ground-tile", EditorCellGrid.Columns, EditorCellGrid.Rows);
        detailsGround.SpriteRenderer.Order = EditorOrder.Ground;
        var detailsPositions = Area(SideX, DetailsY, DetailsCell, detailsGround.SpriteRenderer);
        var shelf = new EditorShelf();
        var side = new EditorSide();
        var background = new EditorBackground { Image = Picture("ui/white"), Room = new Vector2(EditorCellGrid.Columns, EditorCellGrid.Rows) };
        var mark = new GameObject("Pointer").With(new SortingGroup { Layer = Layers.Flat, Order = EditorOrder.Marks })
            .With(Picture("editor/cell", 1.04f));
        var manager = new EditorManager
        {
            EditorElevatorLayerManager = side.Layers,
            GridRenderer = new GridRenderer(positions) { Order = EditorOrder.Lines, GridColor = Joint, LineWidth = 0.03f },
            DetailsGridRenderer = new GridRenderer(detailsPositions) { Order = EditorOrder.Lines, GridColor = Joint, LineWidth = 0.02f },
            EditorBoardPositionManager = positions,
            DetailsEditorBoardPositionManager = detailsPositions,
            ColorCountInputField = side.Colors,
            TestJsonInputField = shelf.TestText,
            TunnelEditorInputSaveButton = side.Tunnel,
            CrossroadEditorInputSaveButton = side.Crossroad,
            PointerMark = mark,
        };

        // The manager and the pages ask for services as soon as they live.
        scene.Add(new GameObject("Services").With(new SceneContext()).With(new EditorContextInstaller
        {
            CameraController = cameraController, CanvasUIRoot = root, EditorManager = manager, BoardItemRoot = items,
        }).With(new UnsavedLevel { EditorManager = manager }));
        scene.Add(new GameObject("Camera").At(0, 0, -10).With(camera).With(cameraController));
        scene.Add(new GameObject("Editor").With(root).Add(
            Plane("Desk", 0,
                Filling(Tiled("scene/wall-tile", 19.2f, 10.8f)).Object,
                EditorBar.Create(),
                shelf.Create(PanelHeight).At(ShelfX, PanelY),
                Sheet().At(SheetX, PanelY),
                side.Create(PanelHeight).At(SideX, PanelY)),
            Plane("Board", 1,
                new GameObject("Ground").With(ground),
                new GameObject("Details").With(manager.DetailsGridRenderer).Add(new GameObject("Ground").With(detailsGround)),
                new GameObject("Lines").With(manager.GridRenderer),
                new GameObject("Background").At(SheetX, BoardY).With(background),
                items, mark),
            new GameObject("Manager").With(manager)));
    }

    /// <summary>
    /// Derives the two opposite corners of a grid from its centre. Ten columns with a cell of 0.68
    /// would reach 3.4 to either side of x. The grid lines are drawn from the same position
    /// manager, so they follow when centre or cell changes.
    /// </summary>
    private static EditorBoardPositionManager Area(float x, float y, float cell, SpriteRenderer ground)
    {
        var half = new Vector3(EditorCellGrid.Columns, EditorCellGrid.Rows, 0) * cell / 2;
        return new EditorBoardPositionManager(new Vector3(x, y, 0) - half, new Vector3(x, y, 0) + half, cell) { CellBackground = ground };
    }

    private static GameObject Plane(string name, int order, params ReadOnlySpan<GameObject> parts) =>
        new GameObject(name).With(new SortingGroup { Layer = Layers.Flat, Order = order }).Add(parts);

    /// <summary>The board lies on it, and below the board the road to which its cars leave.</summary>
    private static GameObject Sheet()
    {
        var road = new GameObject("Road").At(0, -3.98f)
            .With(Sliced("ui/white", 7, 0.52f).Tinted(0x6A5A8C)).Put(0, 0.25f, Sliced("ui/white", 7, 0.05f).Tinted(0xFFE6B8));
        // Five dashes at -2.6, -1.3, 0, 1.3 and 2.6, each 0.5 wide, so the outermost end at 2.85,
        // inside the road's half width of 3.5.
        for (int i = -2; i <= 2; i++)
            road.Put(i * 1.3f, -0.03f, Sliced("ui/white", 0.5f, 0.08f).Tinted(0xFFE6B8));
        return new GameObject("Sheet").With(Sliced("ui/panel", 7.9f, PanelHeight)).Add(road);
    }
}
