using Microsoft.Win32;

namespace Modules.Contexts.Application.Phone;

/// <summary>The language that the system speaks, such as "de_DE". Systems that don't tell speak American English.</summary>
public static class LocaleUtils
{
    private const string Default = "en_US";

    public static string LocaleIdentifier => Identify(Environment.GetEnvironmentVariable("LC_ALL") is { Length: > 0 } all
        ? all
        : Environment.GetEnvironmentVariable("LANG") ?? OfWindows);

    /// <summary>Such as "de-DE". The runtime can't be asked: it comes without languages.</summary>
    private static string? OfWindows => OperatingSystem.IsWindows()
        ? (Registry.GetValue(@"HKEY_CURRENT_USER\Control Panel\International", "LocaleName", null) as string)?.Replace('-', '_')
        : null;

    public static string LanguageCode => LocaleIdentifier.Split('_')[0];

    public static string CountryCode => LocaleIdentifier.Split('_') is [_, var country] ? country : "";

    public static string PreferredLanguage => LocaleIdentifier.Replace('_', '-');

    /// <param name="setting">As the environment has it: "de_DE.UTF-8@euro".</param>
    private static string Identify(string? setting) =>
        setting?.Split('.', '@')[0] is { Length: > 0 } locale and not ("C" or "POSIX") ? locale : Default;
}
