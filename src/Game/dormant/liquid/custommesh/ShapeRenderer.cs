using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace BakedFluid.CustomMesh;

/// <summary>
/// Draws a closed spline as a filled mesh, with a narrow band along its contour. Outlines that keep their number of points and their
/// pattern of turns keep their triangles, too: only their points move.
/// </summary>
/// <param name="meshRenderer">On the same object.</param>
public sealed class ShapeRenderer(MeshRenderer meshRenderer, MeshRenderer outlineMeshRenderer, Sprite outlineSprite) : Component
{
    private const float Straight = 1e-5f;

    private static readonly PerGame<Dictionary<(int Points, int Turns), List<MeshCache>>> Meshes = new(() => []);

    private readonly List<Vector3> _pointsCache = [];
    private MeshCache? _lastUsedMeshCache;

    /// <summary>Points on each curved part of the outline, apart from its ends.</summary>
    public int DetailsForRotation { get; init; } = 8;

    public int DetailsForAnimatorAnimation { get; init; } = 8;

    /// <summary>From the contour to the band.</summary>
    public Vector3 Offset { get; init; }

    public void UpdateMeshAfterAnimatorAnimation(List<SplineKnot> spline) => UpdateMesh(DetailsForAnimatorAnimation, spline, 0, useRotation: false);

    public void UpdateMeshAfterRotation(List<SplineKnot> spline, float rotation) => UpdateMesh(DetailsForRotation, spline, rotation, useRotation: true);

    /// <param name="rotation">How far the outline's object is turned clockwise, in degrees: the band stays above the contour.</param>
    public void UpdateMesh(int detail, List<SplineKnot> spline, float rotation, bool useRotation)
    {
        _lastUsedMeshCache?.InUse = false;
        Sample(detail, CollectionsMarshal.AsSpan(spline));
        _lastUsedMeshCache = _pointsCache.Count < 3 ? null : Take();
        meshRenderer.Mesh = _lastUsedMeshCache?.Mesh;
        outlineMeshRenderer.Mesh = _lastUsedMeshCache?.OutlineMesh;
        if (_lastUsedMeshCache is null)
            return;
        var turn = Matrix4x4.CreateRotationZ(useRotation ? rotation * MathF.PI / 180 : 0);
        _lastUsedMeshCache.Follow(
            _pointsCache, Vector3.Transform(Offset, turn) - Transform.LocalPosition, Vector3.Transform(Vector3.UnitY, turn));
    }

    public void SetEnable(bool isEnable) => meshRenderer.IsVisible = outlineMeshRenderer.IsVisible = isEnable;

    public void SetSortingLayer(int layer) => meshRenderer.Layer = outlineMeshRenderer.Layer = layer;

    public void SetSortingOrder(int sortingOrder) => meshRenderer.Order = outlineMeshRenderer.Order = sortingOrder;

    public void SetColor(Color color) => meshRenderer.Color = outlineMeshRenderer.Color = color;

    /// <summary>Whoever draws an outline keeps its meshes; all others are forgotten.</summary>
    public static void ClearMeshes() => Meshes.Value.Clear();

    protected override void OnCreated()
    {
        outlineMeshRenderer.Values.Mark = outlineSprite;
        ClearMeshes();
    }

    protected override void OnDestroyed() => _lastUsedMeshCache?.InUse = false;

    private void Sample(int detail, ReadOnlySpan<SplineKnot> spline)
    {
        _pointsCache.Clear();
        for (int i = 0; i < spline.Length; i++)
        {
            var (start, end) = (spline[i], spline[(i + 1) % spline.Length]);
            _pointsCache.Add(start.Position);
            if (start.RightTangent == Vector3.Zero && end.LeftTangent == Vector3.Zero)
                continue;
            var (a, b, c, d) = (start.Position, start.Position + start.RightTangent, end.Position + end.LeftTangent, end.Position);
            for (int j = 1; j <= detail; j++)
            {
                float t = (float)j / (detail + 1), s = 1 - t;
                _pointsCache.Add((s * s * s * a + 3 * s * s * t * b + 3 * s * t * t * c + t * t * t * d) with { Z = 0 });
            }
        }
    }

    private MeshCache? Take()
    {
        var kind = (_pointsCache.Count, Turns());
        if (!Meshes.Value.TryGetValue(kind, out var entries))
            Meshes.Value.Add(kind, entries = []);
        foreach (var entry in entries)
            if (!entry.InUse && entry.Fits(_pointsCache))
            {
                entry.InUse = true;
                return entry;
            }

        var made = new MeshCache(_pointsCache) { InUse = true };
        if (made.Mesh.Indices.Length == 0)
            return null; // flat: there is nothing to be seen
        entries.Add(made);
        return made;
    }

    /// <summary>Which way the outline turns at every second point. Straight glass must not look bent because of a rounded number.</summary>
    private int Turns()
    {
        int hash = 0;
        for (int i = 0; i < _pointsCache.Count; i += 2)
        {
            float turn = Triangulator.Cross(_pointsCache[i], _pointsCache[(i + 1) % _pointsCache.Count], _pointsCache[(i + 2) % _pointsCache.Count]);
            hash = unchecked(hash * 31 + (turn < -Straight ? 61 : turn > Straight ? 71 : 67));
        }

        return hash;
    }
}
