namespace LevelMaker.Play;

/// <summary>Chance that repeats: equal seeds give equal boards on every machine.</summary>
public struct Dice(ulong seed)
{
    private ulong _state = seed;

    public ulong Next()
    {
        ulong mixed = _state += 0x9E3779B97F4A7C15;
        mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return mixed ^ (mixed >> 31);
    }

    public int Below(int limit) => (int)((Next() >> 32) * (ulong)limit >> 32);

    /// <summary>Above 0 and below 1.</summary>
    public double Share() => ((Next() >> 11) + 0.5) / (1UL << 53);

    /// <summary>The scatter with which people choose between things they value differently.</summary>
    public double Gumbel() => -Math.Log(-Math.Log(Share()));

    public void Shuffle<T>(IList<T> list)
    {
        for (int i = list.Count - 1; i > 0; i--)
        {
            int other = Below(i + 1);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }
}
