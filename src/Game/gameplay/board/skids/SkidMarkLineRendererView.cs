using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Motion;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>The marks of two wheels in one turn. It is free while it is hidden.</summary>
public sealed class SkidMarkLineRendererView(SkidType type, CarSkidMarkLineConfig config) : Component
{
    private readonly (LineRenderer Line, Vector3[] Positions)[] _lines =
        [Wheel(type.Track, config, -config.TrackWidth / 2), Wheel(type.Track, config, config.TrackWidth / 2)];

    public SkidMarkSumDirection Direction => type.Direction;

    public SkidMarkLengthType LengthType => type.LengthType;

    public static SkidMarkLineRendererView New(SkidType type, CarSkidMarkLineConfig config)
    {
        var view = new SkidMarkLineRendererView(type, config);
        var node = new GameObject($"Skid {type.Direction}").With(view);
        foreach (var (line, _) in view._lines)
            node.With(line);
        node.SetActive(false);
        return view;
    }

    /// <summary>Grows behind the car, stays a while and fades. The end of a level doesn't stop it: it would stay for ever.</summary>
    public void Play()
    {
        Tweens.KillAll(this);
        Object.SetActive(true);
        SetAlpha(1);
        Sequence.On(this)
            .Append(Tween.Number(0, 1, config.ProgressDuration, ShowPart))
            .AppendInterval(config.FadeDelay)
            .Append(Tween.Number(1, 0, config.FadeOutDuration, SetAlpha))
            .OnComplete(Hide)
            .Lasting();
    }

    public void Hide()
    {
        Tweens.KillAll(this);
        Object.SetActive(false);
    }

    private void ShowPart(float part)
    {
        foreach (var (line, positions) in _lines)
        {
            line.Points.Clear();
            int count = (int)(positions.Length * part);
            for (int i = 0; i < count; i++)
                line.Points.Add(positions[^(i + 1)]);
        }
    }

    private void SetAlpha(float alpha)
    {
        foreach (var (line, _) in _lines)
            line.Alpha = alpha;
    }

    /// <summary>Runs beside the car's own track.</summary>
    private static (LineRenderer Line, Vector3[] Positions) Wheel(Vector3[] track, CarSkidMarkLineConfig config, float side)
    {
        var positions = new Vector3[track.Length];
        for (int i = 0; i < track.Length; i++)
        {
            var along = Vector3.Normalize(track[Math.Min(i + 1, track.Length - 1)] - track[Math.Max(i - 1, 0)]);
            positions[i] = track[i] + new Vector3(-along.Y, along.X, 0) * side;
        }

        var line = new LineRenderer { Width = config.SkidLineWidth, Gradient = config.SkidLineGradient, Layer = Layers.Marks };
        line.Points.EnsureCapacity(track.Length);
        return (line, positions);
    }
}
