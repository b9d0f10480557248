using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Rendering;

public sealed partial class MeshBuilder
{
    /// <summary>To each side go rays of these heights, two of them downwards.</summary>
    private const int Directions = 16, Heights = 7, Downward = 2;

    private static readonly float[] Flatness = [.. Enumerable.Range(0, Heights).Select(ray => MathF.Cos(Height(ray)))];
    private static readonly float[] Climb = [.. Enumerable.Range(0, Heights).Select(ray => MathF.Tan(Height(ray)))];
    private static readonly Vector2[] Sides =
        [.. Enumerable.Range(0, Directions).Select(side => MathF.SinCos(side * MathF.Tau / Directions)).Select(way => new Vector2(way.Cos, way.Sin))];

    /// <summary>
    /// Stores in every point how much of the sky it sees: soft dark creases that cost nothing per frame. The mesh is first drawn into a
    /// height map; then the rays of a side march over that map together. Those that go down count as light bounced off the ground.
    /// </summary>
    public MeshBuilder BakeSkyLight(float reach = 0.45f, float cell = 0.02f, float bounce = 0.45f)
    {
        var map = HeightMap.Of(CollectionsMarshal.AsSpan(_vertices), _indices, cell);
        Parallel.For(0, _vertices.Count, i =>
        {
            ref var vertex = ref CollectionsMarshal.AsSpan(_vertices)[i];
            uint sky = (uint)(255 * Math.Clamp(SkySeen(map, vertex, reach, bounce), 0, 1));
            vertex.Paint = vertex.Paint & 0xFFFFFF | sky << 24;
        });
        return this;
    }

    private static float SkySeen(HeightMap map, in MeshVertex vertex, float reach, float bounce)
    {
        var start = vertex.Position + vertex.Normal * map.Cell * 1.5f;
        float light = 0, total = 0;
        Span<float> open = stackalloc float[Heights];
        foreach (var side in Sides)
        {
            float facing = side.X * vertex.Normal.X + side.Y * vertex.Normal.Y;
            if (facing + vertex.Normal.Z * Climb[^1] <= 0)
                continue;
            map.Open(start, side, reach, open);
            for (int ray = 0; ray < Heights; ray++)
            {
                // A ray stands for a part of the sky, which is narrower the higher it lies.
                float weight = (facing + Climb[ray] * vertex.Normal.Z) * Flatness[ray] * Flatness[ray];
                if (weight <= 0)
                    continue;
                total += weight;
                light += weight * (ray < Downward ? bounce : 1) * open[ray];
            }
        }

        return total > 0 ? light / total : 1;
    }

    private static float Height(int ray) => (ray - Downward + 0.5f) * MathF.PI / 2 / (Heights - Downward);

    private sealed class HeightMap(Vector3 min, float top, int width, int height, float cell)
    {
        /// <summary>How far a ray goes at once, in cells.</summary>
        private const float Stride = 1.5f;

        private readonly float[] _heights = new float[width * height];

        public float Cell => cell;

        public static HeightMap Of(ReadOnlySpan<MeshVertex> vertices, List<int> indices, float cell)
        {
            Vector3 min = new(float.MaxValue), max = new(float.MinValue);
            foreach (ref readonly var vertex in vertices)
                (min, max) = (Vector3.Min(min, vertex.Position), Vector3.Max(max, vertex.Position));
            (min, max) = (min - new Vector3(0.05f), max + new Vector3(0.05f));
            var map = new HeightMap(min, max.Z, (int)((max.X - min.X) / cell) + 1, (int)((max.Y - min.Y) / cell) + 1, cell);
            for (int i = 0; i < indices.Count; i += 3)
                map.Draw(vertices[indices[i]].Position, vertices[indices[i + 1]].Position, vertices[indices[i + 2]].Position);
            return map;
        }

        /// <summary>For each ray of one side 1 when nothing stands in its way, less the nearer something does.</summary>
        public void Open(Vector3 start, Vector2 side, float reach, Span<float> open)
        {
            open.Fill(1);
            float step = cell * Stride, x = (start.X - min.X) / cell, y = (start.Y - min.Y) / cell, foot = start.Z + cell * 0.5f;
            int low = 0, high = Heights; // what stands high enough for a ray also stops all below it
            for (float way = step; ; way += step)
            {
                (x, y) = (x + side.X * Stride, y + side.Y * Stride);
                while (low < high && way >= reach * Flatness[high - 1])
                    high--;
                while (low < Downward && start.Z + way * Climb[low] < 0)
                    low++;
                if (low >= high || start.Z + way * Climb[low] > top || x < 0 || y < 0 || x >= width || y >= height)
                    return;
                float wall = _heights[(int)y * width + (int)x] - foot;
                for (; low < high && wall > way * Climb[low]; low++)
                    open[low] = 0.9f * way / (Flatness[low] * reach);
            }
        }

        private void Draw(Vector3 a, Vector3 b, Vector3 c)
        {
            float area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
            if (MathF.Abs(area) < 1e-9f)
                return;
            Vector3 low = (Vector3.Min(a, Vector3.Min(b, c)) - min) / cell, high = (Vector3.Max(a, Vector3.Max(b, c)) - min) / cell;
            for (int y = (int)low.Y; y <= (int)high.Y; y++)
                for (int x = (int)low.X; x <= (int)high.X; x++)
                {
                    float px = min.X + (x + 0.5f) * cell, py = min.Y + (y + 0.5f) * cell;
                    float u = ((px - a.X) * (c.Y - a.Y) - (py - a.Y) * (c.X - a.X)) / area;
                    float v = ((b.X - a.X) * (py - a.Y) - (b.Y - a.Y) * (px - a.X)) / area;
                    if (u < -0.01f || v < -0.01f || u + v > 1.01f)
                        continue;
                    ref float height = ref _heights[y * width + x];
                    height = MathF.Max(height, a.Z + u * (b.Z - a.Z) + v * (c.Z - a.Z));
                }
        }
    }
}
