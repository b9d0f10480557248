using Newtonsoft.Json;

namespace Modules.Contexts.Application.Phone;

/// <summary>A report about the machine. What it doesn't know stays empty.</summary>
public sealed class DeviceInfo
{
    [JsonProperty("os")] public string Os { get; set; } = "";

    [JsonProperty("app_version")] public string AppVersion { get; set; } = "";

    [JsonProperty("model")] public string Model { get; set; } = "";

    [JsonProperty("brand")] public string Brand { get; set; } = "";

    [JsonProperty("manufacturer")] public string Manufacturer { get; set; } = "";

    [JsonProperty("os_version")] public string OsVersion { get; set; } = "";

    [JsonProperty("screen_dpi")] public string ScreenDpi { get; set; } = "";

    [JsonProperty("screen_height")] public string ScreenHeight { get; set; } = "";

    [JsonProperty("screen_width")] public string ScreenWidth { get; set; } = "";

    [JsonProperty("has_telephone")] public bool HasTelephone { get; set; }

    [JsonProperty("carrier")] public string Carrier { get; set; } = "";

    [JsonProperty("wifi")] public bool Wifi { get; set; }

    [JsonProperty("device_id")] public string DeviceId { get; set; } = "";

    public override string ToString() => $"""
        OS: {Os}
        App Version: {AppVersion}
        Model: {Model}
        Brand: {Brand}
        Manufacturer: {Manufacturer}
        OS Version: {OsVersion}
        Screen DPI: {ScreenDpi}
        Screen Height: {ScreenHeight}
        Screen Width: {ScreenWidth}
        Has Telephone: {HasTelephone}
        Carrier: {Carrier}
        Wi-Fi: {Wifi}
        Device ID: {DeviceId}
        """;
}
