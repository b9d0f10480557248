using System.Numerics;
using BakedFluid;
using BakedFluid.CustomMesh;
using Engine.Animation;
using Engine.Content;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Shared;
using Stage.Scenes;
using Xunit;

namespace Desktop.Tests;

/// <summary>Liquid in the bottles of the workbench.</summary>
public sealed class LiquidTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly Scene _scene;
    private readonly Bottle _bottle = new("bottle", 0, 0);

    public LiquidTests()
    {
        _host.World.Scenes.Register("Test", _ => { });
        _scene = _host.World.Scenes.Load("Test");
        _scene.Add(_bottle.Object);
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void What_stands_still_is_neither_made_anew_nor_leaves_garbage()
    {
        Fill(1, 2);
        _host.Run(1);
        var drawn = Drawn();
        Memory.AssertNoneIsAllocated(() =>
        {
            for (int i = 0; i < 60; i++)
                _host.Run(1f / 60);
        });
        Assert.Equal(drawn, Drawn());

        _bottle.Tilt = 20;
        Assert.NotEqual(drawn, Drawn());

        List<(Mesh, int)> Drawn() => [.. Liquids().Select(liquid => (liquid.Mesh!, liquid.Mesh!.Version))];
    }

    [Fact]
    public void The_surface_stays_level_and_never_jumps()
    {
        Fill(1, 2);
        var last = Heights();
        Assert.Equal([1, 3], last.Select(height => MathF.Round(height, 3)));
        for (float tilt = 0.5f; tilt < 70; tilt += 0.5f)
        {
            _bottle.Tilt = tilt;
            var now = Heights();
            Assert.All(now.Zip(last), pair => Assert.InRange(pair.First - pair.Second, -0.1f, 0.1f));
            Assert.True(now[0] < now[1]);
            last = now;
        }

        List<float> Heights() => [.. _bottle.Object.GetAllBelow<WaterAnimationController>().Select(liquid => liquid.GetFrontTopPosition().Y)];
    }

    /// <summary>The surface passes the corners of the mouth and of the floor; without one of them a gap would open along the glass.</summary>
    [Fact]
    public void The_liquid_reaches_the_glass_at_any_tilt()
    {
        Fill(1, 1);
        float last = 0;
        for (float tilt = 1; tilt < 89; tilt += 0.1f)
        {
            _bottle.Tilt = tilt;
            float area = Liquids().Where(liquid => liquid.IsVisible).Sum(liquid => Area(liquid.Mesh!));
            Assert.True(last == 0 || MathF.Abs(area - last) < 0.1f, $"At {tilt} degrees {area - last} comes at once.");
            last = area;
        }

        static float Area(Mesh mesh)
        {
            float area = 0;
            for (int i = 0; i < mesh.Indices.Length; i += 3)
                area += Triangulator.Cross(
                    mesh.Vertices[mesh.Indices[i]].Position, mesh.Vertices[mesh.Indices[i + 1]].Position, mesh.Vertices[mesh.Indices[i + 2]].Position);
            return area / 2;
        }
    }

    [Fact]
    public void Poured_out_a_layer_sinks_to_the_one_below_and_is_gone()
    {
        Fill(1, 2);
        _bottle.Tilt = 60;
        float below = _bottle.Object.GetBelow<WaterAnimationController>()!.GetFrontTopPosition().Y;
        float full = _bottle.Top.GetFrontTopPosition().Y;
        _bottle.Top.SetDropRatio(0.5f);
        _bottle.Tilt = 60;
        Assert.Equal((full + below) / 2, _bottle.Top.GetFrontTopPosition().Y, 0.05f);
        _bottle.Top.SetDropRatio(1);
        _bottle.Tilt = 60;
        Assert.Equal(2, Liquids().Count(liquid => liquid.IsVisible)); // front and back of the lower one
    }

    [Theory]
    [InlineData(0, 4.7f, 13)]
    [InlineData(1, 0, 13)]
    [InlineData(1, 4.7f, 2)]
    public void Of_nothing_nothing_is_drawn(int units, float bottleHeight, int points)
    {
        var liquid = _bottle.AddLayer(Color.White);
        if (units > 0)
            _bottle.Rise(units);
        _host.Run(2);
        SplineKnot[] outline =
            [.. Enumerable.Range(0, points).Select(i => new SplineKnot(new Vector3(MathF.SinCos(i * 0.4f).Sin, MathF.SinCos(i * 0.4f).Cos, 0)))];
        foreach (float tilt in (ReadOnlySpan<float>)[30, units > 0 ? 30 : 0])
        {
            liquid.RotateWaters(outline, tilt, tilt, tilt, bottleHeight, 0, isItWillDropWater: false, isDropping: false, drawBackShapeWhileRotating: true,
                null);
            liquid.ForceRender();
            Assert.All(Liquids(), drawn => Assert.False(drawn.IsVisible));
        }
    }

    [Fact]
    public void A_stream_shorter_than_its_own_rise_and_fall_doesnt_stand()
    {
        var jet = new SpriteRenderer();
        var line = new WaterLineAnimationController(jet, LiquidMotion.Stream);
        _scene.Add(new GameObject().With(jet).With(line));
        var stream = line.Play(3, 0.1f, leftSide: false);
        Assert.Equal(LiquidMotion.Stream.StartToDropAnimationDuration + LiquidMotion.Stream.DropTheLineAnimationDuration, stream.Length, 1e-4f);
        Assert.Equal(0, line.GetWhenWaterLineWillEnd(0.1f));
    }

    [Theory]
    [InlineData(-1, 0, 0)]
    [InlineData(0.25f, 1, 0)]
    [InlineData(0.75f, 2, 4)]
    [InlineData(2, 2, 8)]
    public void A_path_is_followed_part_by_part(float ratio, float x, float y) =>
        Assert.Equal(new Vector2(x, y), LiquidShapeCustomController.InterpolatePath([new(0, 0), new(2, 0), new(2, 8)], ratio));

    /// <summary>Stars with bays of any depth, either way round.</summary>
    [Fact]
    public void Triangles_fill_an_outline_exactly()
    {
        var random = new Random(7);
        for (int round = 0; round < 500; round++)
        {
            int count = random.Next(3, 40);
            var outline = new Vector3[count];
            for (int i = 0; i < count; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / count * (round % 2 == 0 ? 1 : -1));
                outline[i] = new Vector3(cos, sin, 0) * (0.2f + random.NextSingle());
            }

            ushort[] triangles = Triangulator.Fill(outline);
            float filled = 0, area = 0;
            for (int i = 0; i < triangles.Length; i += 3)
            {
                float part = Triangulator.Cross(outline[triangles[i]], outline[triangles[i + 1]], outline[triangles[i + 2]]);
                Assert.True(part > -1e-5f, "A triangle lies outside.");
                filled += part;
            }

            for (int i = 0; i < count; i++)
                area += Triangulator.Cross(Vector3.Zero, outline[i], outline[(i + 1) % count]);
            Assert.Equal(MathF.Abs(area), filled, 1e-3f);
        }
    }

    private void Fill(params ReadOnlySpan<int> layers)
    {
        foreach (int units in layers)
        {
            _bottle.AddLayer(Color.White);
            _bottle.Rise(units);
            _host.Run(3);
        }
    }

    private IEnumerable<MeshRenderer> Liquids() =>
        _bottle.Object.GetAllBelow<ShapeRenderer>().Select(shape => shape.Object.Get<MeshRenderer>()!);
}
