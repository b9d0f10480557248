using System.Text;
using Engine.Hosting;

namespace Modules.Contexts.Application.Backend;

/// <summary>What the backend may know of the machine. Its name often is its owner's, so it stays here.</summary>
internal static class DeviceHeaders
{
    private const int LongestValue = 90;
    private const string Unknown = "unknown";
    private const string Escaped = "@&;:<>=?\"'/\\!#%+$,{}|^[]`";

    public static Dictionary<string, string> Create()
    {
        var device = World.Current.Device;
        return new()
        {
            ["X-Game-Build"] = Prepare(device.Version),
            ["X-Device-Model"] = Prepare(device.Model),
            ["X-Device-Name"] = Unknown,
            ["X-Device-Type"] = "Desktop",
            ["X-Device-Platform"] = Prepare(OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Linux"),
            ["X-Device-OS"] = Prepare(device.OperatingSystem),
            ["X-Client-ID"] = Prepare(UserIdService.PublicId),
        };
    }

    /// <summary>Cut first, then escaped, so the result may be longer.</summary>
    private static string Prepare(string? value)
    {
        if (string.IsNullOrEmpty(value))
            return Unknown;
        var escaped = new StringBuilder();
        foreach (byte letter in Encoding.UTF8.GetBytes(LimitLength(value)))
            if (letter == ' ')
                escaped.Append('+');
            else if (letter is < 32 or > 126 || Escaped.Contains((char)letter))
                escaped.Append('%').Append(Convert.ToHexStringLower([letter]));
            else
                escaped.Append((char)letter);
        return escaped.ToString();
    }

    private static string LimitLength(string input, int maxLength = LongestValue) => input.Length <= maxLength ? input : input[..maxLength];
}
