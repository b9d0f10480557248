using Engine.Rendering;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.LevelEditor;

/// <summary>
/// What an item of a drawn board looks like. On the sheet nothing has depth: what stands further down covers what stands above it.
/// </summary>
public abstract class EditorBoardItemView(BoardItemType type) : PlainBoardItemView(type)
{
    private const float GhostAlpha = 0.5f;

    private bool _isGhost;

    /// <summary>Half transparent, over all others: it follows the pointer.</summary>
    public bool IsGhost
    {
        get => _isGhost;
        set
        {
            if (_isGhost == value)
                return;
            _isGhost = value;
            foreach (var renderer in Object.GetAllBelow<Renderer>(includeInactive: true))
                renderer.Alpha *= value ? GhostAlpha : 1 / GhostAlpha;
            SetRow(value ? EditorOrder.GhostRow : 0);
        }
    }

    /// <summary>Makes its pictures, once.</summary>
    public abstract void Build();

    /// <summary>Told when it is placed.</summary>
    public virtual void SetRow(int row) => Object.Get<SortingGroup>()?.Order = EditorOrder.Of(EditorOrder.Items, row);

    public override void Dispose()
    {
        IsGhost = false;
        base.Dispose();
    }

    protected void Group() => Object.Add(new SortingGroup { Layer = Layers.Flat });
}

/// <summary>What covers what on the sheet.</summary>
internal static class EditorOrder
{
    public const int Ground = 0;
    public const int Background = 1;
    public const int Lines = 2;
    public const int LiftDoors = 10;
    public const int Walls = 20;
    public const int Items = 200;
    public const int LiftFrames = 300;
    public const int Marks = 320;

    /// <summary>Below the lowest row, and so over all of them.</summary>
    public const int GhostRow = -100;

    public static int Of(int kind, int row) => kind + EditorCellGrid.Rows - row;
}
