using Engine.Animation;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>How one thing comes and goes, in seconds.</summary>
public sealed record AnimationModel(
    float EnterDuration, float ExitDuration, float EnterDelay = 0, float ExitDelay = 0, Ease EnterEase = Ease.OutBack, Ease ExitEase = Ease.InBack);

public enum ButtonAnimationDirectionKind
{
    Down = 0,
    Right = 1,
    Left = 2,

    /// <summary>The outer ones to their sides, those in the middle down.</summary>
    Mix = 3,
}

/// <summary>Times and curves of all that slides when a level is interrupted or lost. Times in seconds.</summary>
public sealed class FailFlowAnimationConfig
{
    public static readonly FailFlowAnimationConfig Default = new();

    /// <summary>The player sees first what happened: lamps or a clock at 0:00, a bump, and the sigh at half a second.</summary>
    public float StuckReaction { get; init; } = 0.8f;

    public float LevelTextStuckHideDelay { get; init; }

    public float LevelTextQuitShowDelay { get; init; } = 0.1f;

    public float LevelTextStuckShowDelay { get; init; } = 0.25f;

    public float LevelTextQuitHideDelay { get; init; }

    public float LevelTextShowDuration { get; init; } = 0.45f;

    public float LevelTextHideDuration { get; init; } = 0.25f;

    public float LevelIntroduceDelay { get; init; } = 0.25f;

    public Curve LevelIntroduceAnimationCurve { get; init; } = Curve.Smooth((0, 0), (0.65f, 1.04f), (1, 1));

    public float BoosterQuitShowDelay { get; init; } = 0.1f;

    public float BoosterQuitHideDelay { get; init; }

    public ButtonAnimationDirectionKind BoosterButtonDirection { get; init; } = ButtonAnimationDirectionKind.Mix;

    public AnimationModel LeftBooster { get; init; } = new(0.3f, 0.3f, EnterDelay: 0.25f, EnterEase: Ease.InBack);

    public AnimationModel MiddleBooster { get; init; } = new(0.3f, 0.3f, ExitDelay: 0.05f, EnterEase: Ease.InBack);

    public AnimationModel RightBooster { get; init; } = new(0.3f, 0.3f, EnterEase: Ease.InBack);

    public float BoosterLevelEnterDuration { get; init; } = 0.45f;

    public float NormalFailFlowStuckPopupEntranceDelay { get; init; } = 0.1f;

    public AnimationModel StuckPopupHeader { get; init; } = new(0.4f, 0.22f, ExitEase: Ease.InQuad);

    public AnimationModel StuckPopupPlayOnButton { get; init; } = new(0.3f, 0.22f, ExitEase: Ease.InQuad);

    public AnimationModel StuckPopupGiveUpButton { get; init; } = new(0.3f, 0.22f, ExitEase: Ease.InQuad);

    public float MoveDownAnimationDuration { get; init; } = 0.34f;

    public float MoveDownAnimationDelay { get; init; }

    public AnimationModel StuckAreYouSure { get; init; } = new(0.42f, 0.34f);

    /// <summary>Falls into its place and bounces a little.</summary>
    public Curve StuckAreYouSureEnterAnimationCurve { get; init; } = Curve.Smooth((0, 0), (0.62f, 1.035f), (1, 1));

    public Curve StuckAreYouSureMoveDownAnimationCurve { get; init; } = Curve.Smooth((0, 0), (0.22f, -0.03f), (1, 1));

    public float StuckAreYouSureMoveDownDuration { get; init; } = 0.34f;

    public float StuckAreYouSureMoveDownDelay { get; init; }

    public float StuckAreYouSureContineBackgroundDelay { get; init; } = 0.12f;

    public float StuckAreYouSureContineBackgroundDuration { get; init; } = 0.2f;

    public AnimationModel TryAgain { get; init; } = new(0.32f, 0.16f);

    public float TryAgainInitialScale { get; init; } = 0.8f;

    public Curve TryAgainAnimationCurve { get; init; } = Curve.Smooth((0, 0), (0.6f, 1.25f), (1, 1));

    public float TryAgainQuitEnterDelay { get; init; } = 0.05f;

    public float TryAgainStuckEnterDelay { get; init; } = 0.15f;
}
