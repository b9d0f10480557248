using System.Globalization;
using Engine.Hosting;
using Modules.Contexts.Application.Backend;

namespace Modules.Contexts.Application.Phone;

public static class DeviceUtil
{
    /// <summary>With the player's public id: the device's own opens the account.</summary>
    public static DeviceInfo GetDeviceInfoFromDevice()
    {
        var (device, screen) = (World.Current.Device, World.Current.Screen);
        return new DeviceInfo
        {
            Os = OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Linux",
            OsVersion = device.OperatingSystem,
            AppVersion = device.Version,
            Model = device.Model,
            ScreenWidth = screen.Width.ToString(CultureInfo.InvariantCulture),
            ScreenHeight = screen.Height.ToString(CultureInfo.InvariantCulture),
            DeviceId = UserIdService.PublicId,
        };
    }
}
