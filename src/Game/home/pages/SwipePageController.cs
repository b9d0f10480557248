using System.Numerics;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Pages;

/// <summary>One page of the strip. It costs nothing while it is out of sight, and is built when it is first seen.</summary>
public sealed class SwipePageController : UIElement
{
    private bool _isBuilt;

    public required string PageName { get; init; }

    /// <summary>
    /// Makes all that is on the page. The feature that the page belongs to puts its own here before the page is seen. None: it was built
    /// with the home screen.
    /// </summary>
    public Func<GameObject>? Content { get; set; }

    public override Vector2 Size => ViewUtils.Portrait;

    internal void SetInSight(bool isInSight)
    {
        if (isInSight && !_isBuilt)
            Build();
        if (Object.IsActive != isInSight)
            Object.SetActive(isInSight);
    }

    private void Build()
    {
        _isBuilt = true;
        if (Content is null)
            return;
        Object.Add(Guard.Ask(Content, null) ?? PageLook.Wall()); // a page that fails can be left like any other
        Object.GetAbove<WorldUIRoot>()?.Refit();
    }
}
