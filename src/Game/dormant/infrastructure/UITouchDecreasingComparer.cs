namespace Modules.Infrastructure;

/// <summary>The highest order first; for sets that keep elements of the same order side by side, so none equals another.</summary>
public sealed class UITouchDecreasingComparer : IComparer<UITouchableElement>
{
    public int Compare(UITouchableElement? x, UITouchableElement? y) => x?.OrderOnScreen > y?.OrderOnScreen ? -1 : 1;
}
