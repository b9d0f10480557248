using ContentBuilder.Baking;
using Engine.Tests.Storage;
using Xunit;

namespace Engine.Tests.Content;

public sealed class BakerTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    private readonly Copies _step = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void Only_what_changed_is_baked_and_what_lost_its_source_is_deleted()
    {
        _folder.Write("content/a.txt", "a");
        _folder.Write("content/b.txt", "b");
        _folder.Write("code/Step.cs", "1");
        Assert.Equal(2, Bake());
        Assert.Equal(0, Bake());

        _folder.Write("content/b.txt", "changed");
        Assert.Equal(1, Bake());
        Assert.Equal("changed", File.ReadAllText(_folder["out/b.txt"]));

        File.Delete(_folder["content/a.txt"]);
        Assert.Equal(0, Bake());
        Assert.False(File.Exists(_folder["out/a.txt"]));

        File.Delete(_folder["out/b.txt"]);
        Assert.Equal(1, Bake());

        _folder.Write("code/Step.cs", "2");
        Assert.Equal(1, Bake());
    }

    [Fact]
    public void A_failed_job_is_tried_again()
    {
        _folder.Write("content/a.txt", "a");
        _folder.Write("content/bad.txt", "");
        _folder.Write("code/Step.cs", "1");
        Assert.ThrowsAny<Exception>(() => Bake());

        _folder.Write("content/bad.txt", "good");

        Assert.InRange(Bake(), 1, 2);
        Assert.Equal("good", File.ReadAllText(_folder["out/bad.txt"]));
    }

    private int Bake() => new Baker(_folder["content"], _folder["out"]).Run([_step]);

    private sealed class Copies : IStep
    {
        public IEnumerable<string> Code => ["code"];

        public IEnumerable<Job> Plan(string content) => Directory.EnumerateFiles(content).Select(file => new Job(Path.GetFileName(file), [file], output =>
        {
            string text = File.ReadAllText(file);
            if (text == "")
                throw new InvalidDataException(file);
            using var to = new StreamWriter(output.Create(Path.GetFileName(file)));
            to.Write(text);
        }));
    }
}
