/*
 * Provides the level editor's colour swatches, a button for drawing items and the signals that
 * carry editor input. A swatch announces its colour over the SignalBus when clicked or selected,
 * and hears from there how often the colour is used. The controller holds the selected colour and
 * destroys the swatches in its list when it is destroyed itself.
 */
using System.Globalization;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>A swatch: a colour that can be picked, and how often the board has it.</summary>
public sealed class ColorPaletteView : Button
{
    /// <summary>
    /// Never null at the start, so a swatch can be clicked or counted before SetColor has run.
    /// </summary>
    private ColorAndColorId _colorAndColorId = new();

    public required Image Image { get; init; }

    public required Label UsageAmount { get; init; }

    public void OnClick() => SignalBus.Get<ColorIsChangedSignal>().Invoke(_colorAndColorId);

    /// <summary>
    /// Selecting a swatch counts as clicking it, so both ways send the same signal.
    /// </summary>
    public override void OnSelectSuccess() => OnClick();

    public Engine.Rendering.Color GetColor() => _colorAndColorId.Color;

    public void SetColor(ColorAndColorId colorAndColorId)
    {
        // Identifier and colour are kept together: the picture needs the colour, the usage count
        // is looked up by the identifier.
        _colorAndColorId = colorAndColorId;
        Image.SpriteRenderer.Color = colorAndColorId.Color;
    }

    /// <summary>
    /// A colour without an entry shows 0, so the sender may leave out colours that the board lacks.
    /// </summary>
    public void SetUsageAmount(Dictionary<ColorId, int> amountByColors) => SetUsageAmount(amountByColors.GetValueOrDefault(_colorAndColorId.ColorId));

    public void SetUsageAmount(int amount) => UsageAmount.Text = amount.ToString(CultureInfo.InvariantCulture);

    protected override void OnCreated()
    {
        base.OnCreated();
        SignalBus.Get<SetColorUsageAmountSignal>().Subscribe(SetUsageAmount);
        // A reloaded level makes the old counts void; they read 0 until new amounts are sent.
        SignalBus.Get<LevelReloadedSignal>().Subscribe(Reset);
    }

    private void Reset() => SetUsageAmount(0);
}

/// <summary>Keeps the swatches.</summary>
public sealed class ColorPaletteController : Component
{
    private readonly List<ColorPaletteView> _colorPaletteViews = [];

    public ColorId SelectedColor { get; set; }

    public void SelectColor(ColorId color) => SelectedColor = color;

    protected override void OnDestroyed()
    {
        _colorPaletteViews.ForEach(swatch => swatch.Object.Destroy());
        _colorPaletteViews.Clear();
    }
}

/// <summary>Draws items of any kind, by its number.</summary>
public sealed class DrawBoardItemInputButton(int boardItemId) : ToolButton(EditorInputType.DrawBoardItem)
{
    /// <summary>
    /// The number given at construction travels with the signal, so one class serves all kinds of
    /// item.
    /// </summary>
    public override void OnClick() => SignalBus.Get<DrawBoardItemInputSignal>().Invoke(boardItemId);
}

public sealed class BlockInputSignal : Signal<object>;

public sealed class UnBlockInputSignal : Signal<object>;

public sealed class EditorGetColorOfCell : Signal<System.Numerics.Vector3>;

public sealed class EditorAddCellSignal : Signal<System.Numerics.Vector3>;

public sealed class EditorClearCellSignal : Signal<System.Numerics.Vector3>;
