using System.Numerics;

namespace Modules.Infrastructure;

/// <summary>An amount on a small plate, its icon overhanging at the left.</summary>
public sealed class CounterView : UIElement, ILayout
{
    private float _endRoom;

    public override Vector2 Size => Plate.Size;

    public required Image Plate { get; init; }

    public Image? Icon { get; init; }

    public required Label Label { get; init; }

    /// <summary>0: as wide as the text needs.</summary>
    public float FixedWidth { get; init; }

    /// <summary>Puts a small thing, such as a plus, into the right end; the text makes room.</summary>
    public CounterView WithEnd(UIElement end)
    {
        _endRoom = Math.Min(end.Size.X, Size.Y); // what a thumb needs around it lies beyond the plate
        Arrange();
        return this.With(end, (Size.X - Size.Y) / 2);
    }

    public string Text
    {
        get => Label.Text;
        set => Label.Text = value;
    }

    public void Arrange()
    {
        float height = Plate.Size.Y;
        float icon = Icon is null ? 0 : Icon.Size.X * 0.75f;
        float width = FixedWidth > 0 ? FixedWidth : Label.Size.X + icon + height * 0.8f;
        Plate.SpriteRenderer.Size = new Vector2(width, height);
        float room = width - icon - _endRoom - height * 0.5f;
        Label.Object.Scaled(FixedWidth > 0 && Label.Size.X > room ? room / Label.Size.X : 1);
        Label.Transform.LocalPosition = new Vector3((icon - _endRoom) / 2, height * 0.03f, 0);
        Icon?.Transform.LocalPosition = new Vector3(-width / 2 + (FixedWidth > 0 ? height * 0.4f : icon / 2 + height * 0.2f), 0, 0);
    }
}
