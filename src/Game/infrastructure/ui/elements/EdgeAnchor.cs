using System.Numerics;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>Keeps what is below its object at the upper (1) or lower (-1) edge of the window while that is higher than the view.</summary>
public sealed class EdgeAnchor(int side) : Component, IScalable
{
    public bool IsScalable => true;

    public void Scale(Vector3 scaleRatio) =>
        Transform.LocalPosition = new Vector3(0, side * Math.Max(0, scaleRatio.Y - 1) * Kit.View.Y / 2, 0);
}
