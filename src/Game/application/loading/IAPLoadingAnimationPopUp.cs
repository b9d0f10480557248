using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Application.Loading;

/// <summary>While the store works on a purchase.</summary>
public sealed class IAPLoadingAnimationPopUp : PopUp
{
    protected override UIElement Build() => Wheel(2);
}
