using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;
using Modules.LevelEditor;

namespace Game.Tests.Editor;

/// <summary>A board as the editor holds it, without the editor around it.</summary>
internal sealed class DrawnBoard
{
    private readonly EditorCellGrid _grid = new(EditorCellGrid.Columns, EditorCellGrid.Rows);

    public DrawnBoard()
    {
        Factory = new EditorBoardItemFactory(new GameObject("Items"), new EditorElevatorIdProvider());
        Factory.Initialize();
        _grid.Initialize();
        Spawner = new EditorSpawnerSystem(_grid, Factory, new EditorBoardPositionManager(Vector3.Zero, new Vector3(7, 8, 0), 1));
    }

    public EditorBoardItemFactory Factory { get; }

    public EditorSpawnerSystem Spawner { get; }

    public EditorCellGrid Grid => _grid;

    public EditorCell this[int x, int y] => _grid.GetAtPosition(new BoardPosition(x, y));

    public LevelModel Model => EditorCellGridToLevelModelConverter.GetLevelModel(_grid);

    public void Open(string file) => Spawner.Initialize(LevelModelUtils.Read(file).CellGridModel);

    /// <summary>What a save writes, read again as the level maker does.</summary>
    public LevelFormat.Board Save(string seed) =>
        LevelMaker.Check.FileBoard.From(LevelModelUtils.Read(LevelModelUtils.Write(Model)), seed);
}
