using Engine.Scenes;

namespace Modules.Infrastructure.Lists;

/// <summary>Shows a copy of one row, usually the player's own, at the end of the window behind which it is out of sight.</summary>
public sealed class StickyScrollElementsController : Component, ILateFrameHook
{
    private int _stickyElementIndex;
    private object? _stickyViewModel;
    private bool _initialized;

    public required BasicScrollAdapter BasicScrollAdapter { get; init; }

    public required ScrollBar ScrollBar { get; init; }

    public required ScrollViewAdapter ScrollViewAdapter { get; init; }

    /// <summary>Views of the list's kind that stand outside the content, at the window's ends.</summary>
    public BasicView? ViewOnTheTop { get; set; }

    public BasicView? ViewOnTheBottom { get; set; }

    /// <param name="stickyElementIndex">Counted as the elements are seen.</param>
    /// <param name="stickyViewModel">What the copies show.</param>
    public void Initialize(int stickyElementIndex, object stickyViewModel)
    {
        HideAll();
        (_stickyElementIndex, _stickyViewModel, _initialized) = (stickyElementIndex, stickyViewModel, true);
    }

    public void Dispose()
    {
        _initialized = false;
        HideAll();
    }

    public void OnLateFrame(float seconds)
    {
        if (!_initialized || !ScrollBar.IsInitialized)
        {
            HideAll();
            return;
        }

        float? row = BasicScrollAdapter.GetViewAt(_stickyElementIndex)?.Transform.Position.Y;
        Show(ViewOnTheTop, row is { } y ? y > ViewOnTheTop?.Transform.Position.Y : _stickyElementIndex < ScrollBar.MinIndexVisible);
        Show(ViewOnTheBottom, row is { } height ? height < ViewOnTheBottom?.Transform.Position.Y : _stickyElementIndex > ScrollBar.MaxIndexVisible);
    }

    private void HideAll()
    {
        Show(ViewOnTheTop, false);
        Show(ViewOnTheBottom, false);
    }

    private void Show(BasicView? copy, bool isShown)
    {
        if (copy is null || copy.Object.IsActive == isShown)
            return;
        copy.Object.SetActive(isShown);
        if (isShown)
            ScrollViewAdapter.UpdateView(copy, _stickyViewModel!);
    }
}
