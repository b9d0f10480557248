using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Reward;

/// <summary>Any picture, for one flight in an <see cref="IconStream"/>.</summary>
public sealed class FlyingIcon : BasicView
{
    public override int Id { get; set; }

    /// <summary>Over all screens and pop-ups.</summary>
    public static FlyingIcon Create(Image picture)
    {
        var icon = new FlyingIcon();
        InterfacePlane.Add(new GameObject("Flying").With(icon).Add(picture.Object));
        return icon;
    }

    public override void Initialize()
    {
    }

    public override void Dispose() => Object.Destroy();
}
