/*
 * Shows the next level's number and difficulty on the play button, animates the change to another
 * level, and starts the level on a tap. SetButton writes the look, the text and the tags;
 * OnEnabled and Prepare call it at once, while PlayLevelTextChangeAnimations calls it in the
 * middle of its sequence. PlayButtonTemplate builds the parts and ties the button's tap to
 * EnterLevel.
 */
using System.Globalization;
using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.GamePlay.UI;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Contexts.Home.Screen;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Play;

/// <summary>Says which level is next and how hard it is, and starts it when there is a life for it.</summary>
public sealed class PlayButtonContainer : Component
{
    private static readonly Vector3 LevelTextPosition = Vector3.Zero;
    /// <summary>
    /// Moves the text down to make room for the tag at the upper edge.
    /// </summary>
    private static readonly Vector3 LevelTextPositionBelowTag = new(0, -0.198f, 0);

    public required PlayButton Button { get; init; }

    public required Transform LevelText { get; init; }

    /// <summary>Hangs on the button's upper edge.</summary>
    public required GameObject TagPivot { get; init; }

    public required GameObject HardTag { get; init; }

    public required GameObject SuperHardTag { get; init; }

    public required ParticleEmitter LoadParticles { get; init; }

    public required ParticleEmitter HitParticles { get; init; }

    public required ParticleEmitter TagHitParticles { get; init; }

    public PlayButtonAnimationConfig Anim { get; init; } = new();

    /// <summary>
    /// Sets every part that depends on the difficulty, in both directions, so it can follow any
    /// earlier state: going from Hard to Regular hides the tag and moves the text back up.
    /// </summary>
    public void SetButton(int level, LevelDifficultyType difficultyType)
    {
        var face = Button.Look();
        face.Wear(PlayButtonTemplate.Look(difficultyType.ToMood()));
        face.Text = string.Format(CultureInfo.InvariantCulture, "Level {0}", level);
        LevelText.LocalPosition = difficultyType == LevelDifficultyType.Regular ? LevelTextPosition : LevelTextPositionBelowTag;
        // The pivot holds both tags, so switching it off hides them together; the two lines below
        // choose which one shows while it is on.
        TagPivot.SetActive(difficultyType != LevelDifficultyType.Regular);
        HardTag.SetActive(difficultyType == LevelDifficultyType.Hard);
        SuperHardTag.SetActive(difficultyType == LevelDifficultyType.SuperHard);
    }

    /// <summary>
    /// Shows the level without animation and clears particles left over from an earlier run, so
    /// that a new sequence starts from an empty picture.
    /// </summary>
    public void Prepare(int level, LevelDifficultyType levelDifficulty)
    {
        SetButton(level, levelDifficulty);
        LoadParticles.StopAndClear();
        HitParticles.StopAndClear();
        TagHitParticles.StopAndClear();
    }

    /// <summary>
    /// Takes the level to turn to, not the one on show. The button keeps its old face until the
    /// sequence calls SetButton, by default at 0.62 s, while the button is springing outwards.
    /// </summary>
    public Sequence PlayLevelTextChangeAnimations(int level, LevelDifficultyType levelDifficulty)
    {
        // Judged by the new level, since by the time the tag turns SetButton has already put the
        // new tag in place. With the defaults both fall on 0.62 s, so the tag appears as it begins
        // to swing.
        bool hasTag = levelDifficulty != LevelDifficultyType.Regular;
        return Sequence.On(Object)
            .Insert(Anim.IncreaseButtonTime, Object.ScaleTo(Anim.IncreaseButtonScaleTo, Anim.IncreaseButtonDuration)
                .From(new Vector3(Anim.IncreaseButtonScaleFrom)).With(Anim.IncreaseButtonCurve))
            .InsertCall(Anim.IncreaseLoadParticlesTime, LoadParticles.Play)
            .InsertCall(Anim.IncreaseTextChangeTime, () => SetButton(level, levelDifficulty))
            .InsertCall(Anim.IncreaseHitParticlesTime, HitParticles.Play)
            .InsertCall(hasTag ? Anim.IncreaseTextChangeTime : Anim.IncreaseTextChangeTime2, TagHitParticles.Play)
            .Insert(hasTag ? Anim.IncreaseTagTime : Anim.IncreaseTagTime2, hasTag
                ? TurnTag(Anim.IncreaseTagRotationFrom, Anim.IncreaseTagRotationTo, Anim.IncreaseTagDuration, Anim.IncreaseTagCurve)
                : TurnTag(Anim.IncreaseTagRotationFrom2, Anim.IncreaseTagRotationTo2, Anim.IncreaseTagDuration2, Anim.IncreaseTagCurve2));
    }

    /// <summary>
    /// Only checks that one life is there; none is taken here.
    /// </summary>
    public void EnterLevel()
    {
        if (ContextsContainer.Get<InventoryService>().DoesEnoughVisibleCurrency(CurrencyType.Life, 1))
        {
            // Input goes off before the scene change is queued, so that a second tap can't queue
            // it again. Without a life it stays on, because the player has to use the refill
            // pop-up.
            SignalBus.Get<DisableInputSignal>().Invoke();
            SignalBus.Get<PlayPressedSignal>().Announce();
            CommandExecutor.QueueCommand(CommandPool.GetCommand<HomeSceneToGamePlaySceneCommand>());
        }
        else
            SignalBus.Get<OpenPopUpSignal>().Invoke(new RefillPopupArguments(RefillPopUpOpenReason.LobbyPlayButton));
    }

    /// <summary>
    /// Reads the level anew whenever the component is enabled, so the button is right without an
    /// animation too.
    /// </summary>
    protected override void OnEnabled()
    {
        var (level, difficulty) = HomeController.PlayerLevel();
        SetButton(level, difficulty);
    }

    /// <summary>
    /// Turns the pivot and not a tag, so the same tween serves whichever of the two is active.
    /// </summary>
    private Tween TurnTag(float from, float to, float seconds, Curve curve) =>
        Tween.Number(from, to, seconds, degrees => TagPivot.Transform.LocalEulerAngles = new Vector3(0, 0, degrees), TagPivot)
            .From(from).With(curve);
}
