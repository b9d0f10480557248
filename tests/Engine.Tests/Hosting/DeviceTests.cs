using Engine.Hosting;
using Xunit;

namespace Engine.Tests.Hosting;

public sealed class DeviceTests
{
    [Theory]
    [InlineData("https://example.org/terms", true)]
    [InlineData("http://example.org/terms", false)]
    [InlineData("file:///bin/sh", false)]
    [InlineData("calculator:run", false)]
    public void Only_safe_pages_leave_the_game(string address, bool isOpened)
    {
        using var host = new HeadlessHost();
        var opened = new List<string>();
        host.World.Device.PageOpened += page => opened.Add(page.AbsoluteUri);

        var error = Record.Exception(() => host.World.Device.OpenPage(address));

        Assert.Equal(isOpened, error is null);
        Assert.Equal(isOpened ? [address] : [], opened);
    }
}
