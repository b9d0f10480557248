using Engine.Content;

namespace Engine.Rendering;

/// <summary>Textures that no file holds.</summary>
public static class PlainTextures
{
    /// <summary>One white pixel.</summary>
    public static readonly IPixels White = new Column("white", [255]);

    /// <summary>White across its height with clear edges: its smaller levels make them smooth at every width.</summary>
    public static readonly IPixels Band = new Column("band", [0, 0, .. Enumerable.Repeat((byte)255, 60), 0, 0]);

    private sealed class Column(string name, byte[] alphas) : IPixels
    {
        public string Name => name;

        public int Width => 1;

        public int Height => alphas.Length;

        public bool Repeats => false;

        public int Levels => int.Log2(alphas.Length) + 1;

        public int Channels => 4;

        public void Read(RowReader reader)
        {
            byte[] level = alphas;
            for (int i = 0; i < Levels; i++)
            {
                reader(i, 0, 1, level.Length, level.SelectMany(alpha => Enumerable.Repeat(alpha, 4)).ToArray());
                level = [.. level.Chunk(2).Select(pair => (byte)((pair[0] + pair[^1]) / 2))];
            }
        }
    }
}
