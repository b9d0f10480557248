using Engine.Animation;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Sound;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.CanyonRoad;

/// <summary>What the sea answers with.</summary>
public static class CanyonRoadWater
{
    private const int AboveSwimmers = 160;

    /// <summary>Somebody has fallen in.</summary>
    public static void Splash(GameObject sea, float x, float y, float size = 1, int order = AboveSwimmers)
    {
        const float Grows = 0.2f, Stands = 0.08f, Fades = 0.3f, Width = 1.9f;
        var (water, wave) = (Kit.Picture("events/race/splash", Width * size), Kit.Picture("events/race/foam", Width * size));
        wave.SpriteRenderer.Alpha = 0.8f;
        var splash = new GameObject("Splash").At(x, y).With(new SortingGroup { Layer = Layers.Flat, Order = order })
            .Add(wave.Object.At(0, -0.1f), new GameObject("Water").Add(water.Object.At(0, water.Size.Y / 2 - 0.2f)));
        sea.Add(splash);
        var column = water.Object.Parent!;
        Sequence.On(splash)
            .Append(column.ScaleTo(1, Grows).From(0.4f).With(Ease.OutBack))
            .Join(wave.Object.ScaleTo(1.5f, Grows + Stands + Fades).From(0.5f).With(Ease.OutQuad))
            .Insert(Grows, wave.SpriteRenderer.FadeTo(0, Stands + Fades))
            .Insert(Grows + Stands, water.SpriteRenderer.FadeTo(0, Fades))
            .Insert(Grows + Stands, column.ScaleYTo(0.5f, Fades).With(Ease.InQuad))
            .AppendCall(splash.Destroy);
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.StreakKnock);
    }

    /// <summary>A rock of this width goes under.</summary>
    public static void Spray(GameObject sea, float x, float y, float width)
    {
        const float Grows = 0.25f, Fades = 0.45f, Side = 0.42f;
        var spray = new GameObject("Spray").With(new SortingGroup { Layer = Layers.Flat, Order = AboveSwimmers / 4 });
        sea.Add(spray);
        Tween.Delay(Grows + Fades, spray.Destroy, spray);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            var puff = Kit.Picture("events/race/spray", 0.32f * width);
            spray.Add(puff.Object.At(x + side * Side * width, y));
            Sequence.On(puff.Object)
                .Append(puff.Object.ScaleTo(1, Grows).From(0.3f).With(Ease.OutBack))
                .Append(puff.Object.MoveLocalTo(new(x + side * Side * width * 1.25f, y + 0.25f, 0), Fades).With(Ease.OutQuad))
                .Join(puff.SpriteRenderer.FadeTo(0, Fades));
        }
    }

    /// <summary>Each of its pictures once, to be loaded ahead.</summary>
    public static GameObject All() => new GameObject("Water").Add(
        Kit.Picture("events/race/splash").Object, Kit.Picture("events/race/spray").Object, Kit.Picture("events/race/ring/front").Object);

    public static float Between(float low, float high) => float.Lerp(low, high, World.Current.Random.NextSingle());
}
