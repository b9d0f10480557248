using System.Numerics;
using Engine.Animation;
using Engine.Hosting;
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

    protected void Play(UIElement text, Vector3 from, Vector3 to, float extraSeconds = 0)
    {
        if (IsAnimationPlaying)
            return;
        _sequence?.Kill();
        var notice = InterfacePlane.Add(new GameObject(GetType().Name).At(from.X, from.Y).Add(text.Object));

        float fadesAt = Math.Max(Config.NoInternetMoveDuration, Config.NoInternetFadeInDuration) + Config.NoInternetIdleDuration + extraSeconds;
        _sequence = Sequence.On(notice)
            .Insert(0, notice.MoveLocalTo(to, Config.NoInternetMoveDuration).With(Config.NoInternetMoveCurve));
        foreach (var renderer in notice.GetAllBelow<Renderer>())
            _sequence.Insert(0, renderer.FadeTo(1, Config.NoInternetFadeInDuration).From(0))
                .Insert(fadesAt, renderer.FadeTo(0, Config.NoInternetFadeOutDuration));
        _sequence.Lasting().OnComplete(notice.Destroy).OnKill(notice.Destroy);
    }

    protected static UIElement Words(string message) => Kit.AmountOnly(message, 1.1f);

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

    private void StartAnimation() => Play(Words("No connection"), InitialPosition, FinalPosition);
}

/// <summary>Progress can't be saved: said once, since the player can do something about it and play on meanwhile.</summary>
public sealed class UnsavedTextManager : Notice, IFrameHook
{
    private const float ReadingSeconds = 3;

    private static readonly Vector3 From = new(0, 2.8f, 0);
    private static readonly Vector3 To = new(0, 4, 0);

    private bool _isTold;

    public void OnFrame(float seconds)
    {
        if (_isTold || !World.Current.Settings.IsSavingInVain || ContextsContainer.HomeContext is null)
            return;
        _isTold = true;
        Play(Card(), From, To, ReadingSeconds);
    }

    private static Image Card()
    {
        var text = Kit.Text("Your progress can't be saved.\nIs the disk full?");
        return Kit.Sliced("ui/bubble", text.Size.X + 0.9f, text.Size.Y + 0.8f).With(text, 0, 0.04f);
    }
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

    private void StartAnimation(string message, Vector3 position) =>
        Play(Words(message), new Vector3(0, position.Y, 0), new Vector3(0, position.Y + PositionDifference, 0));
}
