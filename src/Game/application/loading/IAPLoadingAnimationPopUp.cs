using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Application.Loading;

/// <summary>While the store works on a purchase. It stands where the result will, and only if there is something to wait for.</summary>
public sealed class IAPLoadingAnimationPopUp : PopUp
{
    private const float Patience = 0.3f;

    protected override UIElement Build()
    {
        var content = Column(Wheel(2), Text("One moment", TextLook.Body, 4));
        return Sliced("ui/panel", 5.2f, content.Size.Y + 1.3f).With(content);
    }

    protected override Sequence Come(GameObject panel)
    {
        panel.Scaled(0);
        return Sequence.On(panel).Insert(Patience, panel.ScaleTo(1, PopUpMotion.Grow).With(Ease.OutBack));
    }
}
