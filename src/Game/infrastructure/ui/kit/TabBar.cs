using System.Numerics;
using Engine.Animation;

namespace Modules.Infrastructure;

/// <summary>Tabs side by side; the mark slides to the chosen one.</summary>
public sealed class TabBar : UIElement
{
    public override Vector2 Size => Tray.Size;

    public required Image Tray { get; init; }

    public required Image Mark { get; init; }

    public required float WidthOfOne { get; init; }

    public required int Count { get; init; }

    public int Chosen { get; private set; }

    /// <summary>Tells nobody.</summary>
    public void Choose(int index, bool isAtOnce = false)
    {
        Chosen = index;
        Tweens.KillAll(Mark.Object);
        if (isAtOnce)
            Mark.Transform.LocalPosition = new Vector3(PlaceOf(index), 0, 0);
        else
            Mark.Object.MoveLocalXTo(PlaceOf(index), 0.2f).With(Ease.OutBack);
    }

    internal float PlaceOf(int index) => (index - (Count - 1) / 2f) * WidthOfOne;
}

/// <summary>Gives way with its name, and while it is the chosen one with the mark, too.</summary>
internal sealed class Tab(TabBar bar, int index) : Button
{
    protected override void Sink(float depth)
    {
        base.Sink(depth);
        if (bar.Chosen == index)
            bar.Mark.Transform.LocalPosition = bar.Mark.Transform.LocalPosition with { Y = -depth };
    }
}
