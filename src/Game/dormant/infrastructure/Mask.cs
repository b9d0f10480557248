using System.Numerics;
using Engine.Rendering;

namespace Modules.Infrastructure;

/// <summary>A window that only lets things below its group be seen through it.</summary>
public sealed class Mask : UIElement
{
    private SpriteMask? _mask;

    public SpriteMask SpriteMask => _mask ??= Object.Get<SpriteMask>()!;

    public override Vector2 Size
    {
        get
        {
            var scale = Transform.Scale;
            return (SpriteMask.Size ?? SpriteMask.Sprite?.Size ?? default) * new Vector2(scale.X, scale.Y);
        }
    }

    /// <summary>Multiplies the present scale.</summary>
    public void Scale(Vector3 ratio) => Transform.LocalScale *= ratio with { Z = 1 };
}
