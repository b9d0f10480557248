using System.Text.Json;
using Engine.Rendering;

namespace Engine.Storage;

/// <summary>
/// Small values under names. Changes are kept in memory and written as one after the frame that made them, so that a kill never leaves
/// half of what belongs together. Frames that pass while the disk works are written together afterwards.
/// </summary>
public sealed class Settings
{
    private const int FramesBetweenTries = 60;
    private const int FailuresToWorry = 3;

    private readonly KeptFile _file;
    private readonly Action<string> _warn;
    private readonly Backstage _backstage;
    private Dictionary<string, object> _values = []; // text or int
    private Task<Exception?>? _writing;
    private TaskCompletionSource<bool>? _isWritten; // for those who wait for what is being written
    private TaskCompletionSource<bool>? _isSaved; // for those who wait for what comes after it
    private byte[]? _before; // what the file held one save before this game began
    private bool _isChanged;
    private int _failures;
    private int _framesToWait;

    /// <exception cref="LockedFileException">The file is there and can't be read: to go on would put a new game in its place.</exception>
    /// <param name="backstage">Writes while the game goes on.</param>
    public Settings(string path, Action<string> warn, Backstage? backstage = null)
    {
        _file = new KeptFile(path);
        _warn = warn;
        _backstage = backstage ?? new Backstage();
        Load();
    }

    /// <summary>It has failed again and again, not only while a virus scanner looked. It is saved as soon as that can be done.</summary>
    public bool IsSavingInVain => _failures >= FailuresToWorry;

    /// <summary>Raised after each write, when it is on the disk.</summary>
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

    /// <summary>
    /// Ends when all that was changed until now, and what this frame still changes, is on the disk. False: the disk has refused it, and
    /// will be asked again.
    /// </summary>
    public Task<bool> Saved() => (_isSaved ??= new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously)).Task;

    /// <summary>Without a place to write, the game goes on with what is in memory, and it is tried again every second.</summary>
    internal void EndFrame()
    {
        EndWriting();
        if (_writing is not null)
            return;
        if (_framesToWait > 0)
            _framesToWait--;
        else if (_isChanged)
            BeginWriting(_file.Write(Content(), _backstage));
        if (_writing is null && (!_isChanged || IsSavingInVain))
            Tell(ref _isSaved, !_isChanged);
    }

    /// <summary>Not for the middle of a frame: what it changes together is saved together.</summary>
    public void Flush(bool survivesPowerLoss = false)
    {
        if (_writing is { } earlier)
            SpinWait.SpinUntil(() => earlier.IsCompleted);
        EndWriting();
        if (_isChanged)
            BeginWriting(Task.FromResult(_file.Write(Content(), survivesPowerLoss)));
    }

    private void BeginWriting(Task<Exception?> writing)
    {
        _writing = writing;
        _isChanged = false;
        (_isWritten, _isSaved) = (_isSaved, null);
        EndWriting();
    }

    /// <summary>Does nothing while the disk still works.</summary>
    private void EndWriting()
    {
        if (_writing is not { IsCompleted: true } ended)
            return;
        _writing = null;
        var failure = ended.GetAwaiter().GetResult();
        Tell(ref _isWritten, failure is null);
        if (failure is null)
        {
            _failures = 0;
            Written?.Invoke();
            return;
        }

        _isChanged = true;
        _framesToWait = FramesBetweenTries;
        if (_failures++ == 0)
            _warn($"Progress can't be saved to \"{_file.Path}\": {failure.Message}");
    }

    private static void Tell(ref TaskCompletionSource<bool>? waiting, bool isSaved)
    {
        waiting?.SetResult(isSaved);
        waiting = null;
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
        TakeUnfinished();
    }

    /// <summary>Somebody held the file when it was to be replaced, and the game ended before he let go.</summary>
    private void TakeUnfinished()
    {
        var last = new Dictionary<string, object>();
        if (!TryRead(_file.ReadUnfinished(), last))
            return;
        _values = last;
        _isChanged = true;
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
