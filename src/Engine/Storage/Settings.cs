using System.Text.Json;

namespace Engine.Storage;

/// <summary>Small values under names. Changes are kept in memory until <see cref="Flush"/>, which also runs at pause and quit.</summary>
public sealed class Settings
{
    private readonly Dictionary<string, object> _values = []; // text or int
    private readonly string _path;
    private readonly Action<string> _warn;
    private bool _isChanged;
    private bool _hasWarned;

    public Settings(string path, Action<string> warn)
    {
        _path = path;
        _warn = warn;
        Load();
    }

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

    /// <summary>Without a place to write, the game goes on with what is in memory.</summary>
    public void Flush() => Flush(survivesPowerLoss: false);

    internal void Flush(bool survivesPowerLoss)
    {
        if (!_isChanged)
            return;
        try
        {
            SafeFile.Write(_path, Written(), survivesPowerLoss);
            _isChanged = false;
            _hasWarned = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (!_hasWarned)
                _warn($"Progress can't be saved to \"{_path}\": {error.Message}");
            _hasWarned = true;
        }
    }

    private void Set(string name, object value)
    {
        if (_values.TryGetValue(name, out object? old) && old.Equals(value))
            return;
        _values[name] = value;
        _isChanged = true;
    }

    private ReadOnlySpan<byte> Written()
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
        try
        {
            if (File.Exists(_path))
                Read(File.ReadAllBytes(_path));
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException or IOException or UnauthorizedAccessException)
        {
            _values.Clear();
            SetAside();
        }
    }

    private void Read(byte[] content)
    {
        var json = new Utf8JsonReader(content);
        json.Read();
        if (json.TokenType != JsonTokenType.StartObject)
            throw new JsonException();
        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
        {
            string name = json.GetString()!;
            json.Read();
            _values[name] = json.TokenType == JsonTokenType.Number ? json.GetInt32() : json.GetString()!;
        }

        json.Read(); // fails on anything behind the end
    }

    /// <summary>The next save would be the end of what is still in there.</summary>
    private void SetAside()
    {
        string aside = $"{_path}.damaged";
        try
        {
            File.Move(_path, aside, overwrite: true);
            _warn($"The saved game can't be read and is now \"{aside}\". The game starts anew.");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            _warn($"The saved game \"{_path}\" can't be read. The game starts anew.");
        }
    }
}
