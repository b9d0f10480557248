namespace Engine.Storage;

/// <summary>Replaces a file as a whole: whoever reads it, also after a crash, finds the old content or the new one.</summary>
public static class SafeFile
{
    internal const string Unfinished = ".new";
    private const int Tries = 20;
    private const int PauseMilliseconds = 50;

    /// <param name="survivesPowerLoss">
    /// The disk is waited for, and so is whoever holds one of the files, such as a virus scanner: nobody may come back to try again.
    /// </param>
    public static void Write(string path, ReadOnlySpan<byte> content, bool survivesPowerLoss = false)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder)
            Directory.CreateDirectory(folder);
        bool isWritten = false;
        for (int left = survivesPowerLoss ? Tries : 0; ; left--)
        {
            try
            {
                if (!isWritten)
                    WriteUnfinished(path + Unfinished, content, survivesPowerLoss);
                isWritten = true;
                AllowReplacing(path);
                File.Move(path + Unfinished, path, overwrite: true);
                return;
            }
            catch (Exception error) when (left > 0 && error is (IOException or UnauthorizedAccessException))
            {
                Pause();
            }
        }
    }

    /// <summary>None when there is no file. One that somebody else holds, such as a virus scanner, is waited for, a second at most.</summary>
    /// <exception cref="LockedFileException">It stayed closed to us.</exception>
    internal static byte[]? Read(string path)
    {
        for (int left = Tries; ; left--)
        {
            try
            {
                return File.Exists(path) ? File.ReadAllBytes(path) : null;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                if (left == 0)
                    throw new LockedFileException($"\"{path}\" can't be read: {error.Message}", error);
                Pause();
            }
        }
    }

    private static void WriteUnfinished(string path, ReadOnlySpan<byte> content, bool survivesPowerLoss)
    {
        AllowReplacing(path);
        using var file = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0);
        file.Write(content);
        file.Flush(survivesPowerLoss);
    }

    /// <summary>What a backup brings back may be marked read-only, and Windows would keep that for ever.</summary>
    private static void AllowReplacing(string path)
    {
        if (new FileInfo(path) is { Exists: true, IsReadOnly: true } old)
            old.IsReadOnly = false;
    }

#pragma warning disable RS0030 // the game has not begun or goes away, or another core waits: there is no game time to wait with
    private static void Pause() => Thread.Sleep(PauseMilliseconds);
#pragma warning restore RS0030
}

/// <summary>A file is there, and nobody lets us read it.</summary>
public sealed class LockedFileException(string message, Exception cause) : IOException(message, cause);
