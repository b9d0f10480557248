using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Hard levels are played at sunset, super hard ones at night. It lies on the ground only: cars keep their colours.</summary>
public sealed class Evening : Component
{
    private const float Seconds = 0.8f;
    private static readonly Vector2 Area = new(200, 26);

    public required SpriteRenderer Dusk { get; init; }

    public required SpriteRenderer Night { get; init; }

    public static GameObject Create()
    {
        var (dusk, night) = (Light("board/dusk"), Light("board/night"));
        return new GameObject("Evening").Add(new GameObject("Dusk").With(dusk), new GameObject("Night").With(night))
            .With(new Evening { Dusk = dusk, Night = night });
    }

    protected override void OnCreated() => SignalBus.Get<OnLevelStartedSignal>().Subscribe(OnLevelStarted);

    private void OnLevelStarted()
    {
        var difficulty = ContextsContainer.Get<ILevelManager>().CurrentLevel.LevelStats.GetLevelDifficulty();
        Fall(Dusk, difficulty == LevelDifficultyType.Hard);
        Fall(Night, difficulty == LevelDifficultyType.SuperHard);
    }

    private static void Fall(SpriteRenderer light, bool isOn)
    {
        Tweens.KillAll(light);
        light.IsVisible = isOn || light.Alpha > 0;
        light.FadeTo(isOn ? 1 : 0, Seconds).With(Ease.InOutSine).Lasting().OnComplete(() => light.IsVisible = isOn);
    }

    private static SpriteRenderer Light(string sprite) =>
        new() { Sprite = Art.Get(sprite), Size = Area, Layer = Layers.Marks - 1, Alpha = 0, IsVisible = false };
}
