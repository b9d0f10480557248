using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>Hands out keys; one that is done comes back by itself.</summary>
public sealed class CarKeyFactory(GameObject root, CarKeyConfig config)
    : BaseViewFactory<CarKeyView>(new FactoryTemplate(PlainKey, () => CarKeyView.New(root, config)))
{
    public const int PlainKey = 1;

    public CarKeyConfig Config => config;

    protected override int InitialSize => 0;
}
