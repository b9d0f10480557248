namespace Engine.Storage;

/// <summary>Replaces a file as a whole: whoever reads it, also after a crash, finds the old content or the new one.</summary>
public static class SafeFile
{
    private const string Unfinished = ".new";

    public static void Write(string path, ReadOnlySpan<byte> content, bool survivesPowerLoss = false)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder)
            Directory.CreateDirectory(folder);
        using (var file = new FileStream(path + Unfinished, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
        {
            file.Write(content);
            file.Flush(survivesPowerLoss);
        }

        File.Move(path + Unfinished, path, overwrite: true);
    }
}
