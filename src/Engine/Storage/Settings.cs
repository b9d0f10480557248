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
    private readonly string _path;
    private readonly Action<string> _warn;
    private bool _isChanged;
    private int _failures;
    private int _framesToWait;

    /// <exception cref="LockedFileException">The file is there and can't be read: to go on would put a new game in its place.</exception>
    public Settings(string path, Action<string> warn)
    {
        _path = path;
        _warn = warn;
        Load();
    }

    /// <summary>It has failed again and again, not only while a virus scanner looked. It is saved as soon as that can be done.</summary>
    public bool IsSavingInVain => _failures >= FailuresToWorry;

    /// <summary>Raised after each write: a game that is killed now would find this.</summary>
    public event Action? Written;

    public bool Has(string name) => _values.ContainsKey(name);

    public string GetText(string name, string missing = "") => _values.GetValueOrDefault(name) as string ?? missing;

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
            SafeFile.Write(_path, Content(), survivesPowerLoss);
            _isChanged = false;
            _failures = 0;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (_failures++ == 0)
                _warn($"Progress can't be saved to \"{_path}\": {error.Message}");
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

    private ReadOnlySpan<byte> Content()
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

        return buffer.GetBuffer().AsSpan(0, (int)buffer.Length);
    }

    private void Load()
    {
        if (SafeFile.Read(_path) is not { } content)
            return;
        try
        {
            if (Read(content))
                return;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            // What was read until then counts.
        }

        SetAside(content);
    }

    /// <summary>False when some of the values were neither text nor number. The others count.</summary>
    private bool Read(byte[] content)
    {
        bool isWhole = true;
        var json = new Utf8JsonReader(content);
        json.Read();
        if (json.TokenType != JsonTokenType.StartObject)
            throw new JsonException();
        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
        {
            string name = json.GetString()!;
            json.Read();
            if (json.TokenType == JsonTokenType.String)
                _values[name] = json.GetString()!;
            else if (json.TokenType == JsonTokenType.Number && json.TryGetInt32(out int number))
                _values[name] = number;
            else
                isWhole &= json.TokenType == JsonTokenType.Null;
            json.Skip();
        }

        json.Read(); // fails on anything behind the end
        return isWhole;
    }

    /// <summary>The next save would be the end of what is still in there. Each copy has a name of its own.</summary>
    private void SetAside(byte[] content)
    {
        string aside = $"{_path}.damaged";
        for (int i = 2; File.Exists(aside); i++)
            aside = $"{_path}.damaged-{i}";
        _isChanged = true;
        try
        {
            SafeFile.Write(aside, content);
            _warn($"Parts of the saved game can't be read. It was copied to \"{aside}\", and the game goes on with the rest.");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            _warn($"Parts of the saved game \"{_path}\" can't be read. The game goes on with the rest.");
        }
    }
}
