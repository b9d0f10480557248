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

internal struct BitReader(ReadOnlyMemory<byte> from)
{
    private ulong _waiting;
    private int _count, _next;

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
        var bytes = from.Span;
        while (_count <= 56)
        {
            _waiting |= (ulong)(_next < bytes.Length ? bytes[_next] : 0) << 56 - _count;
            _next++;
            _count += 8;
        }
    }
}
