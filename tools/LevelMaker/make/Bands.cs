namespace LevelMaker.Make;

/// <summary>Walls for half a board's height: the left columns and the middle one, mirrored to the right.</summary>
/// <remarks>A board is two of these, one above the other, each upright or turned over.</remarks>
internal static class Bands
{
    public static readonly string[][] All = [.. """
        oooo oooo oooo oooo
        #ooo oooo oo#o oooo
        #ooo oooo o#oo oooo
        ooo# ooo# ooo# oooo
        ooo# ooo# oooo oooo
        o#oo o#oo o#oo oooo
        o#oo o#oo oooo oooo
        oo#o oo#o oo#o oooo
        oo#o oo#o oooo oooo
        ##oo #ooo oooo oooo
        oooo o##o oooo oooo
        oooo oo## oooo oooo
        oooo ##oo oooo oooo
        oooo #o#o oooo oooo
        #ooo #ooo oooo oooo
        #ooo #ooo #ooo oooo
        oo## oooo oooo #ooo
        oooo ooo# oo## oooo
        o#oo oooo oooo ooo#
        oooo o#o# oooo oooo
        oooo o##o o#oo oooo
        oooo oo#o o##o oooo
        #ooo #o#o oo#o oooo
        ##oo ##oo oooo oooo
        ##oo ##oo #ooo oooo
        #ooo #ooo #ooo #ooo
        ##oo ##oo ##oo ##oo
        oo#o oooo #ooo oooo
        """.Split('\n').Select(line => line.Trim().Split(' '))];
}
