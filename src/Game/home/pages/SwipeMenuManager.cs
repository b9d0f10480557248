using System.Numerics;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Pages;

/// <summary>Moves the pages for the rest of the game, which asks for them by signals.</summary>
public sealed class SwipeMenuManager : Component, IScalable
{
    public required SwipePageManager SwipePageManager { get; init; }

    public required NavigationManager NavigationManager { get; init; }

    public PageType CurrentPage => (PageType)SwipePageManager.CurrentPage;

    public bool IsScalable => true;

    /// <summary>As if the player had gone there: the bar follows.</summary>
    public void MoveToPage(PageType page) => SwipePageManager.MoveToPage((int)page, shouldSendSignal: true);

    public void MoveToPageWithoutSendSignal(PageType page) => SwipePageManager.MoveToPage((int)page, shouldSendSignal: false);

    /// <summary>For a short look at another page: the bar stays as it is.</summary>
    public void MoveToPageImmediately(PageType page) => SwipePageManager.MoveToPageImmediately((int)page);

    public void SwipeHomeImmediately() => MoveToPageImmediately(PageType.Home);

    public void Scale(Vector3 scaleRatio) => SwipePageManager.Scale(scaleRatio);

    protected override void OnCreated()
    {
        SignalBus.Get<SwipeScreenToIndexSignal>().Subscribe(MoveToPage);
        SignalBus.Get<SwipeScreenToIndexImmediatelySignal>().Subscribe(MoveToPageImmediately);
        SignalBus.Get<SwipeScreenToIndexNavigationSignal>().Subscribe(MoveToPageWithoutSendSignal);
        SignalBus.Get<SwipeHomeImmediatelySignal>().Subscribe(SwipeHomeImmediately);
        NavigationManager.Initialize();
    }
}

/// <summary>A button that leads to a page while it can be seen.</summary>
public class SwipeMenuButton(Button button, PageType page) : Component
{
    protected override void OnEnabled() => button.OnSelectSuccessEvent += Go;

    protected override void OnDisabled() => button.OnSelectSuccessEvent -= Go;

    private void Go() => SignalBus.Get<SwipeScreenToIndexSignal>().Invoke(page);
}
