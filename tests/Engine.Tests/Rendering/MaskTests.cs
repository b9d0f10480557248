using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Xunit;

namespace Engine.Tests.Rendering;

public sealed class MaskTests
{
    private static readonly Sprite White = new("white", new ArtPage("page", 10, 10), 0, 0, 10, 10) { Size = Vector2.One };

    // A list 4 wide and 6 high, scaled to half; in it, at its right edge, a window of one unit square that is turned and far behind.
    [Theory]
    [InlineData(0, 0, true, false)]
    [InlineData(0.9f, 1.4f, true, false)]
    [InlineData(1.1f, 0, false, false)]
    [InlineData(0.9f, 0, true, true)]
    [InlineData(0.7f, 0.2f, true, false)]
    [InlineData(1.1f, 0.1f, false, false)]
    public void A_place_is_allowed_where_all_masks_above_are_open(float x, float y, bool isInList, bool isInWindow)
    {
        var row = new GameObject("row");
        var icon = new GameObject("icon");
        var window = new GameObject("window").At(2, 0, 50).With(new MaskGroup()).With(new SpriteMask { Sprite = White }).Add(icon);
        window.Transform.LocalEulerAngles = new Vector3(0, 0, 45);
        _ = new GameObject("list").Scaled(0.5f).With(new MaskGroup())
            .Add(new GameObject("shape").With(new SpriteMask { Sprite = White, Size = new Vector2(4, 6) }), row.Add(window));

        Assert.Equal(isInList, MaskGroup.Allows(row, new Vector3(x, y, 0)));
        Assert.Equal(isInWindow, MaskGroup.Allows(icon, new Vector3(x, y, 0)));
    }

    [Fact]
    public void Nothing_is_allowed_through_a_mask_that_is_closed()
    {
        var shape = new GameObject("shape").With(new SpriteMask { Sprite = White });
        var list = new GameObject("list").With(new MaskGroup()).Add(shape);
        Assert.True(MaskGroup.Allows(list, default));

        shape.Transform.LocalScale = new Vector3(0, 1, 1);
        Assert.False(MaskGroup.Allows(list, default));

        list.Get<MaskGroup>()!.IsEnabled = false;
        Assert.True(MaskGroup.Allows(list, default));
    }
}
