using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;

namespace Stage.Scenes;

/// <summary>What cars can show, one effect a car, and all bursts below them; again every two seconds.</summary>
public sealed class CarEffects : IStageScene
{
    private static readonly (string Name, Action<BoardItemVisualComponent> Play)[] Effects =
    [
        ("hint", static car => car.OnHintStarted(2, 0.8f)),
        ("tap", static car => { car.FlashGlow(); car.OnClickStretch(); }),
        ("glow", static car => car.GlowFade(0.4f, 0.9f, Color.Hex(0xFFF7AE), Curve.EaseInOut)),
        ("pop", static car => car.PlayFrontPivotScale()),
        ("shake", static car => car.PlayBodyXRotationShake(isIntroAnimation: false)),
        ("reveal", static car => car.PlayCurtainRevealAnimation()),
        ("nap", static car => { car.CollectibleDisabled(); car.EmojiNonCollectible(); }),
        ("peep", static car => { car.CollectibleDisabled(); car.EmojiNonCollectible(); car.Peep(); }),
        ("wake", static car => { car.CollectibleDisabled(); car.EmojiNonCollectible(); car.CollectibleEnabled(); car.EmojiCollectible(); }),
        ("smoke", static car => { car.ActivateSmoke(); car.PlaySmoke(); }),
    ];

    public void Build(Scene scene)
    {
        scene.Add(new GameObject("Camera").At(0, 0, -50.8f).With(new Camera { IsOrthographic = false, Lean = 0.27f }));
        var root = scene.Add(new GameObject("Board"));
        var outline = new BoardOutline(0, 0, 6, 9, static (_, _) => true);
        root.Add(BoardGround.New(outline, new Vector2(-2, -4), new Vector2(9, 14), WallStyle.Hedge, Vector2.Zero).At(-3, -4.5f));
        var strategies = new BoardItemStrategyPool();
        var cars = new CarVisuals(root, new BoardItemVisualConfig(), strategies);
        for (int i = 0; i < Effects.Length; i++)
            Add(root, cars, strategies, i);

        var particles = root.Add(new GameObject("Particles")).Add(new ParticleService(new ParticleServiceConfig()));
        particles.Initialize();
        Tween.Delay(2, () => PlayBursts(particles)).Loop(-1);
        PlayBursts(particles);
    }

    private static void PlayBursts(ParticleService particles)
    {
        particles.PlayMergeAt(new Vector3(-2, -2, -1), BasicCarType.Red);
        particles.PlayAvailableParticleTypeAt(ParticleType.BoxExplosionSprites, new Vector3(0, -2, -1));
        particles.PlayAvailableParticleTypeAt(ParticleType.BoxExplosionGlow, new Vector3(0, -2, -1), particles.GetRespectiveColorForType(BasicCarType.Blue));
        particles.PlayAvailableParticleTypeAt(ParticleType.CarSmoke, new Vector3(2, -2, -1));
    }

    private static void Add(GameObject root, CarVisuals cars, BoardItemStrategyPool strategies, int place)
    {
        var (name, play) = Effects[place];
        var view = BasicCarBoardItemView.Create((BasicCarType)place, new GamePlayItemColliderProvider());
        view.Object.Name = name;
        var car = new BasicCarBoardItem { BoardItemView = view };
        var visual = (BoardItemVisualComponent)cars.Create(view);
        car.AddComponent(visual);
        car.AddComponent(new BoardItemInteractionComponent(view) { EnableStrategy = strategies.BasicCarEnableStrategy });
        root.Add(view.Object.At(place % 5 * 1.4f - 2.8f, 3 - place / 5 * 2));
        Show();
        Tween.Delay(2, Show).Loop(-1);

        void Show()
        {
            visual.Initialize(car);
            visual.EmojiCollectible();
            visual.CollectibleEnabled();
            Tween.Delay(0.5f, () => play(visual));
        }
    }
}
