using Modules.Infrastructure;

namespace Game.Tests.Infrastructure;

public sealed class FormattingTests
{
    [Theory]
    [InlineData(0, "Finished")]
    [InlineData(75, "01:15")]
    [InlineData(3599, "59:59")]
    [InlineData(3600, "1h 0m")]
    [InlineData(86400, "1d 0h")]
    [InlineData(93900, "1d 2h")]
    public void Watch(int seconds, string text) => Assert.Equal(text, TimeFormatter.FormatDigitalWatchDuration(seconds));

    [Theory]
    [InlineData("0:00:00", "Finished")]
    [InlineData("0:00:00.5", "0sec")]
    [InlineData("0:00:45", "45sec")]
    [InlineData("2:00:00", "2h")]
    [InlineData("2:00:30", "2h 30sec")]
    [InlineData("1.00:05:00", "1d 5m")]
    public void Short(string duration, string text) =>
        Assert.Equal(text, TimeFormatter.ShortFormat(TimeSpan.Parse(duration, System.Globalization.CultureInfo.InvariantCulture)));

    [Theory]
    [InlineData("0:00:00", "Finished")]
    [InlineData("1.02:05:09", "26:05:09")]
    public void Stopwatch(string duration, string text) =>
        Assert.Equal(text, TimeFormatter.FormatDuration(TimeSpan.Parse(duration, System.Globalization.CultureInfo.InvariantCulture)));

    [Theory]
    [InlineData(999, "999")]
    [InlineData(1234567, "1\u00A0234\u00A0567")]
    [InlineData(-1000, "-1\u00A0000")]
    public void Coins(int number, string text) => Assert.Equal(text, PriceFormatter.FormatNumberWithSpaces(number));

    [Theory]
    [InlineData(null, "")]
    [InlineData("$ 1.99", "$ 1.99")]
    [InlineData("₺ 29,99", "29,99 TL")]
    [InlineData("29,99 ₺", "29,99 TL")]
    [InlineData("₺1₺2", "₺1₺2")]
    public void Lira(string? price, string text) => Assert.Equal(text, PriceFormatter.ConvertToTurkishLira(price));
}
