using Engine.Content;
using Xunit;

namespace Engine.Tests.Content;

public sealed class EncodedPictureTests
{
    private const string PngHead = "89504E470D0A1A0A0000000D49484452";
    private const string PngEnd = "0000000049454E44AE426082";

    /// <summary>What lies between is unpacked by the window.</summary>
    [Theory]
    [InlineData(PngHead + "000000D2000001A40802" + PngEnd, 210, 420)]
    [InlineData(PngHead + "000000D2000001A40802", 0, 0)]    // half a download
    [InlineData("FFD8" + "FFE00004ABCD" + "FFC2001108" + "01A4" + "00D2" + "03", 210, 420)]
    [InlineData(PngHead + "00010000000100000802" + PngEnd, 0, 0)]    // would fill 16 GB
    [InlineData(PngHead + "80000001000000010802" + PngEnd, 0, 0)]
    [InlineData("FFD8FFE0FFFFABCD0000000000000000", 0, 0)]
    [InlineData("3C68746D6C3E", 0, 0)]
    [InlineData("", 0, 0)]
    public void A_picture_from_outside_has_a_sane_size_or_is_none(string bytes, int width, int height)
    {
        var picture = EncodedPicture.Read("photo", Convert.FromHexString(bytes));
        Assert.Equal((width, height), (picture?.Width ?? 0, picture?.Height ?? 0));
    }
}
