using System.Numerics;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>
/// The pieces that all screens are made of. Write "using static Modules.Infrastructure.Kit;" and compose:
/// Panel("Give up?", Stage(Icon("icons/heart-broken", 3)), Text("You will lose a life."), MainButton("Play on", Close)).
/// Each function answers a component, so a piece that changes later can be kept in a field where it is made.
/// </summary>
public static partial class Kit
{
    /// <summary>Everything inside a panel is this wide at most.</summary>
    public const float ContentWidth = 8.2f;

    /// <summary>From top to bottom, with the usual gaps. Missing parts are left out.</summary>
    public static Flow Column(params ReadOnlySpan<UIElement?> parts) => Flow(new Flow(), parts);

    public static Flow Column(float gap, params ReadOnlySpan<UIElement?> parts) => Flow(new Flow { Gap = gap }, parts);

    /// <summary>From left to right, in the middle of their height.</summary>
    public static Flow Row(params ReadOnlySpan<UIElement?> parts) => Flow(new Flow { IsRow = true }, parts);

    public static Flow Row(float gap, params ReadOnlySpan<UIElement?> parts) => Flow(new Flow { IsRow = true, Gap = gap }, parts);

    /// <summary>Two or three short lines that begin at the same place, for the left side of a row.</summary>
    public static Flow Lines(params ReadOnlySpan<UIElement?> parts) => Flow(new Flow { Gap = 0.02f, IsFlushLeft = true }, parts);

    /// <summary>Pushes what stands left and right of it to the ends of a row.</summary>
    public static BasicUIElement Space() => Make("Space", new BasicUIElement(default) { Piece = Piece.Space });

    /// <summary>Takes room and shows nothing.</summary>
    public static BasicUIElement Room(float width, float height) => Make("Room", new BasicUIElement(new Vector2(width, height)));

    /// <summary>Puts something on top of another element, at a place counted from its middle; it takes no room of its own.</summary>
    public static T With<T>(this T element, UIElement upon, float x = 0, float y = 0)
        where T : UIElement
    {
        // One object further down, where no layout looks for parts.
        element.Object.Add(new GameObject("Upon").At(x, y).With(upon));
        return element;
    }

    private static Flow Flow(Flow flow, ReadOnlySpan<UIElement?> parts)
    {
        Make(flow.IsRow ? "Row" : "Column", flow);
        foreach (var part in parts)
            if (part is not null)
                flow.Object.Add(part);
        flow.Arrange();
        flow.Piece = PieceOf(parts);
        return flow;
    }

    /// <summary>A row of texts and icons gets the air of a text, one with buttons that of a button.</summary>
    private static Piece PieceOf(ReadOnlySpan<UIElement?> parts)
    {
        var piece = Piece.Other;
        foreach (var part in parts)
            if (part?.Piece == Piece.Button || (part?.Piece == Piece.Text && piece == Piece.Other))
                piece = part.Piece;
        return piece;
    }

    private static T Make<T>(string name, T element)
        where T : UIElement => new GameObject(name).Add(element);
}
