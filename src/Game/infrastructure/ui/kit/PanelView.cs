using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>The cream board of a pop-up with its title plate: as high as what lies on it.</summary>
public sealed class PanelView : UIElement, ILayout
{
    public const float Width = 9.2f;

    private Vector2 _size;

    public override Vector2 Size => _size;

    public required Image Board { get; init; }

    public required Flow Content { get; init; }

    public TitlePlate? Title { get; init; }

    public void Arrange()
    {
        var first = Piece.Other;
        foreach (var child in Content.Object.Children)
            if (child.IsActive && child.Get<UIElement>() is { } part)
            {
                first = part.Piece;
                break;
            }

        float start = Title is null ? Gaps.PanelEnd : Gaps.PanelStart(first);
        float height = start + Content.Size.Y + Gaps.PanelEnd;
        _size = new Vector2(Width, height);
        Board.SpriteRenderer.Size = _size;
        Content.Transform.LocalPosition = new Vector3(0, (Gaps.PanelEnd - start) / 2, 0);
        foreach (var hanging in Object.GetAllBelow<EdgePin>(includeInactive: true))
            if (hanging.Object.Parent == Object)
                hanging.Transform.LocalPosition = new Vector3(hanging.Corner * _size / 2 + hanging.Offset, 0);
    }

    /// <summary>In the upper right corner; only where leaving costs nothing.</summary>
    public PanelView WithClose(Action close) => Hang(Kit.CloseButton(close), new(1, 1), new(-0.25f, -0.2f));

    /// <summary>Someone who looks over the panel's upper edge: a napping car, the cat.</summary>
    public PanelView WithFriend(UIElement friend, float x = 0)
    {
        Hang(friend, new(0, 1), new(x, friend.Size.Y / 2 - 0.35f));
        friend.Object.Parent!.SetSiblingIndex(0);
        return this;
    }

    /// <summary>On the lower edge: the time that is left.</summary>
    public PanelView WithTimer(UIElement timer) => Hang(timer, new(0, -1), default);

    /// <summary>Keeps its place by an edge or corner (from -1 to 1) when the panel grows.</summary>
    public PanelView Hang(UIElement element, Vector2 corner, Vector2 offset)
    {
        Object.Add(new GameObject("Hanging").With(new EdgePin { Corner = corner, Offset = offset }).With(element));
        Arrange();
        return this;
    }
}

/// <summary>Where on its panel a thing hangs.</summary>
internal sealed class EdgePin : Component
{
    public Vector2 Corner { get; init; }

    public Vector2 Offset { get; init; }
}

/// <summary>A street sign with a title; as wide as its text.</summary>
public sealed class TitlePlate : UIElement, ILayout
{
    public required Image Sign { get; init; }

    public required Label Label { get; init; }

    public float Height { get; init; } = 1.6f;

    public float SmallestWidth { get; init; } = 4.8f;

    public override Vector2 Size => Sign.Size;

    public string Text
    {
        get => Label.Text;
        set => Label.Text = value;
    }

    public void Arrange() =>
        Sign.SpriteRenderer.Size = new Vector2(Math.Max(SmallestWidth, Label.Size.X + Height * 0.94f), Height);

    /// <summary>Whether one of them covers a part of the other.</summary>
    internal bool Meets(TitlePlate other)
    {
        var way = Vector3.Abs(Transform.Position - other.Transform.Position);
        var room = (Size * Transform.Scale.Y + other.Size * other.Transform.Scale.Y) / 2;
        return way.X < room.X && way.Y < room.Y;
    }

    internal void FadeTo(float alpha, float seconds)
    {
        foreach (var renderer in Object.GetAllBelow<Renderer>())
        {
            Tweens.KillAll(renderer);
            renderer.FadeTo(alpha, seconds);
        }
    }
}
