using System.Numerics;

namespace Engine.Content;

/// <summary>Writes numbers of any number of bits, the highest bit first.</summary>
internal sealed class BitWriter(Stream to)
{
    private ulong _waiting;
    private int _count;

    public void Write(uint value, int bits)
    {
        if (bits == 0)
            return;
        _waiting = _waiting << bits | value & uint.MaxValue >> 32 - bits;
        for (_count += bits; _count >= 8;)
            to.WriteByte((byte)(_waiting >> (_count -= 8)));
    }

    public void Flush() => Write(0, (8 - _count) % 8);
}

/// <summary>Reads a file from a place on. Only a piece of it is in memory, and it is never held open.</summary>
internal sealed class BitReader(string file, long from)
{
    private readonly long _end = new FileInfo(file).Length;
    private readonly byte[] _piece = new byte[1 << 14];
    private long _place = from;
    private ulong _waiting;
    private int _count, _next, _ready;

    public uint Read(int bits)
    {
        if (bits == 0)
            return 0;
        Fill();
        uint value = (uint)(_waiting >> 64 - bits);
        Skip(bits);
        return value;
    }

    /// <summary>Counts ones up to a zero, which is read too, or up to a limit.</summary>
    public int ReadOnes(int limit)
    {
        Fill();
        int ones = BitOperations.LeadingZeroCount(~_waiting);
        if (ones >= limit)
        {
            Skip(limit);
            return limit;
        }

        Skip(ones + 1);
        return ones;
    }

    private void Skip(int bits) => (_waiting, _count) = (_waiting << bits, _count - bits);

    /// <summary>At least 57 bits wait afterwards, zeros behind the end.</summary>
    private void Fill()
    {
        for (; _count <= 56; _count += 8)
            if (_next < _ready || _place < _end && Load())
                _waiting |= (ulong)_piece[_next++] << 56 - _count;
    }

    private bool Load()
    {
        using var handle = File.OpenHandle(file);
        (_next, _ready) = (0, RandomAccess.Read(handle, _piece, _place));
        _place += _ready;
        return _ready > 0;
    }
}
