namespace Engine.Storage;

/// <summary>A file that is replaced as a whole. What it held before stays beside it, so that damage to one of them costs nothing.</summary>
public sealed class KeptFile(string path)
{
    private const string Before = ".before";

    private byte[]? _whole; // what the file holds, if that can be used

    public string Path => path;

    /// <summary>None when there is no file: then what stands beside it doesn't count either.</summary>
    /// <exception cref="LockedFileException">The file is there and can't be read.</exception>
    public byte[]? Read() => SafeFile.Read(path);

    /// <summary>What it held one save before this game began, and from then on one save before the last.</summary>
    public byte[]? ReadBefore()
    {
        try
        {
            return SafeFile.Read(path + Before);
        }
        catch (LockedFileException)
        {
            return null;
        }
    }

    /// <summary>What can be made of the file or, if that is damaged, of what it held before.</summary>
    /// <param name="read">None for what is damaged.</param>
    /// <exception cref="LockedFileException">The file is there and can't be read.</exception>
    public T? Read<T>(Func<byte[], T?> read)
        where T : class
    {
        if (Read() is not { } content)
            return null;
        if (read(content) is { } value)
        {
            KeepAtNextWrite(content);
            return value;
        }

        SetAside(content);
        return ReadBefore() is { } before ? read(before) : null;
    }

    /// <summary>This is in the file, and whole.</summary>
    public void KeepAtNextWrite(byte[] content) => _whole = content;

    public void Write(byte[] content, bool survivesPowerLoss = false)
    {
        SafeFile.Write(path, content, survivesPowerLoss);
        var before = _whole;
        _whole = content;
        try
        {
            if (before is not null)
                SafeFile.Write(path + Before, before);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The new content is there, and the next write brings the next one to keep.
        }
    }

    /// <summary>The next write would be the end of what is still in there. Each copy has a name of its own.</summary>
    /// <returns>Where it is; none: there is no place to write.</returns>
    public string? SetAside(byte[] content)
    {
        string aside = $"{path}.damaged";
        for (int i = 2; File.Exists(aside); i++)
            aside = $"{path}.damaged-{i}";
        try
        {
            SafeFile.Write(aside, content);
            return aside;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
