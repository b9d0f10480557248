using System.Globalization;
using System.Numerics;

namespace Modules.Infrastructure;

/// <summary>A mark on a corner that says how many things wait there.</summary>
public sealed class BadgeView : UIElement
{
    public override Vector2 Size => Mark.Size;

    public required Image Mark { get; init; }

    public required Label Label { get; init; }

    /// <summary>0: only the mark.</summary>
    public void Set(int count) => Label.Text = count switch { 0 => "", > 99 => "99", _ => count.ToString(CultureInfo.InvariantCulture) };
}
