using Engine.Storage;

namespace Engine.Hosting;

public sealed partial class World
{
    private Files? _files;
    private Settings? _settings;
    private Device? _device;

    public Files Files => _files ??= new Files(DataFolder, Warn);

    public Settings Settings => _settings ??= new Settings(Files.Settings, Warn);

    public Device Device => _device ??= new Device(Files);

    internal string DataFolder { get; }

    /// <summary>The game may never come back from here.</summary>
    internal void SaveSettings() => _settings?.Flush(survivesPowerLoss: true);
}
