/*
 * Checks how a car's visual component shows itself: brightness, face, snores, smoke and glow.
 * Create builds a car with its view and components and puts it into _car and _visual, so the tests
 * see only the newest car. They call the visual's methods directly and let Host run the clock
 * where an animation needs time before the values are read.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;

namespace Game.Tests.Gameplay.Board;

public sealed class CarLooksTests : GameTest
{
    private const float Dark = 0.2f;

    private BasicCarBoardItem _car = null!;
    private BoardItemVisualComponent _visual = null!;

    /// <summary>
    /// xUnit makes a new instance for each test case, so none inherits a car that another one
    /// changed.
    /// </summary>
    public CarLooksTests() => Create(hasFaces: true);

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, Dark)]
    public void Free_cars_are_awake_blocked_ones_asleep_or_without_faces_dark(bool hasFaces, float blocked)
    {
        Create(hasFaces);
        // With a face a blocked car keeps brightness 1 and only sleeps. Without one its brightness
        // has to tell, and drops to 0.2.
        Assert.Equal((blocked, false), (_visual.Material!.Value, _visual.Emoji!.IsAwake));

        _visual.CollectibleEnabled();
        _visual.EmojiCollectible();
        // Waking may take time, so half a second passes before the check. Falling asleep, further
        // down, is checked without a step and has to work at once.
        Host.Run(0.5);
        Assert.Equal((1, true), (_visual.Material.Value, _visual.Emoji.IsAwake));

        _visual.CollectibleDisabled();
        _visual.EmojiNonCollectible();
        Assert.Equal((blocked, false), (_visual.Material.Value, _visual.Emoji.IsAwake));
    }

    /// <summary>What rises would hang where the car was: the next board slides in, and a shuffle lifts all.</summary>
    [Fact]
    public void A_car_snores_only_where_it_stands_and_sleeps()
    {
        var (car, snores) = (_car.BoardItemView!.Transform, _visual.Emoji!.Snoozes!);
        _visual.EmojiNonCollectible();
        for (int frame = 0; frame < 1000; frame++)
        {
            // The car moves a little before each step, so no frame finds it standing, although it
            // sleeps all the while.
            car.Position += Vector3.UnitX * 0.01f;
            Host.Step();
            Assert.Equal(0, snores.Count);
        }

        Host.RunUntil(() => snores.Count > 0, 1);
        // More time with snores in the air, then waking has to remove them without a further step.
        Host.Run(1);
        _visual.EmojiCollectible();
        Assert.Equal(0, snores.Count);
    }

    [Fact]
    public void A_dark_car_does_not_flash()
    {
        Create(hasFaces: false);
        _visual.FlashGlow();
        // Short, so that the check falls where a flash would still be visible. After a long run it
        // would have faded and the test would prove nothing.
        Host.Run(0.05);
        Assert.Equal(Dark, _visual.Material!.Value);
    }

    [Fact]
    public void A_car_comes_back_clean_whatever_was_going_on_when_the_level_ended()
    {
        Create(hasFaces: false);
        _visual.CollectibleEnabled();
        // The car is fully bright first, so the dark value at the end can only come from the new
        // start.
        Host.Run(0.5);
        _visual.OnHintStarted(3, 0.8f);
        _visual.OnClickStretch();
        _visual.PlayFrontPivotScale();
        _visual.PlayCurtainRevealAnimation();
        _visual.ShadowFade(0, 0.1f);
        _visual.GlowFade(0.2f, 1, Color.White, Curve.EaseInOut);
        // Short as well: KillGameplay then cuts the tweens off on their way, and Initialize has to
        // clear whatever values they left.
        Host.Run(0.06);
        Tweens.KillGameplay();

        _visual.Dispose();
        _visual.Initialize(_car);

        Assert.Equal((Dark, 1, 0, 0), (_visual.Material!.Value, _visual.Material.ShadowAlpha, _visual.Glow!.Alpha, _visual.Hint!.Alpha));
        foreach (var pivot in new[] { _visual.VisualRootTransform!, _visual.FrontPivot!, _visual.LeftPivot!, _visual.RightPivot! })
            Assert.Equal(System.Numerics.Vector3.One, pivot.LocalScale);
        Assert.Equal(0, _visual.VisualRootTransform!.LocalPosition.Z);
    }

    [Theory]
    [InlineData(PathActionType.BoardToStack, VelocityState.Accelerate, true, true)]
    [InlineData(PathActionType.BoardToStack, VelocityState.BackwardsVelocity, true, false)]
    [InlineData(PathActionType.StackToBoardUndo, VelocityState.Accelerate, false, false)]
    [InlineData(PathActionType.MagnetCall, VelocityState.Accelerate, false, true)]
    public void Only_who_drives_forward_by_himself_smokes(PathActionType action, VelocityState velocity, bool atStart, bool onTheWay)
    {
        _visual.ActivateSmoke();
        // The action decides about the start and the state about the way. MagnetCall starts
        // without smoke and gets it on Accelerate; BoardToStack starts with it and loses it on
        // BackwardsVelocity.
        _visual.HandleSmokeOnActionType(action);
        Assert.Equal(atStart, _visual.SmokeParticles[0].IsPlaying);
        _visual.HandleSmokeOnState(velocity, action);
        Assert.Equal(onTheWay, _visual.SmokeParticles[0].IsPlaying);
    }
    private void Create(bool hasFaces)
    {
        var root = Scene.Add(new GameObject("Board"));
        var view = BasicCarBoardItemView.Create(BasicCarType.Red, new GamePlayItemColliderProvider());
        var config = new BoardItemVisualConfig { DisableCarDarkPercentage = Dark, IsEmojiEnabled = hasFaces };
        _visual = (BoardItemVisualComponent)new CarVisuals(root, config, new BoardItemStrategyPool()).Create(view);
        root.Add(view.Object);
        _car = new BasicCarBoardItem { BoardItemView = view };
        _car.AddComponent(_visual);
        _car.AddComponent(new BoardItemInteractionComponent(view));
        // Comes last, when the car has its view and both components.
        _visual.Initialize(_car);
    }
}
