using Engine.Scenes;

namespace BakedFluid;

/// <summary>Draws both shapes of a layer anew when something has changed, and once more in the frame after; otherwise they rest.</summary>
public sealed class WaterShapeAnimationRenderer(LiquidShapeCustomController front, LiquidShapeCustomController back) : Component, ILateFrameHook
{
    private bool _isAnimating;
    private bool _lastFrameIsAnimating;
    private bool _isUpdateNeeded = true;
    private bool _renderExtraOneFrame;

    /// <summary>Somebody has drawn both shapes in this frame already.</summary>
    public bool ForceRenderedThisUpdate { get; set; }

    public void StartedAnimation() => _isAnimating = true;

    public void StoppedAnimation() => _isAnimating = false;

    public void AnimateOneFrameForIdles() => UpdateNeededFromTheScripts();

    public void UpdateNeededFromTheScripts() => _isUpdateNeeded = true;

    public void OnLateFrame(float seconds)
    {
        bool hasChanged = _isUpdateNeeded || _isAnimating || _lastFrameIsAnimating;
        if (!ForceRenderedThisUpdate && (hasChanged || _renderExtraOneFrame))
        {
            front.Render();
            back.Render();
        }

        _renderExtraOneFrame = ForceRenderedThisUpdate || hasChanged;
        ForceRenderedThisUpdate = _isUpdateNeeded = false;
        _lastFrameIsAnimating = _isAnimating;
    }
}
