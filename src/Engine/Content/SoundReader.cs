namespace Engine.Content;

/// <summary>Unpacks a sound piece by piece.</summary>
public sealed class SoundReader(string file, long start, int length, bool loops)
{
    private readonly int[] _first = new int[SoundBlock.Length], _second = new int[SoundBlock.Length];
    private readonly int _length = length;
    private BitReader _bits = new(file, start);
    private int _ready, _used, _left = length;

    /// <summary>Fills the samples, left and right in turn, and returns how many there were: fewer at the end of a sound that doesn't loop.</summary>
    public int Read(Span<short> samples)
    {
        int count = 0;
        while (count + 1 < samples.Length && (_used < _ready || Next()))
        {
            samples[count++] = (short)_first[_used];
            samples[count++] = (short)(_first[_used] + _second[_used]);
            _used++;
        }

        return count;
    }

    private bool Next()
    {
        if (_left == 0)
        {
            if (!loops || _length == 0)
                return false;
            (_bits, _left) = (new(file, start), _length);
        }

        (_ready, _used) = (Math.Min(SoundBlock.Length, _left), 0);
        _left -= _ready;
        SoundBlock.Read(_bits, _first.AsSpan(0, _ready));
        SoundBlock.Read(_bits, _second.AsSpan(0, _ready));
        return true;
    }
}
