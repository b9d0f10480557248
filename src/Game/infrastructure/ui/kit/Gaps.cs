namespace Modules.Infrastructure;

/// <summary>The air between pieces, the same on every screen.</summary>
public static class Gaps
{
    public const float InRow = 0.2f;

    /// <summary>From the last thing of a panel to its lower edge.</summary>
    public const float PanelEnd = 0.55f;

    /// <summary>From a panel's upper edge to its first piece; the title plate hangs into this.</summary>
    public static float PanelStart(Piece first) => first == Piece.Picture ? 0.7f : 1.1f;

    public static float Between(Piece above, Piece below) => (above, below) switch
    {
        (Piece.ListRow, Piece.ListRow) => 0.15f,
        (Piece.Text, Piece.Text) => 0.15f,
        (Piece.Button, Piece.Button) => 0.3f,
        _ => 0.45f,
    };
}
