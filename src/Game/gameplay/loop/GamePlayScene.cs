using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Loop;

/// <summary>Loaded once behind home. It stays, hidden while home is shown.</summary>
public static class GamePlayScene
{
    public static void Build(Scene scene)
    {
        var camera = new Camera { IsOrthographic = false };
        var cameraController = new CameraController();
        var plane = new GameObject("Interface");
        var distance = new PerspectiveCameraDistanceController { Camera = camera, TargetUIParent = plane.Transform };
        var root = new PerspectiveUIRoot { Camera = camera, CameraDistanceController = distance };

        scene.Add(new GameObject("Camera").With(camera).With(cameraController).With(distance).Add(plane.With(root)));
        scene.Add(new GameObject("Play").With(new SceneContext()).With(new GamePlayContextInstaller
        {
            UIRoot = root,
            CameraController = cameraController,
            PerspectiveCameraDistanceController = distance,
        }));
    }
}
