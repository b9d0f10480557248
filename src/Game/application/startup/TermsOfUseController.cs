using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Startup;

/// <summary>The first thing a new player sees: what playing means, and one button to begin.</summary>
public sealed class TermsOfUseController : Component
{
    private const string Welcome = "Welcome to the hill town.\nPlease agree to our terms.";
    private const string Terms = "Play for fun, play fair.\nThe game comes as it is.";
    private const string Privacy = "Your progress stays on\nthis computer.";

    private readonly TaskCompletionSource<bool> _showTaskCompletionSource = new(TaskCreationOptions.RunContinuationsAsynchronously);

    public static TermsOfUseController Create()
    {
        var view = new TermsOfUseController();
        var text = Kit.Text(Welcome);
        var panel = Kit.Panel("Welcome",
            Kit.Stage(Kit.Picture("scene/hero-car")),
            text,
            Kit.Row(
                Kit.QuietButton("Terms", () => text.Text = Terms, 3.9f),
                Kit.QuietButton("Privacy", () => text.Text = Privacy, 3.9f)),
            Kit.MainButton("Let's go", view.CompleteShowTask));
        new GameObject("Terms of use")
            .With(new SortingGroup { Layer = Layers.Loading, Order = 1 })
            .With(view)
            .Add(Kit.Blocker().Object, Kit.Dimmer().Object, panel.Object);
        return view;
    }

    public void Show() => Object.SetActive(true);

    public void CompleteShowTask()
    {
        _showTaskCompletionSource.TrySetResult(true);
        Object.SetActive(false);
    }

    public Task GetCloseTask() => _showTaskCompletionSource.Task;

    protected override void OnEnabled() => PopUpMotion.Come(Object.GetBelow<PanelView>()!.Object);
}
