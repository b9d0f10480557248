using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>What went wrong, at a glance.</summary>
internal static class StuckPictures
{
    private const int Places = HolderRules.StackCapacity;
    private const int WayOut = 3;

    /// <summary>The player's own seven cars, and which three would go.</summary>
    public static UIElement FullHolder(IReadOnlyList<StackItem> cars)
    {
        var street = Picture("scene/street");
        for (int i = 0; i < Math.Min(cars.Count, Places); i++)
            if (cars[i].BoardItem.GetComponent<BasicCarColorComponent>() is { } color)
                street.With(Icon($"car/car-{color.GetCarType()}", 1.13f), PlaceX(i), 1.11f);
        for (int i = Places - WayOut; i < Places; i++)
        {
            var arrow = Icon("icons/arrow-down", 0.8f);
            arrow.Object.Add(new Beckons((i - Places + WayOut) * 0.12f));
            street.With(Icon("board/mat", 1.2f), PlaceX(i), -1.35f).With(arrow, PlaceX(i), -0.2f);
        }

        return Window(street);
    }

    public static UIElement Alarm()
    {
        var clock = Clock(3.4f);
        clock.Object.Add(new Rings());
        return Stage(clock);
    }

    private static float PlaceX(int place) => -4.1f + 0.71f + 1.13f * place;

    /// <summary>Nods downwards again and again.</summary>
    private sealed class Beckons(float delay) : Component
    {
        protected override void OnStarted() => Sequence.On(Object)
            .AppendInterval(delay)
            .Append(Object.MoveLocalYTo(-0.3f, 0.28f).With(Ease.OutQuad))
            .Append(Object.MoveLocalYTo(0, 0.32f).With(Ease.InQuad))
            .AppendInterval(0.7f - delay)
            .Loop(-1);
    }

    private sealed class Rings : Component
    {
        protected override void OnStarted() => Sequence.On(Object)
            .AppendInterval(0.5f)
            .Append(Object.PunchRotation(new(0, 0, 11), 0.6f))
            .AppendInterval(0.5f)
            .Loop(-1);
    }
}
