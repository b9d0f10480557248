using System.Numerics;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>
/// A piece of interface that stands in the world. It is centred on its object's place, so whoever places it needs only its size.
/// </summary>
public abstract class UIElement : Component
{
    public abstract Vector2 Size { get; }

    /// <summary>What it is in a column: decides how much air it gets.</summary>
    public Piece Piece { get; set; }

    /// <summary>An element can be added wherever an object can.</summary>
    public static implicit operator GameObject(UIElement element) => element.Object;

    /// <summary>Shows or hides it; the others close up.</summary>
    public void Show(bool isShown = true)
    {
        if (Object.IsActive == isShown)
            return;
        Object.SetActive(isShown);
        SizeChanged();
    }

    /// <summary>Call when the size has changed: every layout above places its parts anew.</summary>
    protected void SizeChanged()
    {
        for (var above = Object.Parent; above is not null; above = above.Parent)
            above.Get<ILayout>()?.Arrange();
    }
}

/// <summary>An element that places others by their sizes.</summary>
public interface ILayout
{
    void Arrange();
}

/// <summary>What an element is to a column.</summary>
public enum Piece
{
    Other,
    Picture,
    Text,
    Button,
    ListRow,

    /// <summary>Takes all the room that the others in a row leave.</summary>
    Space,
}
