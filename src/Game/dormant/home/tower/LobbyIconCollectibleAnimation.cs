using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Sound;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.TowerWinStreak;

/// <summary>Units and seconds.</summary>
public record LobbyIconCollectibleAnimationConfig
{
    public Vector3 InitialScale { get; init; } = new(0.5f);

    public Vector3 SpawnScale { get; init; } = Vector3.One;

    public float SpawnScaleDuration { get; init; } = 0.2f;

    public float FadeInDuration { get; init; } = 0.15f;

    public float IdleDuration { get; init; } = 0.1f;

    public Vector3 JumpScale { get; init; } = new(0.7f);

    public float JumpScaleDuration { get; init; } = 0.3f;

    public float MoveDuration { get; init; } = 0.5f;

    public float LobbyIconScaleUpDuration { get; init; } = 0.08f;

    public float LobbyIconScaleAmount { get; init; } = 1.16f;

    public float LobbyIconScaleDownDuration { get; init; } = 0.14f;
}

/// <summary>Something that was won shows itself and flies into an icon at home, which gives a start.</summary>
/// <param name="way">Where it begins, and where its way bends; it ends at the icon.</param>
public class LobbyIconCollectibleAnimation(Image collectible, GameObject lobbyIcon, Vector3[] way, LobbyIconCollectibleAnimationConfig config) : Component
{
    public Sequence PlayAnimation()
    {
        collectible.SpriteRenderer.Alpha = 0;
        collectible.Object.At(way[0].X, way[0].Y).Transform.LocalScale = config.InitialScale;
        collectible.Object.SetActive(true);
        return Sequence.On(lobbyIcon)
            .Append(collectible.SpriteRenderer.FadeTo(1, config.FadeInDuration))
            .Join(collectible.Object.ScaleTo(config.SpawnScale, config.SpawnScaleDuration).With(Ease.OutBack))
            .AppendInterval(config.IdleDuration)
            .Append(collectible.Object.ScaleTo(config.JumpScale, config.JumpScaleDuration).With(Ease.OutQuad))
            .Join(collectible.Object.FollowLocalPath([.. way[1..], Vector3.Zero], config.MoveDuration).With(Ease.InQuad))
            .AppendCall(Arrive)
            .Append(LobbyIconAnimation())
            .OnComplete(Hide);
    }

    public Sequence LobbyIconAnimation() => Sequence.On(lobbyIcon)
        .Append(lobbyIcon.ScaleTo(config.LobbyIconScaleAmount, config.LobbyIconScaleUpDuration))
        .Append(lobbyIcon.ScaleTo(1, config.LobbyIconScaleDownDuration));

    protected override void OnCreated()
    {
        Object.Add(collectible.Object);
        Hide();
    }

    private void Arrive()
    {
        SignalBus.Get<PlaySoundEffect>().Invoke(SoundType.CoinCounts);
        lobbyIcon.Add(Kit.Scatter(1));
        Hide();
    }

    private void Hide() => collectible.Object.SetActive(false);
}
