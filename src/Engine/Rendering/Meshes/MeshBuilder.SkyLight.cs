using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Rendering;

public sealed partial class MeshBuilder
{
    private const int Directions = 16, Heights = 5;

    /// <summary>To all sides, most of them upwards; each stands for a part of the sky.</summary>
    private static readonly (Vector3 Way, float Share)[] Rays = [.. AllRays()];

    /// <summary>
    /// Stores in every point how much of the sky it sees: soft dark creases that cost nothing per frame. The mesh is first drawn into a
    /// height map; then rays march over that map. Rays that go down count as light bounced off the ground.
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
        foreach (var (way, share) in Rays)
        {
            float weight = Vector3.Dot(way, vertex.Normal) * share;
            if (weight <= 0)
                continue;
            total += weight;
            light += weight * (way.Z < 0 ? bounce : 1) * map.Open(start, way, reach);
        }

        return total > 0 ? light / total : 1;
    }

    private static IEnumerable<(Vector3 Way, float Share)> AllRays()
    {
        for (int azimuth = 0; azimuth < Directions; azimuth++)
            for (int step = -2; step < Heights; step++)
            {
                var (sin, cos) = MathF.SinCos((step + 0.5f) * MathF.PI / 2 / Heights);
                var (y, x) = MathF.SinCos((azimuth + 0.5f * (step & 1)) * MathF.Tau / Directions);
                yield return (new Vector3(x * cos, y * cos, sin), cos);
            }
    }

    private sealed class HeightMap(Vector3 min, float top, int width, int height, float cell)
    {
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

        /// <summary>1 when nothing stands in the ray's way, less the nearer something does.</summary>
        public float Open(Vector3 start, Vector3 ray, float reach)
        {
            for (float t = cell * 1.5f; t < reach; t += cell * 1.5f)
            {
                var point = start + ray * t;
                int x = (int)((point.X - min.X) / cell), y = (int)((point.Y - min.Y) / cell);
                if (point.Z < 0 || (point.Z > top && ray.Z > 0) || x < 0 || y < 0 || x >= width || y >= height)
                    return 1;
                if (_heights[y * width + x] > point.Z + cell * 0.5f)
                    return 0.9f * t / reach;
            }

            return 1;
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
