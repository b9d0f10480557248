using Engine.Content;
using Engine.Tests.Storage;
using Xunit;

namespace Engine.Tests.Content;

public sealed class SoundClipTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData("silence")]
    [InlineData("tone")]
    [InlineData("noise")]
    [InlineData("extremes")]
    public void Sounds_come_back_exactly(string kind)
    {
        var random = new Random(1);
        short[] samples = [.. Enumerable.Range(0, 20002).Select(i => (short)(kind switch
        {
            "silence" => 0,
            "tone" => 9000 * Math.Sin(i / 2 * 0.05) + i % 2 * 50,
            "noise" => random.Next(short.MinValue, short.MaxValue + 1),
            _ => i / 3 % 2 == 0 ? short.MinValue : short.MaxValue,
        }))];

        short[] read = new short[30000];
        Assert.Equal(samples.Length, Packed(samples).Read(read));
        Assert.Equal(samples, read[..samples.Length]);
    }

    [Fact]
    public void A_loop_goes_on_without_a_gap()
    {
        var reader = Packed([.. Enumerable.Range(0, 10).Select(i => (short)i)], loops: true);
        short[] read = new short[12];

        reader.Read(read);
        reader.Read(read);

        Assert.Equal([2, 3, 4, 5, 6, 7, 8, 9, 0, 1, 2, 3], read);
    }

    private SoundReader Packed(short[] samples, bool loops = false)
    {
        using (var file = File.Create(_folder["a.sound"]))
            SoundClip.Write(file, samples);
        return SoundClip.Open(_folder["a.sound"]).Read(loops);
    }
}
