using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Loading;

/// <summary>A sentence that rises over every screen, stays for a moment and fades. While one is shown others are dropped.</summary>
public abstract class Notice : Component
{
    private Sequence? _sequence;

    protected LoadingAnimationConfig Config { get; } = LoadingAnimationConfig.Default;

    private bool IsAnimationPlaying => _sequence is { IsAlive: true };

    protected void Play(string message, Vector3 from, Vector3 to)
    {
        if (IsAnimationPlaying)
            return;
        _sequence?.Kill();
        var text = Kit.AmountOnly(message, 1.1f);
        var notice = new GameObject(GetType().Name).At(from.X, from.Y).With(new SortingGroup { Layer = Layers.Above }).Add(text.Object);
        if (ContextsContainer.Get<IPopUpService>().GetParentTransform() is { } parent)
            parent.Object.Add(notice);
        else
            Object.Add(notice);

        float fadesAt = Math.Max(Config.NoInternetMoveDuration, Config.NoInternetFadeInDuration) + Config.NoInternetIdleDuration;
        _sequence = Sequence.On(notice)
            .Insert(0, notice.MoveLocalTo(to, Config.NoInternetMoveDuration).With(Config.NoInternetMoveCurve));
        foreach (var renderer in notice.GetAllBelow<Renderer>())
            _sequence.Insert(0, renderer.FadeTo(1, Config.NoInternetFadeInDuration).From(0))
                .Insert(fadesAt, renderer.FadeTo(0, Config.NoInternetFadeOutDuration));
        _sequence.Lasting().OnComplete(notice.Destroy).OnKill(notice.Destroy);
    }

    protected void Cancel() => _sequence?.Kill();

    protected override void OnDestroyed() => Cancel();
}

/// <summary>Something needs the internet and there is none.</summary>
public sealed class NoInternetConnectionTextManager : Notice
{
    private static readonly Vector3 InitialPosition = new(0, -1.2f, 0);
    private static readonly Vector3 FinalPosition = new(0, 0, 0);

    protected override void OnCreated()
    {
        SignalBus.Get<ShowNoConnectionTextSignal>().Subscribe(StartAnimation);
        SignalBus.Get<ContextChangedSignal>().Subscribe(Cancel);
    }

    protected override void OnDestroyed()
    {
        SignalBus.Get<ShowNoConnectionTextSignal>().Unsubscribe(StartAnimation);
        SignalBus.Get<ContextChangedSignal>().Unsubscribe(Cancel);
        base.OnDestroyed();
    }

    private void StartAnimation() => Play("No connection", InitialPosition, FinalPosition);
}

/// <summary>Why something can't be pressed yet, at its height.</summary>
public sealed class CustomWarningTextManager : Notice
{
    private const float PositionDifference = 1.2f;

    protected override void OnCreated()
    {
        SignalBus.Get<ShowCustomWarningTextSignal>().Subscribe(StartAnimation);
        SignalBus.Get<SceneIsChangingSignal>().Subscribe(Cancel);
    }

    protected override void OnDestroyed()
    {
        SignalBus.Get<ShowCustomWarningTextSignal>().Unsubscribe(StartAnimation);
        SignalBus.Get<SceneIsChangingSignal>().Unsubscribe(Cancel);
        base.OnDestroyed();
    }

    private void StartAnimation(string message, Vector3 position) =>
        Play(message, new Vector3(0, position.Y, 0), new Vector3(0, position.Y + PositionDifference, 0));
}
