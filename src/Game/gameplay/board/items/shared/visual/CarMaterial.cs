using Engine.Rendering;
using Modules.Contexts.GamePlay.Board;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>The paint of one car.</summary>
public sealed class CarMaterial(MeshRenderer body, CarPaint paint)
{
    private float _value;

    /// <summary>Brightness: 0 is a blocked car's paint, 1 full colour; above that it flashes.</summary>
    public float Value
    {
        get => _value;
        set
        {
            _value = value;
            CarLook.Paint(body, paint, value);
        }
    }

    /// <summary>How much of its shadow is seen.</summary>
    public float ShadowAlpha
    {
        get => body.ShadowAlpha;
        set => body.ShadowAlpha = value;
    }
}
