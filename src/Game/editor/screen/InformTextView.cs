using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>The cat that tells the author what there is to tell, one thing after another.</summary>
public sealed class InformTextView : Component
{
    private const float Seconds = 2;
    private const int ShortText = 40;
    private const float SecondsPerLetter = 0.05f; // whoever is told why a board can't be played has to read more
    private const float LeastHeight = 0.8f;

    private readonly Queue<string> _informTextQueue = [];
    private bool _isShowing;

    public required Label MessageLabel { get; init; }

    /// <summary>Grows with the message, downward.</summary>
    public required Image Bubble { get; init; }

    /// <summary>Seen while there is something to tell.</summary>
    public required GameObject Speaker { get; init; }

    protected override void OnCreated()
    {
        Speaker.SetActive(false);
        SignalBus.Get<InformTextSignal>().Subscribe(Inform);
    }

    private void Inform(string text)
    {
        _informTextQueue.Enqueue(text);
        ShowNext();
    }

    private void ShowNext()
    {
        if (_isShowing || !_informTextQueue.TryDequeue(out string? text))
            return;
        _isShowing = true;
        MessageLabel.Text = text;
        float height = MathF.Max(LeastHeight, MessageLabel.Size.Y + 0.3f), drop = (height - LeastHeight) / 2;
        float scale = Bubble.Object.Parent!.Transform.LocalScale.Y;
        Bubble.SpriteRenderer.Size = Bubble.Size with { Y = height / scale };
        Bubble.Transform.LocalPosition = new Vector3(0, -drop / scale, 0);
        MessageLabel.Transform.LocalPosition = new Vector3(0, -drop, 0);
        Speaker.SetActive(true);
        float seconds = Seconds + Math.Max(0, text.Length - ShortText) * SecondsPerLetter;
        Tween.Delay(seconds, End, this).Lasting(); // a test that begins ends all other motion
    }

    private void End()
    {
        _isShowing = false;
        Speaker.SetActive(false);
        ShowNext();
    }
}
