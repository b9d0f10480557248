using System.Numerics;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Scenery;

/// <summary>Is there only while the window is so many times wider than the view: what nobody sees need not be loaded.</summary>
public sealed class WideWindowOnly(float widerThan) : Component, IScalable
{
    public bool IsScalable => true;

    public void Scale(Vector3 scaleRatio) => Object.SetActive(scaleRatio.X > widerThan);
}
