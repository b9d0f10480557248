using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI.Hud;

/// <summary>A board that is suddenly there comes out of the dark in which the pop-up before it stood.</summary>
public sealed class Daybreak : Component
{
    private const float Seconds = 0.35f;

    public required SpriteRenderer Dark { get; init; }

    public static Daybreak Create(int order)
    {
        var dimmer = Kit.Dimmer();
        var daybreak = new Daybreak { Dark = dimmer.SpriteRenderer };
        dimmer.Object.With(daybreak).With(new SortingGroup { Layer = Layers.Bars, Order = order }).SetActive(false);
        return daybreak;
    }

    public void Begin()
    {
        Object.SetActive(true);
        Dark.FadeTo(0, Seconds).From(1).With(Ease.OutQuad).Lasting().OnComplete(() => Object.SetActive(false));
    }
}
