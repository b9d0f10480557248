namespace Engine.Content;

/// <summary>
/// A sound as it ships: 16 bit at 44.1 kHz, packed without loss. Sounds are smooth, so each sample is guessed from those
/// before it and only the small error is stored. Music is unpacked while it plays.
/// </summary>
public sealed class SoundClip
{
    public const int Rate = 44100;
    private const uint Magic = 0x31444E53; // "SND1"
    private const int Head = 8;
    private readonly string _file;

    public string Name { get; }

    /// <summary>Moments; each has a sample for the left and one for the right.</summary>
    public int Length { get; }

    public double Seconds => (double)Length / Rate;

    private SoundClip(string file, BinaryReader from)
    {
        if (from.ReadUInt32() != Magic)
            throw new InvalidDataException($"{file} is no sound");
        (_file, Name, Length) = (file, Path.GetFileNameWithoutExtension(file), from.ReadInt32());
    }

    /// <summary>Reads only how long it is.</summary>
    public static SoundClip Open(string file)
    {
        using var from = new BinaryReader(File.OpenRead(file));
        return new SoundClip(file, from);
    }

    /// <summary>Reads from the start; a loop goes on from there without a gap.</summary>
    public SoundReader Read(bool loops = false) => new(_file, Head, Length, loops);

    /// <summary>The counterpart of <see cref="Open"/>, for the content builder: left and right in turn.</summary>
    public static void Write(Stream file, ReadOnlySpan<short> samples)
    {
        file.Write(BitConverter.GetBytes(Magic));
        file.Write(BitConverter.GetBytes(samples.Length / 2));
        var to = new BitWriter(file);
        int[] block = new int[SoundBlock.Length];
        for (int start = 0; start < samples.Length / 2; start += SoundBlock.Length)
        {
            int count = Math.Min(SoundBlock.Length, samples.Length / 2 - start);
            for (int channel = 0; channel < 2; channel++)
            {
                // Most of a sound is in the middle, so the second channel only says how the right differs from the left.
                for (int i = 0; i < count; i++)
                {
                    int at = (start + i) * 2;
                    block[i] = channel == 0 ? samples[at] : samples[at + 1] - samples[at];
                }

                SoundBlock.Write(to, block.AsSpan(0, count));
            }
        }

        to.Flush();
    }
}
