using System.Numerics;
using Engine.Animation;
using Engine.Hosting;
using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Ads.Local;

/// <summary>
/// A few seconds of rest that fill the window. Like any ad it stands outside the game: it has a camera of its own, far from
/// everything else, and takes its touches itself, because the game's are blocked meanwhile.
/// </summary>
public sealed class AdBreak : Component, IFrameHook
{
    private const float Seconds = 5;
    private const float FarAway = 1000;

    private readonly TaskCompletionSource<AdEnd> _end = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private float _time;
    private bool _isPressed;

    private AdBreak()
    {
    }

    public Task<AdEnd> End => _end.Task;

    public required GameObject Panel { get; init; }

    public required Camera Camera { get; init; }

    public required Button CloseButton { get; init; }

    public required ProgressBar Progress { get; init; }

    public static AdBreak Create(AdFormat format)
    {
        var camera = new Camera();
        var progress = Kit.Progress(7, 0);
        var close = Kit.CloseButton(() => { });
        var panel = Kit.Panel("Short break",
            Kit.Stage(Sleeper("turquoise", 2.9f), Sleeper("yellow", 2.4f), Sleeper("red", 2.4f)),
            Kit.Text(format == AdFormat.Rewarded
                ? "Sit back for a moment.\nYour reward is on its way." : "Sit back for a moment.\nThen the road is yours again."),
            progress);
        var adBreak = new AdBreak { Panel = panel.Object, Camera = camera, CloseButton = close, Progress = progress };
        close.OnSelectSuccessEvent += () => adBreak._end.TrySetResult(AdEnd.ClosedEarly);
        new GameObject("Ad").At(FarAway, 0).With(adBreak).With(new SortingGroup { Layer = Layers.Loading })
            .Add(
                new GameObject("Camera").At(0, 0, -10).With(camera),
                new GameObject("Interface").With(new OrthoUIRoot { Camera = camera })
                    .Add(Kit.Filling(Kit.Sliced("ui/white", Kit.View.X, Kit.View.Y)).Object, Kit.Dimmer().Object, panel.Object, close.Object.At(4.6f, 8.8f)));
        return adBreak;
    }

    private static HeroCar Sleeper(string paint, float width) => Kit.HeroCar(paint, width, isAsleep: true);

    protected override void OnEnabled() => PopUpMotion.Come(Panel).Lasting();

    public void OnFrame(float seconds)
    {
        _time += seconds;
        Progress.Value = _time / Seconds;
        if (_time >= Seconds)
            _end.TrySetResult(AdEnd.Watched);
        var pointer = World.Current.Pointer;
        if (pointer.Phase is not (PointerPhase.Began or PointerPhase.Ended or PointerPhase.Cancelled))
            return;
        bool isOver = CloseButton.IsIntersectsRay(Camera.ScreenToRay(pointer.Position));
        if (pointer.Phase == PointerPhase.Began && isOver)
            CloseButton.OnTouchDown(Vector2.Zero);
        else if (_isPressed && isOver && pointer.Phase == PointerPhase.Ended)
            CloseButton.OnTouchUp(Vector2.Zero);
        else if (_isPressed)
            CloseButton.OnTouchCancel(Vector2.Zero);
        _isPressed = pointer.Phase == PointerPhase.Began && isOver;
    }
}
