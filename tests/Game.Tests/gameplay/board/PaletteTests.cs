using Engine.Rendering;
using Modules.Contexts.GamePlay.Board;

namespace Game.Tests.Gameplay.Board;

public sealed class PaletteTests : GameTest
{
    private readonly ColorService _colors = new(
        Palette(2, (ColorId.BLACK, 0x101010), (ColorId.RED, 0xFF0000)), Palette(3, (ColorId.PINK, 0xFF80FF), (ColorId.RED, 0xC00000)));

    [Fact]
    public void Colours_are_found_by_id_and_by_how_many_there_are()
    {
        Assert.Equal(Color.Hex(0xFF0000), _colors.GetColorAndColorIdFromId(ColorId.RED).Color);
        Assert.Equal(Color.Hex(0xC00000), _colors.GetColor(ColorId.RED, 3));
        Assert.Equal(Color.White, _colors.GetColor(ColorId.PINK, 2));
        Assert.Equal(ColorId.PINK, _colors.GetColorAndColorId(ColorId.WINE, 3, [ColorId.WINE, ColorId.BROWN], recalculateColors: true).ColorId);
        Assert.Equal(Color.Hex(0x101010), _colors.GetBlackColorAndColorId()?.Color);
    }

    [Fact]
    public void The_last_colour_is_counted_from_the_end()
    {
        var (red, pink) = (new ColorAndColorId(), new ColorAndColorId());
        Assert.Equal(2, ColorAndColorIdHelper.GetHeightOfLastColor([pink, red, pink, pink]));
        Assert.Equal(2, ColorAndColorIdHelper.GetHeightOfLastColor([red, red]));
    }

    private static ColorPalette Palette(int count, params (ColorId Id, int Color)[] colors) =>
        new(count, [.. colors.Select(color => new ColorConfig(new ColorAndColorId { ColorId = color.Id, Color = Color.Hex(color.Color) }))]);
}
