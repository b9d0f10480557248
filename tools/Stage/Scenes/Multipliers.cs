using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Home.Multipliers;
using Modules.Infrastructure;

namespace Stage.Scenes;

/// <summary>The rows of five places: at rest, moving on, falling back, and as warnings.</summary>
public sealed class Multipliers : IStageScene
{
    public void Build(Scene scene)
    {
        var root = new ScreenDesk(scene).Root;
        var key = Kit.Icon("icons/key", 2);
        Tween.Delay(0.5f, () =>
        {
            Hats(7.5f, hats => hats.SetPivotToIndex(2));
            Hats(5, hats => hats.PlayMultiplierIndexMoveAnimation(2, 3, loop: false));
            Hats(2.5f, hats => hats.PlayMultiplierIndexMoveAnimation(3, 0, loop: false));
            Hats(0, hats => hats.PlayMultiplierIndexMoveAnimation(4, 0, loop: true));
            Keys(-2, keys => keys.SetPivotToIndex(2));
            Keys(-3.5f, keys => keys.MovePivot(1));
            root.Add(key.Object.At(0, -5.5f));
            Keys(-7, keys => keys.PlayKeyBlazeAreYouSure(2, 0));
        });

        void Hats(float y, Action<StreakRaceAreYouSureAnimationView> play) => Show(StreakRaceAreYouSureAnimationView.Create(), y, play);

        void Keys(float y, Action<KeyBlazeAreYouSureAnimationView> play) => Show(KeyBlazeAreYouSureAnimationView.Create(key: key), y, play);

        void Show<T>(T row, float y, Action<T> play)
            where T : MultiplierRow
        {
            row.SetMultipliers([1, 2, 3, 4, 5]);
            root.Add(row.Object.At(0, y));
            play(row);
        }
    }
}
