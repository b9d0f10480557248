namespace ContentBuilder.Baking;

/// <summary>One kind of content. A step only plans; the baker decides which of its jobs must run, and runs them side by side.</summary>
public interface IStep
{
    /// <summary>The code that shapes the results, as files or folders beside the content folder: if it changes, all is baked anew.</summary>
    IEnumerable<string> Code { get; }

    /// <summary>What is to be baked from the content folder.</summary>
    IEnumerable<Job> Plan(string content);
}

/// <summary>Makes one or more files from some sources. The name is unique and stays the same from build to build.</summary>
public sealed record Job(string Name, IReadOnlyList<string> Sources, Action<Output> Bake);

/// <summary>Where a job puts its files. What it doesn't write any more is deleted.</summary>
public sealed class Output(string folder)
{
    private readonly List<string> _files = [];

    public IReadOnlyList<string> Files => _files;

    public Stream Create(string file)
    {
        _files.Add(file);
        string path = Path.Combine(folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        return File.Create(path);
    }
}
