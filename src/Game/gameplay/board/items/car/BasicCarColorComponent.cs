using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.BoardItems;

public sealed class BasicCarColorComponent(BasicCarType basicCarType) : IComponent
{
    public BasicCarType GetCarType() => basicCarType;
}
