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

    /// <summary>The item may be tapped: bright and awake.</summary>
    void CollectibleEnabled();

    /// <summary>Blocked: darker and asleep.</summary>
    void CollectibleDisabled();

    void EmojiCollectible();

    void EmojiNonCollectible();

    void FlashGlow();

    void OnClickStretch();

    void ActivateSmoke();

    void DeactivateSmoke();

    /// <summary>No new smoke; what is in the air runs out.</summary>
    void StopSmoke();

    void HandleSmokeOnState(VelocityState velocityState, PathActionType actionType);

    void HandleSmokeOnActionType(PathActionType actionType);

    /// <summary>Holds the shadow for a moment while the car turns.</summary>
    void ShadowFixedRotation();

    /// <summary>Keeps the shadow on the ground while the car is lifted.</summary>
    void ProjectShadowOnElevation(float duration);

    void ShadowFade(float target, float duration);

    void GlowFade(float duration, float endValue, Color color, Curve curve);

    void PlayFrontPivotScale();

    void PlayBodyXRotationShake(bool isIntroAnimation);

    void ResetBodyRotation();

    void OnHintStarted(int hintCount, float duration);

    void OnHintStopped();
}
