using Engine.Rendering;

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
    public byte[]? ReadBefore() => ReadBeside(Before);

    /// <summary>What was written last and could not take the file's place before the game ended. It may be half of it.</summary>
    public byte[]? ReadUnfinished() => ReadBeside(SafeFile.Unfinished);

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

    /// <returns>What made it fail, if anything. Then the file is as before.</returns>
    public Exception? Write(byte[] content, bool survivesPowerLoss = false)
    {
        if (FailureOf(path, content, survivesPowerLoss) is { } failure)
            return failure;
        var before = _whole;
        _whole = content;
        if (before is not null) // without a place for it, the next write brings the next one to keep
            FailureOf(path + Before, before, survivesPowerLoss); // once it is on the disk, so is the name of the new content
        return null;
    }

    /// <summary>
    /// Where somebody plays, another core writes it and waits for the disk, so that no frame has to. One write must end before the next.
    /// </summary>
    public Task<Exception?> Write(byte[] content, Backstage backstage) =>
        backstage.Make(() => Write(content, survivesPowerLoss: backstage.HasHelpers));

    /// <summary>The next write would be the end of what is still in there. Each copy has a name of its own.</summary>
    /// <returns>Where it is; none: there is no place to write.</returns>
    public string? SetAside(byte[] content)
    {
        string aside = $"{path}.damaged";
        for (int i = 2; File.Exists(aside); i++)
            aside = $"{path}.damaged-{i}";
        return FailureOf(aside, content, survivesPowerLoss: false) is null ? aside : null;
    }

    private byte[]? ReadBeside(string ending)
    {
        try
        {
            return SafeFile.Read(path + ending);
        }
        catch (LockedFileException)
        {
            return null;
        }
    }

    private static Exception? FailureOf(string path, byte[] content, bool survivesPowerLoss)
    {
        try
        {
            SafeFile.Write(path, content, survivesPowerLoss);
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return error;
        }
    }
}
