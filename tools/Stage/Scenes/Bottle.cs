using System.Numerics;
using BakedFluid;
using BakedFluid.CustomMesh;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Stage.Scenes;

/// <summary>A glass with round corners for four units of liquid; it stands on the middle of its floor.</summary>
internal sealed class Bottle
{
    public const int Units = 4;
    public const float Mouth = 4.7f;

    public const float Half = 0.8f;
    private const float Corner = 0.55f;
    private const float FloorOffset = 1.04f;
    private const float Bulge = 0.2f;

    private static readonly GamePlaySortOrderService Orders = new();

    /// <summary>Clockwise from the middle of the floor.</summary>
    private static readonly SplineKnot[] Shape = [new(default), .. Side(-1), .. Side(1).Reverse()];

    private readonly List<(WaterAnimationController Liquid, int Units)> _layers = [];

    public Bottle(string name, float x, float y)
    {
        Object = new GameObject(name).At(x, y).With(new SortingGroup { Layer = Layers.Tutorial });
        Vector3[] outline = [.. Shape.Select(knot => knot.Position)];
        Object.Add(new GameObject("glass").With(new MeshRenderer
        {
            Mesh = Plate(outline), Material = Material.Plain, Color = Color.Hex(0xE8F4FF, 0.28f), Order = Orders.GetBottleBackSortOrder(),
        }));
        Add("rim", 0.09f, Color.Hex(0xF4FAFF, 0.95f), [.. outline.Take(7).Reverse(), .. outline.Skip(7).Reverse()]);
        Add("shine", 0.13f, Color.Hex(0xFFFFFF, 0.5f), [new(-0.52f, 0.8f, 0), new(-0.52f, 3.4f, 0)]);
        Add("spark", 0.13f, Color.Hex(0xFFFFFF, 0.5f), [new(-0.52f, 3.7f, 0), new(-0.52f, 3.9f, 0)]);

        void Add(string part, float width, Color color, Vector3[] points)
        {
            var line = new LineRenderer { Width = _ => width, Color = color, Order = Orders.GetBottleFrontSortOrder() };
            line.Points.AddRange(points);
            Object.Add(new GameObject(part).With(line));
        }
    }

    public GameObject Object { get; }

    public int Filled => _layers.Sum(layer => layer.Units);

    public WaterAnimationController Top => _layers[^1].Liquid;

    /// <summary>Clockwise.</summary>
    public float Tilt
    {
        get => -Object.Transform.LocalEulerAngles.Z;
        set
        {
            Object.Transform.LocalEulerAngles = new Vector3(0, 0, -value);
            int below = 0;
            WaterAnimationController? last = null;
            foreach (var (liquid, units) in _layers)
            {
                liquid.RotateWaters(
                    Shape, value, value, value, Units, below, isItWillDropWater: false, isDropping: false, drawBackShapeWhileRotating: true, last);
                liquid.ForceRenderedForRotation();
                (below, last) = (below + units, liquid);
            }
        }
    }

    /// <summary>A new layer on top, still empty.</summary>
    public WaterAnimationController AddLayer(Color color)
    {
        int index = _layers.Count, below = Filled;
        var node = new GameObject($"liquid {index}").At(0, below);
        var surface = new GameObject("surface").Add(new GameObject("left").At(-Half, 0), new GameObject("right").At(Half, 0));
        var floor = Shape.Skip(1).Take(Shape.Length / 2).Reverse().Concat(Shape.Skip(1 + Shape.Length / 2).Reverse()).ToArray();
        node.Add(surface);
        var (front, back) = (NewShape("front", -Bulge, color), NewShape("back", Bulge, Color.Lerp(color, Color.White, 0.4f)));
        var renderer = node.Add(new WaterShapeAnimationRenderer(front, back));
        var liquid = node.Add(new WaterAnimationController(renderer, front, back, node.Add(new ClipPlayer(LiquidMotion.Clips)), LiquidMotion.Configs));
        liquid.SetFrontSortOrder(Orders.GetFrontLiquidSortOrder(index));
        liquid.SetBackSortOrder(Orders.GetBackLiquidSortOrder(index));
        Object.Add(node);
        liquid.SetSelfHeight(0, isItTopColor: true, below);
        _layers.Add((liquid, 0));
        return liquid;

        LiquidShapeCustomController NewShape(string name, float bulge, Color tint)
        {
            var shape = new GameObject(name);
            var (left, right) = (new GameObject().At(Half / 3, bulge), new GameObject().At(-Half / 3, bulge));
            var points = new GameObject("floor");
            List<BottomSplinePoint> bottom = [];
            for (int i = 0; i < floor.Length; i++)
            {
                var point = new GameObject().At(floor[i].Position.X, floor[i].Position.Y - FloorOffset);
                points.Add(point);
                bottom.Add(new BottomSplinePoint { Index = 1 + floor.Length - i, Transform = point.Transform });
            }

            var rim = new MeshRenderer { Material = Material.Plain, CastsShadow = false };
            var fill = new MeshRenderer { Material = Material.Plain, CastsShadow = false };
            rim.Values.MarkColor = Color.White.WithAlpha(bulge < 0 ? 0.35f : 0);
            node.Add(shape.Add(left, right, points, new GameObject("rim").With(rim)).With(fill));
            var drawn = shape.Add(new SplineShape());
            var controller = shape.Add(new LiquidShapeCustomController(
                LiquidMotion.Falls, drawn, shape.Add(new ShapeRenderer(fill, rim, LiquidMotion.Band)),
                [
                    new TopSplinePoint { Index = 0, Transform = surface.Children[0].Transform, RightCurveTransform = left.Transform },
                    new TopSplinePoint { Index = 1, Transform = surface.Children[1].Transform, LeftCurveTransform = right.Transform },
                ],
                bottom));
            controller.SetColor(tint);
            return controller;
        }
    }

    /// <summary>The uppermost layer gets as many units more.</summary>
    public Sequence Rise(int units)
    {
        var (liquid, there) = _layers[^1];
        _layers[^1] = (liquid, there + units);
        return liquid.PlayRise(there + units, isItTopColor: true)!;
    }

    public void RemoveTop()
    {
        Top.Object.Destroy();
        _layers.RemoveAt(_layers.Count - 1);
    }

    private static IEnumerable<SplineKnot> Side(int side)
    {
        for (int i = 0; i <= 4; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 8);
            yield return new SplineKnot(new Vector3(side * (Half - Corner + Corner * sin), Corner - Corner * cos, 0));
        }

        yield return new SplineKnot(new Vector3(side * Half, Mouth, 0));
    }

    private static Mesh Plate(Vector3[] outline)
    {
        var builder = new MeshBuilder();
        builder.Plate(new Surface(Color.White, Tint: 1), [.. outline.Reverse()]);
        return builder.Build("glass");
    }
}
