using Engine.Rendering;
using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Gives an item a colour of a palette.</summary>
public sealed class ColorComponent : IComponent
{
    private ColorAndColorId? _colorAndColorId;

    public event Action<ColorAndColorId>? OnColorChangedEvent;

    /// <summary>Plain black until one is set.</summary>
    public ColorAndColorId ColorAndColorId => _colorAndColorId ?? new ColorAndColorId { Color = Color.Black };

    public ColorId ColorId => ColorAndColorId.ColorId;

    public void SetColor(ColorAndColorId colorAndColorId)
    {
        _colorAndColorId = colorAndColorId;
        OnColorChangedEvent?.Invoke(colorAndColorId);
    }
}
