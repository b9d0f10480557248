using Engine.Scenes;
using Modules.Contexts.Application.Inventory;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>The four boosters of the play screen, from left to right.</summary>
public sealed class BoosterButtonsContainer : Component
{
    private readonly BoosterButton[] _buttons = [new UndoButton(), new ShuffleButton(), new SuperUndoButton(), new MagnetButton()];

    /// <param name="places">They slide with what stands on them.</param>
    public BoosterButtonsContainer(params ReadOnlySpan<GameObject> places)
    {
        for (int i = 0; i < _buttons.Length; i++)
            places[i].Add(_buttons[i].Build());
    }

    public BoosterButton GetBoosterButton(CurrencyType booster) => Array.Find(_buttons, button => button.CurrencyType == booster)!;
}
