using System.Numerics;

namespace Engine.Content;

/// <summary>
/// A stretch of one channel: which of four guesses fits it best, how many low bits its errors have, and the errors, each as
/// its high part in ones and its low part in bits (Rice's code).
/// </summary>
internal static class SoundBlock
{
    public const int Length = 4096;
    private const int Guesses = 4, Escape = 32;

    public static void Write(BitWriter to, ReadOnlySpan<int> samples)
    {
        Span<long> sums = stackalloc long[Guesses];
        for (int guess = 0; guess < Guesses; guess++)
            for (int i = 0; i < samples.Length; i++)
                sums[guess] += Math.Abs((long)Error(samples, i, guess));
        int best = 0;
        for (int guess = 1; guess < Guesses; guess++)
            if (sums[guess] < sums[best])
                best = guess;
        int low = BitOperations.Log2((uint)Math.Min(1 << 20, sums[best] * 2 / samples.Length + 1));

        to.Write((uint)best, 2);
        to.Write((uint)low, 5);
        for (int i = 0; i < samples.Length; i++)
        {
            int error = Error(samples, i, best);
            uint folded = (uint)(error << 1 ^ error >> 31), high = folded >> low;
            if (high < Escape)
            {
                to.Write(uint.MaxValue, (int)high);
                to.Write(0, 1);
                to.Write(folded, low);
            }
            else
            {
                to.Write(uint.MaxValue, Escape);
                to.Write(folded, 32);
            }
        }
    }

    public static void Read(BitReader from, Span<int> samples)
    {
        int guess = (int)from.Read(2), low = (int)from.Read(5);
        for (int i = 0; i < samples.Length; i++)
        {
            int high = from.ReadOnes(Escape);
            uint folded = high < Escape ? (uint)high << low | from.Read(low) : from.Read(32);
            samples[i] = (int)(folded >> 1) ^ -(int)(folded & 1);
            samples[i] += Guess(samples, i, guess);
        }
    }

    private static int Error(ReadOnlySpan<int> samples, int at, int guess) => samples[at] - Guess(samples, at, guess);

    /// <summary>Goes on as before: silent, level, straight or bent. The first samples have too little before them.</summary>
    private static int Guess(ReadOnlySpan<int> samples, int at, int guess) => Math.Min(guess, at) switch
    {
        0 => 0,
        1 => samples[at - 1],
        2 => 2 * samples[at - 1] - samples[at - 2],
        _ => 3 * (samples[at - 1] - samples[at - 2]) + samples[at - 3],
    };
}
