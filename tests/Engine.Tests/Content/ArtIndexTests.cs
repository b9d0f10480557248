using System.Numerics;
using Engine.Content;
using Engine.Tests.Storage;
using Xunit;

namespace Engine.Tests.Content;

public sealed class ArtIndexTests : IDisposable
{
    private static readonly SpriteEntry Star = new("icons/star", 8, 4, 16, 12, new(1.6f, 1.2f), new(0.5f, 0.25f), new(0.1f, 0.2f, 0.3f, 0.4f), new(0, 0.15f));
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void Pictures_are_found_whatever_the_case_of_the_letters()
    {
        Write("one", Star);
        Write("two", Star with { Name = "board/tree" });

        var art = ArtIndex.Open(_folder["."]);

        var star = art["Icons/STAR"];
        Assert.Equal(("icons/star", new Vector2(1.6f, 1.2f), new Vector2(0.5f, 0.25f), new Margins(0.1f, 0.2f, 0.3f, 0.4f), new Vector2(0, 0.15f)),
            (star.Name, star.Size, star.Pivot, star.Slices, star.Lift));
        Assert.Equal((new Vector2(0.25f, 0.25f), new Vector2(0.75f, 1)), (star.Low, star.High));
        Assert.NotSame(star.Page, art["board/tree"].Page);
        Assert.False(art.TryGet("icons/sun", out _));
        Assert.Contains("icons/sun", Assert.Throws<KeyNotFoundException>(() => art["icons/sun"]).Message, StringComparison.Ordinal);
    }

    [Fact]
    public void Two_pictures_of_one_name_are_an_error()
    {
        Write("one", Star);
        Write("two", Star with { Name = "ICONS/star" });

        Assert.Throws<InvalidDataException>(() => ArtIndex.Open(_folder["."]));
    }

    [Fact]
    public void Pixels_come_back_level_by_level()
    {
        Write("one", Star);
        var levels = new List<(int, int, int, byte)>();

        ArtPage.Open(_folder["one.page"]).Read((level, _, width, rows, pixels) => levels.Add((level, width, rows, pixels[^1])));

        Assert.Equal([(0, 32, 16, 7), (1, 16, 8, 8)], levels);
    }

    private void Write(string page, SpriteEntry sprite)
    {
        using var file = File.Create(_folder[page + ".page"]);
        ArtPage.Write(file, 32, 16, false, [sprite], [Level(32 * 16, 7), Level(16 * 8, 8)]);
    }

    private static byte[] Level(int pixels, byte value) => Enumerable.Repeat(value, pixels * 4).ToArray();
}
