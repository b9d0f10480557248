/*
 * Slides the top and the play button off the home page and back, and passes the player's level
 * with its difficulty to the play button. Initialize has to come first, because HideUI and ShowUI
 * compute their targets from the resting positions it stores and take their timing from the
 * configuration it fetches.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Player;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.UI;

/// <summary>Keeps the play button at the player's level and moves the edges of the home page.</summary>
public sealed class HomeController : Component
{
    private HomeAnimationsConfig _homeAnimationsConfig = null!;
    private Vector3 _topUiInitialPosition;
    private Vector3 _playButtonRootInitialPosition;

    public required Transform TopUi { get; init; }

    public required Transform PlayButtonRoot { get; init; }

    public required PlayButtonContainer PlayButtonContainer { get; init; }

    public void Initialize()
    {
        _homeAnimationsConfig = ContextsContainer.Get<HomeAnimationsConfig>();
        // Read while the parts stand at rest. Running this again after a hide would make the
        // outside place the new resting place.
        _topUiInitialPosition = TopUi.LocalPosition;
        _playButtonRootInitialPosition = PlayButtonRoot.LocalPosition;
    }

    public Sequence HideUI()
    {
        // The top goes up by the offset and the play button down by it, at the same time. With an
        // offset of 5, a top at y 8 ends at 13 and a button at -4 ends at -9. As the stored
        // positions are the base, a second call doesn't push them further.
        var way = new Vector3(0, _homeAnimationsConfig.UIOutsideOffset, 0);
        return Sequence.On(Object)
            .Append(Out(TopUi, _topUiInitialPosition + way))
            .Join(Out(PlayButtonRoot, _playButtonRootInitialPosition - way));
    }

    /// <summary>
    /// The signal is raised once the slide is complete, not when it begins; HideUI raises none.
    /// </summary>
    public Sequence ShowUI() => Sequence.On(Object)
        .Append(In(TopUi, _topUiInitialPosition))
        .Join(In(PlayButtonRoot, _playButtonRootInitialPosition))
        .OnComplete(SignalBus.Get<LobbyButtonStateChangedSignal>().Invoke);

    public void PrepareHomeUi()
    {
        var (level, difficulty) = PlayerLevel();
        PlayButtonContainer.SetButton(level, difficulty);
    }

    public void PrepareHomeUiForQuit()
    {
        var (level, difficulty) = PlayerLevel();
        PlayButtonContainer.Prepare(level, difficulty);
    }

    public Sequence PlayLevelTextChangeAnimations()
    {
        var (level, difficulty) = PlayerLevel();
        return PlayButtonContainer.PlayLevelTextChangeAnimations(level, difficulty);
    }

    /// <summary>
    /// Asks the services on each call, so the result follows the player's progress. The difficulty
    /// is looked up for the level just read, which keeps the pair consistent.
    /// </summary>
    internal static (int Level, LevelDifficultyType Difficulty) PlayerLevel()
    {
        int level = ContextsContainer.Get<IPlayerService>().GetLevel();
        return (level, ContextsContainer.Get<ILevelModelService>().GetLevelDifficulty(level));
    }

    private ValueTween Out(Transform part, Vector3 place) =>
        part.Object.MoveLocalTo(place, _homeAnimationsConfig.UIHideDuration).With(_homeAnimationsConfig.UIHideCurve);

    private ValueTween In(Transform part, Vector3 place) =>
        part.Object.MoveLocalTo(place, _homeAnimationsConfig.UIShowDuration).With(_homeAnimationsConfig.UIShowCurve);
}
