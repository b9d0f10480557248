using System.Numerics;
using Engine.Rendering;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>How a car is built, nose towards +y: with all its curves, or with a third of the triangles for small windows.</summary>
internal sealed class CarModel(CarFace face, bool isFine)
{
    private static readonly Surface Glint = new(Color.Hex(0x9AD0F2), Gloss: 0.5f);
    private static readonly Surface TailLamp = new(Color.Hex(0xE8243C), Gloss: 0.8f, Glow: 0.2f);
    private static readonly Surface Lid = Toys.Paint with { Gloss = 0.4f, Glow = 0.35f };

    /// <summary>Silvery foil, in folds.</summary>
    private static readonly Surface Sunshade = new(Color.Hex(0xF3EEF8), Gloss: 0.25f, Glow: 0.25f);
    private static readonly Color Fold = Color.Hex(0xCFC4E6);

    private readonly MeshBuilder _builder = new();

    public Mesh Build(Mesh? small)
    {
        _builder.Warp = Hull;
        AddBody();
        AddFace(-1);
        AddFace(1);
        if (face != CarFace.None)
            AddSmile();
        _builder.Warp = null;
        AddCabin();
        AddWheels();
        var foot = new Footprint(new Vector2(0.42f, 0.56f) * Toys.Scale, 0.36f * Toys.Scale, 0.18f * Toys.Scale);
        return _builder.BakeSkyLight().TurnBack().Build($"car {face}", foot, Toys.Scale, small);
    }

    /// <summary>The tail is narrower, the nose lower, and the flanks swell over the wheels.</summary>
    private static Vector3 Hull(Vector3 p)
    {
        float nose = Math.Clamp((p.Y + 0.05f) / 0.62f, 0, 1);
        nose = nose * nose * (3 - 2 * nose);
        float arch = MathF.Exp(-MathF.Pow((MathF.Abs(p.Y) - 0.325f) / 0.15f, 4)) * 0.055f;
        float bow = 0.04f * MathF.Pow(p.X / 0.40f, 2) * MathF.Pow(p.Y / 0.57f, 3);
        return new Vector3(p.X * (0.94f + 0.05f * nose + arch / 0.40f), p.Y - bow, p.Z * (1 - 0.10f * nose));
    }

    private int Of(int fine, int coarse) => isFine ? fine : coarse;

    private void AddBody()
    {
        Vector3[][] rings =
        [
            Ring(0.385f, 0.555f, 0.18f, 0.09f), Ring(0.405f, 0.575f, 0.20f, 0.16f), Ring(0.405f, 0.575f, 0.20f, 0.25f),
            Ring(0.395f, 0.565f, 0.19f, 0.305f), Ring(0.37f, 0.54f, 0.175f, 0.345f), Ring(0.33f, 0.50f, 0.15f, 0.368f),
            Ring(0.26f, 0.43f, 0.12f, 0.382f), Ring(0.15f, 0.30f, 0.08f, 0.390f),
        ];
        _builder.Loft(Toys.Paint, isFine ? rings : [rings[0], rings[2], rings[4], rings[6]], cap: isFine ? 0.002f : 0.01f);
        // A dark skirt holds it to the ground.
        rings = [Ring(0.41f, 0.58f, 0.20f, 0.03f), Ring(0.422f, 0.594f, 0.205f, 0.08f), Ring(0.395f, 0.565f, 0.19f, 0.125f)];
        _builder.Loft(Toys.Rubber, isFine ? rings : [rings[1], rings[2]]);

        Vector3[] Ring(float x, float y, float radius, float height) => MeshBuilder.RoundRect(x, y, radius, height, 0, Of(4, 2), Of(5, 3));
    }

    private void AddFace(int side)
    {
        bool isOpen = face is CarFace.Awake or CarFace.None || (face == CarFace.Peeping && side > 0);
        Vector3 eye = new(side * 0.205f, 0.385f, 0.335f), round = new(0.142f, 0.135f, 0.10f);
        _builder.Ball(isOpen ? Toys.Cream : Lid, eye, round, Of(16, 10), Of(4, 2));
        _builder.Ball(TailLamp, new Vector3(side * 0.27f, -0.545f, 0.27f), new Vector3(0.085f, 0.04f, 0.05f), Of(10, 6), Of(3, 1));
        if (face == CarFace.None)
            return;
        if (isOpen)
        {
            _builder.Spot(Toys.Rubber with { Gloss = 1 }, eye, round * 1.02f, new Vector3(side * -0.14f, 0.20f, 1), 0.66f, Of(16, 9));
            _builder.Spot(Toys.Cream with { Glow = 0.6f }, eye, round * 1.05f, new Vector3(0.22f, -0.08f, 1), 0.22f, Of(8, 4));
            return;
        }

        // The closed lid's lashes run over the eye's round skin.
        _builder.Ribbon(Toys.Rubber, Curve(i => new Vector2(i * 0.19f, 0.42f - 0.036f * i * i) is var flat
            ? eye + round * 1.04f * new Vector3(flat, MathF.Sqrt(1 - flat.LengthSquared())) : default), 0.05f, new Vector3(0, 0.3f, 1));
    }

