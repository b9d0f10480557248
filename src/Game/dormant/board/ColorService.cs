using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Board;

public sealed record ColorConfig(ColorAndColorId ColorAndColorId);

/// <summary>The colours for boards with so many of them.</summary>
public sealed record ColorPalette(int ColorCount, IReadOnlyList<ColorConfig> ColorConfigs);

/// <summary>Finds colours in the palettes.</summary>
public sealed class ColorService(params ColorPalette[] colorPalettes) : Component, IService
{
    public ColorAndColorId GetColorAndColorIdFromId(ColorId colorId) => Find(colorPalettes, colorId) ?? new ColorAndColorId();

    /// <param name="colorId">The wanted colour.</param>
    /// <param name="colorCount">Chooses the palette when colours are dealt anew.</param>
    /// <param name="usedColorIds">Colours in use: each takes the palette's colour at its own place.</param>
    /// <param name="recalculateColors">Deals them anew.</param>
    public ColorAndColorId GetColorAndColorId(ColorId colorId, int colorCount, List<ColorId> usedColorIds, bool recalculateColors)
    {
        if (!recalculateColors)
            return GetColorAndColorIdFromId(colorId);
        var palette = Array.Find(colorPalettes, palette => palette.ColorCount == colorCount);
        return palette?.ColorConfigs[usedColorIds.IndexOf(colorId)].ColorAndColorId ?? new ColorAndColorId();
    }

    public ColorAndColorId? GetBlackColorAndColorId() => Find(colorPalettes[..1], ColorId.BLACK);

    public Color GetColor(ColorId colorId, int colorCount) =>
        Find(colorPalettes.Where(palette => palette.ColorCount == colorCount), colorId)?.Color ?? Color.White;

    private static ColorAndColorId? Find(IEnumerable<ColorPalette> palettes, ColorId colorId) => palettes
        .SelectMany(palette => palette.ColorConfigs)
        .FirstOrDefault(config => config.ColorAndColorId.ColorId == colorId)?.ColorAndColorId;
}
