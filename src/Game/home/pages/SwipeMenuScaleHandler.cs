using System.Numerics;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Pages;

/// <summary>Spreads the pages, so that each fills the window.</summary>
public static class SwipeMenuScaleHandler
{
    /// <param name="originPage">Keeps its place.</param>
    /// <returns>The way from one page to the next.</returns>
    public static float Scale(Vector3 scaleRatio, SwipePageController[] pages, SwipePageController originPage)
    {
        float width = originPage.Size.X * scaleRatio.X;
        int origin = Math.Max(0, Array.IndexOf(pages, originPage));
        for (int i = 0; i < pages.Length; i++)
            pages[i].Transform.LocalPosition = pages[origin].Transform.LocalPosition + new Vector3((i - origin) * width, 0, 0);
        return width;
    }
}
