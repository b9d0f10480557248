using Modules.Contexts.Application.Phone;

namespace Game.Tests.Application;

public sealed class PhoneTests : GameTest
{
    [Fact]
    public void The_terms_are_asked_for_once()
    {
        int asked = 0;
        var service = new TermsAndConditionsService(() =>
        {
            asked++;
            return World.Time.NextFrame();
        });
        Assert.True(Host.Await(service.RequestTermsAndConditions()));
        Assert.True(Host.Await(service.RequestTermsAndConditions()));
        Assert.Equal(1, asked);
    }

    [Fact]
    public void A_report_about_the_machine_keeps_its_secret()
    {
        string report = DeviceUtil.GetDeviceInfoFromDevice().ToString();
        Assert.Contains($"Screen Width: {World.Screen.Width}", report);
        Assert.DoesNotContain(World.Device.UniqueId, report);
    }
}
