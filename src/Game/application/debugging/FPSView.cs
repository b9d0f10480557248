using System.Globalization;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Debugging;

/// <summary>Counts the frames that took too long, on the screen on which it was switched on.</summary>
public sealed class FPSView : Component, IFrameHook
{
    private const float _frameRatio1ThatCountsAsSpike = 55;
    private const float _frameRatio2ThatCountsAsSpike = 45;
    private static readonly TextLook Look = new(0.36f, TextLook.Outlined(0xFFFFFF, 0x2C1D52));

    private readonly Label _spike1 = Kit.Text("", Look), _spike2 = Kit.Text("", Look), _elapsedTime = Kit.Text("", Look);
    private DateTime _last;
    private double _elapsed;
    private int _spikes1, _spikes2;

    /// <summary>Shows it, or takes it away.</summary>
    public static void Toggle()
    {
        if (InterfacePlane.Screen?.GetBelow<FPSView>() is { } shown)
            shown.Object.Destroy();
        else
            InterfacePlane.Add(new GameObject("Frames").At(0, -6.95f).With(new FPSView()));
    }

    public void OnFrame(float seconds)
    {
        // Game time moves in equal steps, however long a frame takes.
        var now = World.Current.Clock.UtcNow;
        double frame = (now - _last).TotalSeconds;
        _last = now;
        _elapsed += frame;
        _spikes1 += frame >= 1 / _frameRatio1ThatCountsAsSpike ? 1 : 0;
        _spikes2 += frame >= 1 / _frameRatio2ThatCountsAsSpike ? 1 : 0;
        Write();
    }

    protected override void OnCreated() => Object.Add(_spike1.Object.At(0, 0.4f), _spike2.Object, _elapsedTime.Object.At(0, -0.4f));

    protected override void OnEnabled() => _last = World.Current.Clock.UtcNow;

    private void Write()
    {
        _spike1.Text = string.Create(CultureInfo.InvariantCulture, $"Spike1 Below {_frameRatio1ThatCountsAsSpike} FPS : {_spikes1}");
        _spike2.Text = string.Create(CultureInfo.InvariantCulture, $"Spike2 Below {_frameRatio2ThatCountsAsSpike} FPS: {_spikes2}");
        _elapsedTime.Text = string.Create(CultureInfo.InvariantCulture, $"Elapsed Time: {_elapsed:0.0}");
    }
}
