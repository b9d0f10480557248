using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Startup;

/// <summary>The first thing a new player sees: a car on the street says what playing means, and one button begins.</summary>
public sealed class TermsOfUseController : Component
{
    public const string Terms = "Play for fun, play fair.\nThe game comes as it is.";
    public const string Privacy = "Your progress stays on\nthis computer.";

    private const string Welcome = "Welcome to the hill town.\nPlease agree to our terms.";

    private const float WordsY = 0.74f;
    private const float ButtonY = -6.3f;
    private const float AsideY = -8.15f;

    private readonly TaskCompletionSource<bool> _showTaskCompletionSource = new(TaskCreationOptions.RunContinuationsAsynchronously);

    public static TermsOfUseController Create()
    {
        var view = new TermsOfUseController();
        var text = Kit.Text(Welcome);
        var words = Kit.Bubble(text);
        words.Object.Add(new HopsIn());
        new GameObject("Terms of use")
            .With(new SortingGroup { Layer = Layers.Loading, Order = 1 })
            .With(view)
            .Add(Kit.Blocker().Object, new GameObject("Lower edge").With(new LowerEdgeKeeper()).Add(
                words.Object.At(0, WordsY),
                Kit.MainButton("Let's go", view.CompleteShowTask).Object.At(0, ButtonY),
                Kit.Row(
                    Kit.QuietButton("Terms", () => text.Text = Terms, 3.45f),
                    Kit.QuietButton("Privacy", () => text.Text = Privacy, 3.45f)).Object.At(0, AsideY)));
        return view;
    }

    public void Show() => Object.SetActive(true);

    public void CompleteShowTask()
    {
        _showTaskCompletionSource.TrySetResult(true);
        Object.SetActive(false);
    }

    public Task GetCloseTask() => _showTaskCompletionSource.Task;

    protected override void OnEnabled() => PopUpMotion.PopParts(Sequence.On(Object), Object);
}
