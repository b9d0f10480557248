using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Sits above all that lies on the ground. Hard levels are played at sunset, super hard ones at night.</summary>
public sealed class Evening(Camera camera, Haze haze, GameObject plainGround) : Component
{
    public GroundLight Light { get; private set; } = GroundLight.Afternoon;

    protected override void OnCreated() => SignalBus.Get<OnLevelStartedSignal>().Subscribe(OnLevelStarted);

    private void OnLevelStarted()
    {
        var light = Light = GroundLight.Of(ContextsContainer.Get<ILevelManager>().CurrentLevel.LevelStats.GetLevelDifficulty());
        camera.Sun = light.Sun;
        haze.Light = light;
        foreach (var painting in Object.GetAllBelow<PaintingRenderer>())
            painting.Finish = light.Paint;
        foreach (var plain in plainGround.GetAllBelow<SpriteRenderer>(includeInactive: true))
            plain.Material = light.Paint;
    }
}
