using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Teaching;
using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Loop;

/// <summary>Loaded once behind home, without being seen. It stays, hidden while home is shown.</summary>
public static class GamePlayScene
{
    private const float LeanOfCamera = 0.27f;

    public static void Build(Scene scene)
    {
        var camera = new Camera { IsOrthographic = false, Lean = LeanOfCamera, IsEnabled = false };
        var cameraController = new CameraController();
        var plane = new GameObject("Interface plane");
        var distance = new PerspectiveCameraDistanceController { Camera = camera, TargetUIParent = plane.Transform };
        var cat = NappingCat.Create(out var nappingCat);
        var ui = new GamePlayUI { Camera = camera, CameraDistanceController = distance, Cat = nappingCat };
        var uiParent = new GameplayUIParent();
        var stackView = new StackView();
        var superUndoView = new SuperUndoBoardView();
        var items = new GameObject("Board");
        var particles = new ParticleService(new ParticleServiceConfig());
        var skidMarks = new CarSkidMarkLineService(new CarSkidMarkLineConfig());
        var screenEdges = new ScreenEdgeDetector { Camera = camera };
        float roadTop = new BoardPositionManager().AreaMin.Y;
        var haze = new Haze(roadTop);
        var plainGround = HolderGround.Plain(WallStyles.Chosen).At(0, roadTop);
        var road = new WindowGround(screenEdges, area => HolderGround.New(area.Width, roadTop - area.Min.Y, WallStyles.Chosen))
        {
            Behind = plainGround,
        };
        var ground = new GameObject("Ground").With(new Evening(camera, haze, plainGround)).With(stackView).With(superUndoView).With(new CalmOfBoard()).Add(
            plainGround,
            new GameObject("Road").At(0, roadTop).With(road).Add(cat.At(HolderGround.CatPlace.X, HolderGround.CatPlace.Y)),
            new GameObject("Haze").With(haze),
            items,
            new GameObject("Particles").With(particles),
            new GameObject("Skid marks").With(skidMarks),
            new GameObject("Lessons").Scaled(distance.BoardReferenceDistance / distance.UIParentDistance).With(new TutorialScenery()));
        ui.ElementsOutsideOfRoot.Add(ground);

        scene.Add(new GameObject("Play")
            .With(new SceneContext())
            .With(new GamePlayContextInstaller
            {
                GamePlayUI = ui,
                GameplayUIParent = uiParent,
                CameraController = cameraController,
                PerspectiveCameraDistanceController = distance,
                StackView = stackView,
                SuperUndoBoardView = superUndoView,
                BoardItemRoot = items,
                ParticleService = particles,
                CarSkidMarkLineService = skidMarks,
                ScreenEdgeDetector = screenEdges,
                Road = road,
            }));
        scene.Add(new GameObject("Camera rig").At(0, 0, -distance.BoardReferenceDistance).Add(
            new GameObject("Camera").With(camera).With(cameraController).With(distance).With(screenEdges).Add(
                plane.Add(new GameObject("Interface").With(ui), new GameObject("Pop-ups").With(uiParent)))));
        scene.Add(ground);
    }
}
