/*
 * Gives the play button its level and slides the parts of the page out and in. Initialize must
 * come first, as it fetches the timings and two of the resting places. HideUI notes the other
 * three and moves everything out, and ShowUI brings all five back to the noted places. Both return
 * their sequence, so that the caller can join it with its own.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.Application.Player;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.Home.Play;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Screen;

/// <summary>Keeps the play button at the player's level and moves the edges of the home page.</summary>
public sealed class HomeController : Component
{
    private HomeAnimationsConfig _homeAnimationsConfig = null!;
    private Vector3 _topUiInitialPosition;
    private Vector3 _playButtonRootInitialPosition;
    private Vector3 _iconsLeftInitialPosition;
    private Vector3 _iconsRightInitialPosition;
    private Vector3 _progressPanelInitialPosition;

    /// <summary>The picture behind the page. What moves in it belongs to it, so that another one can take its place.</summary>
    public required GameObject Picture { get; init; }

    /// <summary>At the upper left, for the player's own picture.</summary>
    public required GameObject ProfilePlace { get; init; }

    public required Transform TopUi { get; init; }

    public required Transform IconsLeft { get; init; }

    public required Transform IconsRight { get; init; }

    public required Transform ProgressPanel { get; init; }

    public required Transform PlayButtonRoot { get; init; }

    public required PlayButtonContainer PlayButtonContainer { get; init; }

    /// <summary>
    /// HomeOrthoUIRoot calls this from its own Initialize. The counters and the play button must
    /// stand at their resting places by then, since these are read just once.
    /// </summary>
    public void Initialize()
    {
        _homeAnimationsConfig = ContextsContainer.Get<HomeAnimationsConfig>();
        _topUiInitialPosition = TopUi.LocalPosition;
        _playButtonRootInitialPosition = PlayButtonRoot.LocalPosition;
    }

    /// <summary>
    /// Call it while the icons and the progress panel are at rest: where they stand now is where
    /// ShowUI will return them.
    /// </summary>
    public Sequence HideUI()
    {
        (_iconsLeftInitialPosition, _iconsRightInitialPosition) = (IconsLeft.LocalPosition, IconsRight.LocalPosition);
        _progressPanelInitialPosition = ProgressPanel.LocalPosition;
        // In a wide window it is further to the edge.
        var way = Object.GetAbove<IUIRoot>()!.GetScaleRatio() * _homeAnimationsConfig.UIOutsideOffset;
        // With an offset of 5 and a window twice as wide as the view, the icons move 10 units
        // aside. The counters and the progress panel leave upwards, the play button downwards.
        var (aside, up) = (new Vector3(way.X, 0, 0), new Vector3(0, way.Y, 0));
        return Sequence.On(Object)
            .Append(Out(TopUi, _topUiInitialPosition + up))
            .Join(Out(IconsLeft, _iconsLeftInitialPosition - aside))
            .Join(Out(IconsRight, _iconsRightInitialPosition + aside))
            .Join(Out(PlayButtonRoot, _playButtonRootInitialPosition - up))
            .Join(Out(ProgressPanel, _progressPanelInitialPosition + up));
    }

    /// <summary>
    /// Needs a HideUI before it, which notes the places of the icons and the panel. The signal
    /// waits for the end, when the buttons have stopped moving.
    /// </summary>
    public Sequence ShowUI() => Sequence.On(Object)
        .Append(In(TopUi, _topUiInitialPosition))
        .Join(In(IconsLeft, _iconsLeftInitialPosition))
        .Join(In(IconsRight, _iconsRightInitialPosition))
        .Join(In(PlayButtonRoot, _playButtonRootInitialPosition))
        .Join(In(ProgressPanel, _progressPanelInitialPosition))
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
    /// Asks the services afresh each time, so a level just won counts at once, and takes the
    /// difficulty for that very level, so the two always match.
    /// </summary>
    internal static (int Level, LevelDifficultyType Difficulty) PlayerLevel()
    {
        int level = ContextsContainer.Get<IPlayerService>().GetLevel();
        return (level, ContextsContainer.Get<ILevelModelService>().GetLevelDifficulty(level));
    }

    /// <summary>
    /// The default curve dips to -0.06 after a quarter of the time, so on a way of 5 units a part
    /// first draws back by 0.3.
    /// </summary>
    private ValueTween Out(Transform part, Vector3 place) =>
        part.Object.MoveLocalTo(place, _homeAnimationsConfig.UIHideDuration).With(_homeAnimationsConfig.UIHideCurve);

    /// <summary>
    /// Here the default curve reaches 1.05 at 70% of the time: after a way of 5 units a part
    /// overshoots by 0.25 and settles back.
    /// </summary>
    private ValueTween In(Transform part, Vector3 place) =>
        part.Object.MoveLocalTo(place, _homeAnimationsConfig.UIShowDuration).With(_homeAnimationsConfig.UIShowCurve);
}
