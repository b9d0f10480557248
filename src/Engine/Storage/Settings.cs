using System.Text.Json;

namespace Engine.Storage;

/// <summary>
/// Small values under names. Changes are kept in memory and written as one after the frame that made them, so that a kill never leaves
/// half of what belongs together.
/// </summary>
public sealed class Settings
{
    private const int FramesBetweenTries = 60;
    private const int FailuresToWorry = 3;

    private readonly Dictionary<string, object> _values = []; // text or int
    private readonly KeptFile _file;
    private readonly Action<string> _warn;
    private byte[]? _before; // what the file held one save before this game began
    private bool _isChanged;
    private int _failures;
    private int _framesToWait;

    /// <exception cref="LockedFileException">The file is there and can't be read: to go on would put a new game in its place.</exception>
    public Settings(string path, Action<string> warn)
    {
        _file = new KeptFile(path);
        _warn = warn;
        Load();
    }

    /// <summary>It has failed again and again, not only while a virus scanner looked. It is saved as soon as that can be done.</summary>
    public bool IsSavingInVain => _failures >= FailuresToWorry;

    /// <summary>Raised after each write: a game that is killed now would find this.</summary>
    public event Action? Written;

    private static ReadOnlySpan<byte> ByteOrderMark => [0xEF, 0xBB, 0xBF]; // some editors write it

    public bool Has(string name) => _values.ContainsKey(name);

    public string GetText(string name, string missing = "") => _values.GetValueOrDefault(name) as string ?? missing;

    /// <summary>What the save before the last one had there, for a text that turns out to be damaged.</summary>
    public string? GetTextBefore(string name) => ValuesBefore().GetValueOrDefault(name) as string;

    public int GetInt(string name, int missing = 0) => _values.GetValueOrDefault(name) as int? ?? missing;

    public void SetText(string name, string value) => Set(name, value);

    public void SetInt(string name, int value) => Set(name, value);

    public void Delete(string name) => _isChanged |= _values.Remove(name);

    public void DeleteAll()
    {
        _isChanged |= _values.Count > 0;
        _values.Clear();
    }

    /// <summary>Without a place to write, the game goes on with what is in memory, and it is tried again every second.</summary>
    internal void EndFrame()
    {
        if (_framesToWait > 0)
            _framesToWait--;
        else
            Flush();
    }

    /// <summary>Not for the middle of a frame: what it changes together is saved together.</summary>
    public void Flush(bool survivesPowerLoss = false)
    {
        if (!_isChanged)
            return;
        try
        {
            _file.Write(Content(), survivesPowerLoss);
            _isChanged = false;
            _failures = 0;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (_failures++ == 0)
                _warn($"Progress can't be saved to \"{_file.Path}\": {error.Message}");
            _framesToWait = FramesBetweenTries;
            return;
        }

        Written?.Invoke();
    }

    private void Set(string name, object value)
    {
        if (_values.TryGetValue(name, out object? old) && old.Equals(value))
            return;
        _values[name] = value;
        _isChanged = true;
    }

    private byte[] Content()
    {
        var buffer = new MemoryStream();
        using (var json = new Utf8JsonWriter(buffer, new JsonWriterOptions { Indented = true }))
        {
            json.WriteStartObject();
            foreach (var (name, value) in _values)
                if (value is int number)
                    json.WriteNumber(name, number);
                else
                    json.WriteString(name, (string)value);
            json.WriteEndObject();
        }

        return buffer.ToArray();
    }

    private void Load()
    {
        if (_file.Read() is not { } content)
            return;
        _before = _file.ReadBefore();
        bool isWhole = TryRead(content, _values);
        TakeWhatIsMissing(isWhole);
        if (isWhole)
            _file.KeepAtNextWrite(content);
        else
            SetAside(content);
    }

    /// <summary>In a whole file something is missing only if its text stands under a name that is new: the name is damaged.</summary>
    private void TakeWhatIsMissing(bool isWhole)
    {
        var before = ValuesBefore();
        var renamed = _values.Where(value => !before.ContainsKey(value.Key)).Select(value => value.Value).OfType<string>().ToHashSet();
        foreach (var (name, value) in before)
            if (!isWhole || value is string text && renamed.Contains(text))
                _isChanged |= _values.TryAdd(name, value);
    }

    private Dictionary<string, object> ValuesBefore()
    {
        var values = new Dictionary<string, object>();
        TryRead(_before, values);
        return values;
    }

    /// <summary>False when something is damaged. What was read until then counts.</summary>
    private static bool TryRead(byte[]? content, Dictionary<string, object> values)
    {
        try
        {
            return content is not null && Read(content, values);
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            return false;
        }
    }

    /// <summary>False when some of the values were neither text nor number. The others count.</summary>
    private static bool Read(ReadOnlySpan<byte> content, Dictionary<string, object> values)
    {
        bool isWhole = true;
        var json = new Utf8JsonReader(content.StartsWith(ByteOrderMark) ? content[ByteOrderMark.Length..] : content);
        json.Read();
        if (json.TokenType != JsonTokenType.StartObject)
            throw new JsonException();
        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
        {
            string name = json.GetString()!;
            json.Read();
            if (json.TokenType == JsonTokenType.String)
                values[name] = json.GetString()!;
            else if (json.TokenType == JsonTokenType.Number && json.TryGetInt32(out int number))
                values[name] = number;
            else
                isWhole &= json.TokenType == JsonTokenType.Null;
            json.Skip();
        }

        json.Read(); // fails on anything behind the end
        return isWhole;
    }

    private void SetAside(byte[] content)
    {
        _isChanged = true;
        _warn(_file.SetAside(content) is { } aside
            ? $"Parts of the saved game can't be read. It was copied to \"{aside}\", and the game goes on with the rest."
            : $"Parts of the saved game \"{_file.Path}\" can't be read. The game goes on with the rest.");
    }
}
