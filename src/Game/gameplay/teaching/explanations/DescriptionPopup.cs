using Engine.Animation;
using Engine.Rendering;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Teaching;

/// <summary>A moving picture that explains something. Its button comes once the picture has made its point.</summary>
public abstract class DescriptionPopup : PopUp
{
    private const float FadeSeconds = 0.3f;

    private Button _continueButton = null!;

    /// <summary>Seconds until the button comes.</summary>
    protected abstract float ButtonActiveDelay { get; }

    protected abstract UIElement Build(UIElement continueButton);

    protected sealed override UIElement Build() => Build(_continueButton = Kit.MainButton("Got it", Close));

    protected override void OnShow()
    {
        _continueButton.SetRaycastable(false);
        var fade = Sequence.On(_continueButton.Object).OnComplete(() => _continueButton.SetRaycastable(true));
        foreach (var part in _continueButton.Object.GetAllBelow<Renderer>())
        {
            float alpha = part.Alpha;
            part.Alpha = 0;
            fade.Insert(ButtonActiveDelay, part.FadeTo(alpha, FadeSeconds));
        }
    }
}
