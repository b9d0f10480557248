namespace Modules.Infrastructure;

/// <summary>Grows line by line, and begins anew before it gets too large.</summary>
internal static class LogFile
{
    private const int LargestFile = 1_000_000; // bytes

    public static void Append(string folder, string name, string line)
    {
        try
        {
            Directory.CreateDirectory(folder);
            var file = new FileInfo(Path.Combine(folder, name));
            if (file is { Exists: true, Length: > LargestFile })
                file.Delete();
            File.AppendAllText(file.FullName, line + "\n");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // A log that can't be written is no reason to report a failure to the log.
        }
    }
}
