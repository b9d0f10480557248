using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Sound;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.TowerWinStreak;

/// <summary>Units and seconds. Home waits for all of it.</summary>
public record LobbyIconCollectibleAnimationConfig
{
    public Vector3 InitialScale { get; init; } = new(0.5f);

    public Vector3 SpawnScale { get; init; } = Vector3.One;

    public float SpawnScaleDuration { get; init; } = 0.16f;

    public float FadeInDuration { get; init; } = 0.12f;

    public float IdleDuration { get; init; } = 0.05f;

    /// <summary>It swells before it shrinks on its way.</summary>
    public Vector3 JumpScale { get; init; } = new(0.6f);

    public float JumpScaleDuration { get; init; } = 0.4f;

    public float MoveDuration { get; init; } = 0.4f;

    public float LobbyIconScaleUpDuration { get; init; } = 0.06f;

    public float LobbyIconScaleAmount { get; init; } = 1.1f;

    public float LobbyIconScaleDownDuration { get; init; } = 0.1f;
}

/// <summary>Something that was won shows itself and flies into a button at home, which gives a start.</summary>
public class LobbyIconCollectibleAnimation(Image collectible, GameObject lobbyIcon, LobbyIconCollectibleAnimationConfig config) : Component
{
    private Vector3[] _pathPoints = [];

    /// <summary>Where it begins, and where its way bends; it ends at this component's place.</summary>
    public void CachePathPoints(params Vector3[] pathPoints) => _pathPoints = pathPoints;

    /// <summary>However it ends, nothing of it is left.</summary>
    public Sequence PlayAnimation()
    {
        collectible.SpriteRenderer.Alpha = 0;
        collectible.Object.At(_pathPoints[0].X, _pathPoints[0].Y).Transform.LocalScale = config.InitialScale;
        collectible.Object.SetActive(true);
        return Sequence.On(lobbyIcon)
            .Append(collectible.SpriteRenderer.FadeTo(1, config.FadeInDuration))
            .Join(collectible.Object.ScaleTo(config.SpawnScale, config.SpawnScaleDuration).With(Ease.OutBack))
            .AppendInterval(config.IdleDuration)
            .Append(collectible.Object.ScaleTo(config.JumpScale, config.JumpScaleDuration).With(Ease.InBack))
            .Join(collectible.Object.FollowLocalPath([.. _pathPoints[1..], Vector3.Zero], config.MoveDuration).With(Ease.InQuad))
            .AppendCall(Arrive)
            .Append(LobbyIconAnimation())
            .OnComplete(Settle).OnKill(Settle);
    }

    public Sequence LobbyIconAnimation() => Sequence.On(lobbyIcon)
        .Append(lobbyIcon.ScaleTo(config.LobbyIconScaleAmount, config.LobbyIconScaleUpDuration))
        .Append(lobbyIcon.ScaleTo(1, config.LobbyIconScaleDownDuration));

    protected override void OnCreated()
    {
        Object.Add(collectible.Object.With(new SortingGroup { Layer = Layers.Above }));
        collectible.Object.SetActive(false);
    }

    private void Arrive()
    {
        SignalBus.Get<PlaySoundEffect>().Invoke(SoundType.CoinCounts);
        lobbyIcon.Add(Kit.Scatter(1));
        collectible.Object.SetActive(false);
    }

    private void Settle()
    {
        if (IsDestroyed)
            return;
        collectible.Object.SetActive(false);
        lobbyIcon.Scaled(1);
    }
}
