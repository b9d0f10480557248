using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

public enum TextSequenceFontType
{
    YellowPlain = 0,
    YellowFrontBlueBackGround = 1,
    BeigeFrontYellowBackGround = 2,
}

/// <summary>One look of a banner: texts that lie on each other and all say the same.</summary>
public sealed record TextSequenceFonts(TextSequenceFontType FontType, IReadOnlyList<TextRenderer> Texts);

/// <summary>How the letters of a banner pop up. Curves run from 0 to 1, times in seconds.</summary>
public sealed class TextSequenceAnimationConfig
{
    public static readonly TextSequenceAnimationConfig Default = new();

    public float ScaleDuration { get; init; } = 0.34f;

    public float DelayBetweenLetters { get; init; } = 0.055f;

    /// <summary>Multiplies the delay along the text: its end comes a little faster.</summary>
    public Curve DelayBetweenLettersCurve { get; init; } = Curve.Lines((0, 1), (1, 0.7f));

    public Vector3 LetterStartScale { get; init; } = new(0.2f, 0.2f, 1);

    public Vector3 TargetScale { get; init; } = Vector3.One;

    public Curve ScaleCurve { get; init; } = Curve.Smooth((0, 0), (0.55f, 1.22f), (0.8f, 0.96f), (1, 1));

    /// <summary>Lifts the letter, in units.</summary>
    public Curve MoveCurve { get; init; } = Curve.Smooth((0, -0.3f), (0.5f, 0.2f), (1, 0));
}

/// <summary>A few words of triumph on a bow. Their letters pop up one after another, each out of its own middle.</summary>
public sealed class TextSequenceAnimator : Component
{
    private const int LongestWithFullBow = 16;
    private const float LettersToFlattest = 10;

    private IReadOnlyList<TextRenderer> _activeTextMeshes = [];
    private float _time = float.PositiveInfinity;

    public TextSequenceAnimationConfig Config { get; init; } = TextSequenceAnimationConfig.Default;

    /// <summary>The bow over the width of the text, from 0 to 1.</summary>
    public Curve VertexCurve { get; init; } = Curve.Smooth((0, 0), (0.25f, 0.75f), (0.5f, 1), (0.75f, 0.75f), (1, 0));

    /// <summary>The bow's height for short texts.</summary>
    public float YCurveScalingMax { get; init; } = 0.6f;

    /// <summary>And for long ones.</summary>
    public float YCurveScalingMin { get; init; } = 0.4f;

    public required IReadOnlyList<TextSequenceFonts> TextSequenceFonts { get; init; }

    public void SetText(string text, TextSequenceFontType fontType)
    {
        ToggleTexts(false);
        _activeTextMeshes = TextSequenceFonts.First(fonts => fonts.FontType == fontType).Texts;
        _time = float.PositiveInfinity;
        foreach (var mesh in _activeTextMeshes)
        {
            mesh.Text = text;
            mesh.Warp = (character, corners) => Shape(mesh, character, corners);
        }

        ToggleTexts(true);
    }

    /// <summary>Hides the letters and lets them pop up. Plays by itself, or as a part of the caller's sequence.</summary>
    public Sequence MoveAndScale()
    {
        int count = _activeTextMeshes.Count == 0 ? 0 : _activeTextMeshes.Max(mesh => mesh.Text.Length);
        float seconds = count == 0 ? 0 : StartOf(_activeTextMeshes[0].Text, count) + Config.ScaleDuration;
        _time = 0;
        return Sequence.On(Object).Append(Tween.Number(0, seconds, seconds, time => _time = time, Object))
            .OnComplete(Rest).OnKill(Rest);
    }

    public void MoveAndScaleText() => MoveAndScale();

    public void ToggleTexts(bool show)
    {
        foreach (var mesh in _activeTextMeshes)
            mesh.Object.SetActive(show);
    }

    private void Rest() => _time = float.PositiveInfinity;

    private void Shape(TextRenderer mesh, int character, Span<Vector3> corners)
    {
        Bend(mesh, corners);
        if (!float.IsFinite(_time))
            return;
        var middle = (corners[0] + corners[1] + corners[2] + corners[3]) / 4;
        float passed = (_time - StartOf(mesh.Text, character)) / Config.ScaleDuration;
        float progress = Math.Clamp(passed, 0, 1);
        var scale = passed < 0 ? Vector3.Zero : Vector3.Lerp(Config.LetterStartScale, Config.TargetScale, Config.ScaleCurve.At(progress));
        var lift = new Vector3(0, Config.MoveCurve.At(progress), 0);
        foreach (ref var corner in corners)
            corner = middle + (corner - middle) * scale + lift;
    }

    /// <summary>The letter stands on the bow, at a right angle to it.</summary>
    private void Bend(TextRenderer mesh, Span<Vector3> corners)
    {
        const float Step = 0.01f;
        var (min, max) = mesh.Bounds;
        float width = max.X - min.X;
        float flatness = Math.Clamp((mesh.Text.Length - LongestWithFullBow) / LettersToFlattest, 0, 1);
        float height = float.Lerp(YCurveScalingMax, YCurveScalingMin, flatness);
        var foot = new Vector3((corners[1].X + corners[3].X) / 2, mesh.Caret(0).Y, 0);
        float at = (foot.X - min.X) / width;
        float rise = height * VertexCurve.At(at);
        float slope = (height * VertexCurve.At(at + Step) - height * VertexCurve.At(at - Step)) / (2 * Step * width);
        var turn = Matrix4x4.CreateRotationZ(MathF.Atan(slope));
        foreach (ref var corner in corners)
            corner = Vector3.Transform(corner - foot, turn) + foot + new Vector3(0, rise, 0);
    }

    /// <summary>When a letter begins. Blanks take no time.</summary>
    private float StartOf(string text, int character)
    {
        float start = 0;
        for (int i = 0; i < character && i < text.Length; i++)
            if (!char.IsWhiteSpace(text[i]))
                start += Config.DelayBetweenLetters * Config.DelayBetweenLettersCurve.At(i / (float)text.Length);
        return start;
    }
}
