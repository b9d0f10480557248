using System.Numerics;

namespace Modules.Infrastructure;

/// <summary>The top of a scene's interface.</summary>
public interface IUIRoot
{
    void Initialize();

    void Show();

    void Hide();

    /// <summary>The view that its screens and pop-ups are made for.</summary>
    Vector2 View { get; }

    /// <summary>How much wider and higher the window's view is than the one that screens are made for.</summary>
    Vector3 GetScaleRatio();
}
