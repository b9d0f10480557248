using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI.Hud;

/// <summary>The small round plates beside the board.</summary>
internal static class RoundButton
{
    public const float Size = 1.06f;

    public static Image Plate(Image icon) => Picture("ui/button-round", Size).With(icon, 0, 0.04f);

    public static Image Icon(string name) => Kit.Icon(name, 0.62f);
}
