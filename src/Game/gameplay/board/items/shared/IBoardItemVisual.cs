using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Motion;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>The effects that the rest of the game may ask of an item's looks. What an item has no part for does nothing.</summary>
public interface IBoardItemVisual : IComponent
{
    /// <summary>Scale pivots at the left, right and front end of the body, and the root of all that is drawn.</summary>
    Transform? LeftPivot { get; }

    Transform? RightPivot { get; }

    Transform? FrontPivot { get; }

    Transform? VisualRootTransform { get; }

    /// <summary>The item may be tapped: bright.</summary>
    void CollectibleEnabled();

    /// <summary>Blocked: darker, unless a face tells it.</summary>
    void CollectibleDisabled();

    void EmojiCollectible();

    void EmojiNonCollectible();

    /// <summary>One eye opens to see who taps.</summary>
    void Peep();

    /// <summary>Something great happened beside it.</summary>
    /// <param name="height">Seen from above, a quarter of it.</param>
    void Hop(float height, float delay);

    /// <summary>Bumps against the next one and gives up.</summary>
    void Sigh(float bumpAfter, float sighAfter);

    /// <summary>The car drives off to another place beside it: its body follows in its own time.</summary>
    void SlideTo(float x);

    /// <summary>Ends the snoring that hangs in the air.</summary>
    void Hush();

    void FlashGlow();

    void OnClickStretch();

    void ActivateSmoke();

    void DeactivateSmoke();

    /// <summary>No new smoke; what is in the air runs out.</summary>
    void StopSmoke();

    /// <summary>Wheels that bite: a breath or two of dust.</summary>
    void PuffOut();

    /// <summary>The car turns on the spot to set off. Its body rolls into the new heading meanwhile.</summary>
    /// <param name="heading">In degrees.</param>
    void RollInto(float heading);

    void HandleSmokeOnState(VelocityState velocityState, PathActionType actionType);

    void HandleSmokeOnActionType(PathActionType actionType);

    /// <summary>The shadow itself always lies on the ground below the item, whichever way that turns or flies.</summary>
    /// <param name="target">From 0 (none) to 1 (all of it).</param>
    void ShadowFade(float target, float duration);

    void GlowFade(float duration, float endValue, Color color, Curve curve);

    void PlayFrontPivotScale();

    void PlayBodyXRotationShake(bool isIntroAnimation);

    /// <summary>A tunnel that gives something free.</summary>
    void PlayDownCenterPivotScale();

    /// <summary>The curtain over the item went up. A tap reaches it when it is there.</summary>
    Sequence PlayCurtainRevealAnimation();

    /// <summary>Ends whatever the body does.</summary>
    void ResetBodyTransform();

    void ResetBodyRotation();

    void ResetBodyPosition();

    void OnHintStarted(int hintCount, float duration);

    void OnHintStopped();
}
