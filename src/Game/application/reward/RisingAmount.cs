using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Reward;

/// <summary>"+500": pops up where something was won, rises and fades.</summary>
public static class RisingAmount
{
    private const float Rise = 1.5f;
    private const float RiseSeconds = 0.9f;
    private const float PopSeconds = 0.2f;
    private const float FadeSeconds = 0.25f;

    private static readonly TextLook Look = TextLook.Headline with { Size = 1.2f };

    public static void Play(GameObject screen, Vector3 place, string amount)
    {
        var label = Kit.Text(amount, Look);
        var rising = new GameObject("Rising amount").With(new SortingGroup { Layer = Layers.Above, Order = 1, StandsAlone = true }).Add(label.Object);
        screen.Add(rising);
        rising.Transform.Position = place;
        Sequence.On(rising).Lasting()
            .Insert(0, rising.ScaleTo(1, PopSeconds).From(Vector3.Zero).With(Ease.OutBack))
            .Insert(0, rising.MoveTo(place + Vector3.UnitY * Rise, RiseSeconds).With(Ease.OutQuad))
            .Insert(RiseSeconds - FadeSeconds, label.Renderer.FadeTo(0, FadeSeconds))
            .OnComplete(rising.Destroy);
    }
}
