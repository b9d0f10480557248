using System.Reflection;
using System.Runtime.InteropServices;
using System.Text;
using Engine.Content;
using Engine.Storage;
using Engine.Time;

namespace Engine.Hosting;

/// <summary>Facts about the machine and the program, for reports and services.</summary>
public sealed class Device(Files files)
{
    private string? _uniqueId;
    private string _copied = "";

    /// <summary>A text for the system's clipboard. Without a window nobody hears of it.</summary>
    public event Action<string>? TextCopied;

    /// <summary>Reads the system's clipboard. Without a window it holds what was copied last.</summary>
    public Func<string>? ClipboardReader { get; set; }

    /// <summary>A picture for the mouse, and the pixel of it that points, from its upper left.</summary>
    public event Action<EncodedPicture, int, int>? CursorChanged;

    /// <summary>A page for the system's browser, or a letter for its mail program.</summary>
    public event Action<Uri>? PageOpened;

    public string Model { get; set; } = RuntimeInformation.OSArchitecture.ToString();

    public string Name { get; set; } = Environment.MachineName;

    public string OperatingSystem { get; set; } = RuntimeInformation.OSDescription;

    public string Version { get; set; } = Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "1.0.0";

    /// <summary>Made up once and kept with the data, since nothing of the machine itself should leave it.</summary>
    public string UniqueId
    {
        get => _uniqueId ??= KeptId();
        set => _uniqueId = value;
    }

    public void Copy(string text)
    {
        _copied = text;
        TextCopied?.Invoke(text);
    }

    public void ShowCursor(EncodedPicture picture, int x, int y) => CursorChanged?.Invoke(picture, x, y);

    public string Paste() => ClipboardReader?.Invoke() ?? _copied;

    /// <summary>Only addresses of the safe kind leave the game: the system would start programs for others.</summary>
    public void OpenPage(string address)
    {
        var page = new Uri(address);
        if (page.Scheme != Uri.UriSchemeHttps)
            throw new ArgumentException($"\"{address}\" is no page on the web.", nameof(address));
        PageOpened?.Invoke(page);
    }

    /// <summary>Begins a letter that the player can change, send or throw away.</summary>
    public void WriteMail(string address, string subject, string text) => PageOpened?.Invoke(new Uri(
        $"mailto:{address}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(text)}"));

    private string KeptId()
    {
        try
        {
            var file = new KeptFile(files.DeviceId);
            string id = file.Read(IdIn) ?? Guid.NewGuid().ToString("N");
            if (IdIn(file.Read()) != id || IdIn(file.ReadBefore()) != id)
                Keep(file, Encoding.ASCII.GetBytes(id)).Forget();
            return id;
        }
        catch (LockedFileException)
        {
            return Guid.NewGuid().ToString("N"); // valid for this run
        }
    }

    /// <summary>On a full disk it is tried again whenever the settings have found room.</summary>
    private static async Task Keep(KeptFile file, byte[] id)
    {
        var backstage = World.Current.Backstage;
        for (int copies = 0; copies < 2; copies++) // it never changes, so what stands beside it is the same
            if (await file.Write(id, backstage) is not null)
            {
                World.Current.Settings.Written += TryAgain;
                return;
            }

        void TryAgain()
        {
            World.Current.Settings.Written -= TryAgain;
            Keep(file, id).Forget();
        }
    }

    private static string? IdIn(byte[]? content) =>
        Guid.TryParse(Encoding.ASCII.GetString(content ?? []), out var id) ? id.ToString("N") : null;
}