    private void AddSmile() => _builder.Ribbon(
        Toys.Rubber, Curve(i => new Vector3(i * 0.024f, 0.563f - 0.0022f * i * i, 0.322f + 0.0026f * i * i)), 0.036f, new Vector3(0, 0.85f, 0.53f));

    private Vector3[] Curve(Func<float, Vector3> at)
    {
        var points = new Vector3[Of(9, 5)];
        for (int i = 0; i < points.Length; i++)
            points[i] = at(-4 + 8f * i / (points.Length - 1));
        return points;
    }

    /// <summary>One surface for pillars and roof; the panes lie on its four flat sides, the mark on top.</summary>
    private void AddCabin()
    {
        int bend = Of(5, 2);
        Vector3[] sill = Ring(0.345f, 0.335f, 0.12f, 0.36f, -0.125f), top = Ring(0.275f, 0.225f, 0.11f, 0.545f);
        Vector3[][] roof = [Ring(0.263f, 0.213f, 0.11f, 0.566f), Ring(0.232f, 0.182f, 0.105f, 0.585f), Ring(0.175f, 0.130f, 0.09f, 0.602f),
            Ring(0.09f, 0.065f, 0.05f, 0.613f)];
        // The mark's foot points to the nose; a little behind the middle of the car it sits in the middle of the roof.
        _builder.Mark = static p => new Vector2(0.5f - p.X / 0.36f, 0.5f + (p.Y + 0.155f) / 0.36f);
        _builder.Loft(Toys.Paint, isFine ? [sill, top, .. roof] : [sill, top, roof[1]], cap: isFine ? 0.003f : 0.025f);
        _builder.Mark = null;
        for (int side = 0; side < 4; side++)
        {
            // A flat side runs from the last point of one corner to the first of the next.
            int i = side * (bend + 1) + bend, j = (side + 1) * (bend + 1) % sill.Length;
            AddPane(side, (u, v) => Vector3.Lerp(Vector3.Lerp(sill[i], sill[j], u), Vector3.Lerp(top[i], top[j], u), v));
        }

        Vector3[] Ring(float x, float y, float radius, float height, float centre = -0.155f) =>
            MeshBuilder.RoundRect(x, y, radius, height, centre, bend);
    }

    private void AddPane(int side, Func<float, float, Vector3> at)
    {
        var pane = MeshBuilder.RoundRect(1, 1, 0.45f, 0, 0, Of(4, 1));
        for (int i = 0; i < pane.Length; i++)
            pane[i] = at(0.5f + pane[i].X * (side % 2 == 0 ? 0.72f : 0.58f), 0.49f + pane[i].Y * 0.42f);
        // Panes catch the sky towards the sill; the windscreen also has two bright streaks.
        _builder.Shade = static (p, color) => Color.Lerp(Color.Hex(0x6E96D6), color, Math.Clamp((p.Z - 0.37f) / 0.12f, 0, 1));
        _builder.Plate(Toys.Glass, pane, 0.006f);
        _builder.Shade = null;
        if (side != 0)
            return;
        if (face is CarFace.Asleep or CarFace.Peeping)
        {
            AddSunshade(at);
            return;
        }

        foreach (var (u, width) in (ReadOnlySpan<(float, float)>)[(0.74f, 0.10f), (0.58f, 0.04f)])
            _builder.Plate(Glint, [at(u, 0.14f), at(u + width, 0.14f), at(u + width - 0.14f, 0.84f), at(u - 0.14f, 0.84f)], 0.010f);
    }

    /// <summary>Foil, folded to and fro: each second strip lies in the shade.</summary>
    private void AddSunshade(Func<float, float, Vector3> at)
    {
        int strips = Of(7, 5);
        for (int i = 0; i < strips; i++)
        {
            float left = 1.28f * i / strips - 0.14f, right = left + 1.28f / strips, low = i == 0 || i == strips - 1 ? 0.2f : 0.13f;
            _builder.Plate(
                i % 2 == 0 ? Sunshade : Sunshade with { Color = Fold }, [at(left, low), at(right, low), at(right, 1 - low), at(left, 1 - low)], 0.010f);
        }
    }

    /// <summary>Built along the axle, so the builder's z axis is turned to the side.</summary>
    private void AddWheels()
    {
        foreach (var (x, y) in (ReadOnlySpan<(int, float)>)[(-1, -0.325f), (1, -0.325f), (-1, 0.325f), (1, 0.325f)])
        {
            _builder.Warp = p => new Vector3(x * p.Z, y + p.Y, 0.145f - x * p.X);
            Vector3[][] tyre = [Wheel(0.145f, 0.36f), Wheel(0.145f, 0.445f), Wheel(0.13f, 0.47f), Wheel(0.09f, 0.478f)];
            _builder.Loft(Toys.Rubber, isFine ? tyre : [tyre[0], tyre[2]]);
            _builder.Loft(Toys.Cream, [tyre[3]], cap: 0.005f);
        }

        _builder.Warp = null;

        Vector3[] Wheel(float radius, float outwards) => MeshBuilder.Circle(radius, outwards, Of(3, 2));
    }
}
