using System.Numerics;
using Engine.Content;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Shared;
using Xunit;

namespace Engine.Tests.Rendering;

public sealed class DrawListTests : IDisposable
{
    private static readonly ArtPage Page = new("page", 100, 100), OtherPage = new("other", 100, 100);

    private readonly HeadlessHost _host = new();
    private readonly Scene _scene;

    public DrawListTests()
    {
        _host.World.Scenes.Register("test", static scene => scene.Add(new GameObject("camera").At(0, 0, -65).With(new Camera())));
        _scene = _host.World.Scenes.Load("test");
    }

    private DrawList Picture
    {
        get
        {
            _host.Frame();
            return _host.World.Picture;
        }
    }

    public void Dispose() => _host.Dispose();

    // Each thing is "layer order depth", drawn from a to z whatever their order in the tree.
    [Theory]
    [InlineData("0 0 0", "0 0 0")]
    [InlineData("0 9 0", "1 0 0")]
    [InlineData("0 -1 0", "0 0 5")]
    [InlineData("0 0 5", "0 0 -5")]
    [InlineData("0 0 0.002", "0 0 0")]
    [InlineData("-100 999 -9", "0 -999 9")]
    public void Order_is_by_layer_then_order_then_depth_then_tree(string first, string second)
    {
        AddSprite(first, Color.Black);
        AddSprite(second, Color.White);
        Assert.Equal([Color.Black, Color.White], DrawnColors());

        if (first == second)
            return;
        _scene.Roots[^1].Destroy();
        _scene.Roots[^1].Destroy();
        AddSprite(second, Color.White);
        AddSprite(first, Color.Black);
        Assert.Equal([Color.Black, Color.White], DrawnColors());
    }

    [Fact]
    public void A_group_is_drawn_as_one_piece()
    {
        var group = new SortingGroup { Order = 5 };
        _scene.Add(new GameObject("group").With(group).Add(Sprite("0 -100 0", Color.Hex(1)), Sprite("0 100 0", Color.Hex(2))));
        _scene.Add(Sprite("0 4 0", Color.Hex(3)));
        _scene.Add(Sprite("0 6 0", Color.Hex(4)));
        Assert.Equal([Color.Hex(3), Color.Hex(1), Color.Hex(2), Color.Hex(4)], DrawnColors());

        group.Layer = Layers.Tutorial;
        Assert.Equal([Color.Hex(3), Color.Hex(4), Color.Hex(1), Color.Hex(2)], DrawnColors());

        group.IsEnabled = false;
        Assert.Equal([Color.Hex(1), Color.Hex(3), Color.Hex(4), Color.Hex(2)], DrawnColors());
    }

    [Fact]
    public void A_group_within_a_group_takes_one_place_there_unless_it_stands_alone()
    {
        var inner = new SortingGroup { Layer = Layers.Tutorial, Order = 1 };
        _scene.Add(new GameObject("outer").With(new SortingGroup { Order = 5 }).Add(
            Sprite("0 2 0", Color.Hex(4)),
            new GameObject("inner").With(inner).Add(Sprite("0 9 0", Color.Hex(3)), Sprite("0 -9 0", Color.Hex(2))),
            Sprite("0 0 0", Color.Hex(1))));
        _scene.Add(Sprite("0 6 0", Color.Hex(5)));
        Assert.Equal([Color.Hex(1), Color.Hex(2), Color.Hex(3), Color.Hex(4), Color.Hex(5)], DrawnColors());

        inner.StandsAlone = true;
        Assert.Equal([Color.Hex(1), Color.Hex(4), Color.Hex(5), Color.Hex(2), Color.Hex(3)], DrawnColors());
    }

    [Fact]
    public void Only_what_can_be_seen_is_drawn()
    {
        var hidden = _scene.Add(Sprite("0 0 0", Color.White));
        hidden.SetActive(false);
        _scene.Add(Sprite("0 0 0", Color.Clear));
        _scene.Add(Sprite("0 0 0", Color.White)).Get<SpriteRenderer>()!.IsVisible = false;
        _scene.Add(Sprite("0 0 0", Color.White)).Get<SpriteRenderer>()!.IsEnabled = false;
        Assert.Equal(0, Picture.Commands.Length);

        hidden.SetActive(true);
        Assert.Equal(1, Picture.Commands.Length);
    }

    // What touches the view is drawn, however far away its own place is.
    [Theory]
    [InlineData(100, 0, 0, 0)]
    [InlineData(0, -500, 0, 0)]
    [InlineData(11, 0, 10, 0)]
    [InlineData(11, 0, 14, 1)]
    [InlineData(-11, 0, 14, 1)]
    public void What_lies_outside_the_view_costs_nothing(float x, float y, float width, int calls)
    {
        _host.World.Screen.Resize(540, 960);
        var row = Sprite("0 0 0", Color.White).At(x, y);
        if (width > 0)
            row.Get<SpriteRenderer>()!.Size = new Vector2(width, 1);
        _scene.Add(row);
        Assert.Equal(calls, Picture.Commands.Length);
    }

    // Buttons of a face, a badge from another page and a number from the first: in a row they cost as much as one of them, piled up each
    // badge is a call of its own.
    [Theory]
    [InlineData(3, 3)]
    [InlineData(0.5f, 7)]
    public void Things_that_do_not_touch_are_drawn_together(float distance, int calls)
    {
        for (int i = 0; i < 3; i++)
            _scene.Add(new GameObject("button").At(i * distance, 0).With(new SortingGroup { Order = i, Layer = Layers.Flat })
                .Add(Sprite("0 0 0", Color.Hex(i)), Sprite("0 1 0", Color.Hex(10 + i), OtherPage), Sprite("0 2 0", Color.Hex(20 + i))));
        Assert.Equal(calls, Picture.Commands.Length);
    }

    [Fact]
    public void Copies_of_a_mesh_are_one_call_and_see_through_ones_keep_their_place()
    {
        var builder = new MeshBuilder();
        builder.Ball(default, default, new Vector3(0.5f));
        var mesh = builder.Build("ball", new Footprint(new Vector2(0.4f), 0.5f));
        for (int i = 0; i < 5; i++)
            _scene.Add(new GameObject("ball").At(i, 0).With(new MeshRenderer { Mesh = mesh }));
        _scene.Add(new GameObject("far away").At(500, 0).With(new MeshRenderer { Mesh = mesh }));
        _scene.Add(Sprite("-100 0 0", Color.White));
        _scene.Add(Sprite("0 0 0", Color.White));
        _scene.Add(new GameObject("ghost").With(new MeshRenderer { Mesh = mesh, Alpha = 0.5f, Order = 1, CastsShadow = false }));

        var commands = Picture.Commands.ToArray();
        Assert.Equal(
            [(DrawKind.Pictures, 1), (DrawKind.Shadows, 5), (DrawKind.Meshes, 5), (DrawKind.Pictures, 1), (DrawKind.Meshes, 1)],
            commands.Select(command => (command.Kind, command.Count)));
        Assert.Equal([false, true], commands.Where(command => command.Kind == DrawKind.Meshes).Select(command => command.IsBlended));
    }

    [Fact]
    public void A_see_through_copy_never_joins_solid_ones()
    {
        var builder = new MeshBuilder();
        builder.Ball(default, default, new Vector3(0.5f));
        var ghost = new MeshRenderer { Mesh = builder.Build("ball"), Alpha = 0.5f };
        _scene.Add(new GameObject("ghost").With(ghost));
        Assert.Equal([true], AreBlended());

        _scene.Add(new GameObject("ball").At(1, 0).With(new MeshRenderer { Mesh = ghost.Mesh }));
        Assert.Equal([false, true], AreBlended());

        IEnumerable<bool> AreBlended() => Picture.Commands.ToArray().Select(command => command.IsBlended);
    }

    [Fact]
    public void What_stands_still_is_drawn_anew_only_when_one_of_its_things_moves()
    {
        var builder = new MeshBuilder();
        builder.Ball(default, default, new Vector3(0.5f));
        var mesh = builder.Build("ball", new Footprint(new Vector2(0.4f), 0.5f));
        _scene.Add(Sprite("-100 0 0", Color.White));
        var balls = Enumerable.Range(0, 4).Select(i => _scene.Add(new GameObject("ball").At(i * 3 - 4, 0).With(new MeshRenderer { Mesh = mesh }))).ToArray();
        Assert.Equal(0, Picture.StillVersion);
        int known = Rest();
        Assert.Equal((4, 0), Meshes());

        balls[0].Transform.LocalPosition += new Vector3(0.1f, 0, 0);
        Assert.NotEqual(known, known = Picture.StillVersion);
        Assert.Equal((3, 1), Meshes());
        balls[0].Transform.LocalPosition += new Vector3(2, 0, 0);
        Assert.Equal(known, Picture.StillVersion);
        Assert.Equal([1], _host.World.Picture.Hiders.ToArray().Select(command => command.Count)); // only the neighbour can stand in front

        Assert.NotEqual(known, known = Rest());
        Assert.Equal((4, 0), Meshes());
        balls[1].Destroy();
        Assert.NotEqual(known, Picture.StillVersion);
        Assert.Equal((3, 0), Meshes());

        int Rest()
        {
            for (int i = 0; i < 70; i++)
                _ = Picture;
            return _host.World.Picture.StillVersion;
        }

        (int Still, int Moving) Meshes()
        {
            var meshes = _host.World.Picture.Commands.ToArray().Where(command => command.Kind == DrawKind.Meshes).ToLookup(command => command.IsStill);
            return (meshes[true].Sum(command => command.Count), meshes[false].Sum(command => command.Count));
        }
    }

    // A plate of 1 x 1 with margins of 0.4 at both sides, and none above and below.
    [Theory]
    [InlineData(3, 0.2f)]
    [InlineData(0.9f, 0.1f)]
    [InlineData(0.5f, 0)]
    public void The_middle_of_a_narrow_plate_is_never_pressed_together(float width, float middle)
    {
        var sprite = new Sprite("plate", Page, 0, 0, 100, 100) { Size = Vector2.One, Slices = new Margins(0.4f, 0, 0.4f, 0) };
        _scene.Add(new GameObject("plate").With(new SpriteRenderer { Sprite = sprite, Mode = SpriteMode.Sliced, Size = new Vector2(width, 0.5f) }));

        var corners = Picture.Vertices.Span.ToArray().Chunk(4)
            .Select(quad => (Wide: quad[1].Place.X - quad[0].Place.X, High: quad[2].Place.Y - quad[1].Place.Y)).ToArray();

        Assert.Equal(middle > 0 ? [0.4f, middle, 0.4f] : [0.4f, 0.4f], corners.Select(quad => MathF.Round(quad.Wide, 4)));
        Assert.All(corners, quad => Assert.Equal(1, quad.High, 1e-4));
    }

    [Fact]
    public void A_painting_is_drawn_again_when_its_content_has_changed()
    {
        var ground = new PaintingRenderer { Content = () => Sprite("0 0 0", Color.White), Min = -Vector2.One, Max = Vector2.One };
        _scene.Add(new GameObject("ground").With(ground));
        var painting = (Painting)Picture.Commands[0].Texture!;
        int version = painting.Version;
        Assert.Same(painting, Picture.Commands[0].Texture);
        Assert.Equal(version, painting.Version);

        ground.Repaint();

        Assert.Same(painting, Picture.Commands[0].Texture);
        Assert.NotEqual(version, painting.Version);
    }

    [Fact]
    public void A_painting_is_prepared_by_helpers_and_shows_one_colour_until_then()
    {
        _host.World.Backstage.HasHelpers = true;
        using var mayPaint = new ManualResetEventSlim();
        int thread = Environment.CurrentManagedThreadId;
        _scene.Add(new GameObject("ground").With(new PaintingRenderer
        {
            Content = () =>
            {
                mayPaint.Wait();
                return Environment.CurrentManagedThreadId == thread ? throw new InvalidOperationException("the frame waited") : Sprite("0 0 0", Color.White);
            },
            Min = -Vector2.One,
            Max = Vector2.One,
            Before = Color.Hex(0x00FF00),
        }));
        Assert.Equal([Color.Hex(0x00FF00)], DrawnColors());

        mayPaint.Set();
        _host.AwaitsHelpers = true;
        _host.RunUntil(() => Picture.Commands[0].Texture is Painting);
    }

    [Fact]
    public void A_mask_cuts_its_own_group_only()
    {
        for (int i = 0; i < 2; i++)
            _scene.Add(Window(i * 3, Sprite("0 0 0", Color.White)));
        _scene.Add(Sprite("0 1 0", Color.White));

        Assert.Equal([(MaskUse.Write, 0, 1), (MaskUse.Inside, 0, 1), (MaskUse.Write, 0, 2), (MaskUse.Inside, 0, 2), (MaskUse.None, 0, 0)], MaskCalls());
    }

    // A list with a round portrait in each row, which is a mask of its own.
    [Fact]
    public void An_inner_mask_leaves_the_outer_one_as_it_was()
    {
        _scene.Add(Window(0, Sprite("0 0 0", Color.White), Window(0, Sprite("0 1 0", Color.White)), Sprite("0 2 0", Color.White)));

        Assert.Equal(
            [(MaskUse.Write, 0, 1), (MaskUse.Inside, 0, 1), (MaskUse.Write, 1, 0x11), (MaskUse.Inside, 1, 0x11), (MaskUse.Inside, 0, 1)], MaskCalls());
    }

    [Fact]
    public void Masks_that_run_out_of_numbers_are_drawn_anew()
    {
        var list = Window(0);
        for (int i = 0; i < 5; i++)
            list.Add(Window(0, Sprite($"0 {i} 0", Color.White)));
        _scene.Add(list);
        Assert.Equal(
            [0x01, 0x11, 0x21, 0x31, 0x02, 0x12, 0x22], MaskCalls().Where(call => call.Use == MaskUse.Write).Select(call => call.Mask));

        list.Destroy();
        for (int i = 0; i < 20; i++)
            _scene.Add(Window(0, Sprite($"0 {i} 0", Color.White)));
        Assert.Equal([15], Picture.Commands.ToArray().Where(call => call.MaskUse == MaskUse.Write).Index().Where(call => call.Item.ClearsMasks)
            .Select(call => call.Index));
    }

    [Fact]
    public void What_its_mask_hides_costs_nothing()
    {
        var rows = Enumerable.Range(0, 100).Select(i => Sprite("100 0 0", Color.White, i % 2 == 0 ? Page : OtherPage).At(0, -i * 0.9f)).ToArray();
        _scene.Add(Window(0, rows));
        Assert.Equal(3, Picture.Commands.Length); // the mask and two rows that touch it
    }

    [Fact]
    public void A_renderer_that_fails_is_reported_once_and_the_others_go_on()
    {
        _host.ToleratesErrors = true;
        _scene.Add(Sprite("0 0 0", Color.White));
        _scene.Add(new GameObject("broken").With(new LineRenderer { Points = { default, Vector3.One }, Width = _ => throw new InvalidOperationException() }));
        Assert.Equal(1, Picture.Commands.Length);
        Assert.Equal(1, Picture.Commands.Length);
        Assert.Single(_host.Errors);
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        var effect = new ParticleEffect { Sprites = [Sprite("0 0 0", Color.White).Get<SpriteRenderer>()!.Sprite!], Rate = 60 };
        for (int i = 0; i < 50; i++)
            _scene.Add(Sprite($"0 {i % 3} 0", Color.White, i % 2 == 0 ? Page : OtherPage)).Transform.LocalPosition = new Vector3(i % 7, i % 5, 0);
        _scene.Add(new GameObject("emitter").With(new ParticleEmitter { Effect = effect, PlaysAtOnce = true }));
        for (int i = 0; i < 200; i++)
            _ = Picture;

        Memory.AssertNoneIsAllocated(() =>
        {
            for (int i = 0; i < 50; i++)
                _ = Picture;
        });
    }

    private static GameObject Sprite(string place, Color color, ArtPage? page = null)
    {
        string[] numbers = place.Split(' ');
        var sprite = new Sprite("sprite", page ?? Page, 0, 0, 10, 10) { Size = Vector2.One };
        return new GameObject("sprite").At(0, 0, float.Parse(numbers[2])).With(
            new SpriteRenderer { Sprite = sprite, Color = color, Layer = int.Parse(numbers[0]), Order = int.Parse(numbers[1]) });
    }

    private static GameObject Window(float x, params ReadOnlySpan<GameObject> content) => new GameObject("window").At(x, 0).With(new MaskGroup())
        .Add(new GameObject("shape").With(new SpriteMask { Sprite = Sprite("0 0 0", Color.White).Get<SpriteRenderer>()!.Sprite }))
        .Add(content);

    private IEnumerable<(MaskUse Use, int Depth, int Mask)> MaskCalls() =>
        Picture.Commands.ToArray().Select(command => (command.MaskUse, (int)command.MaskDepth, (int)command.Mask));

    private void AddSprite(string place, Color color) => _scene.Add(Sprite(place, color));

    /// <summary>In drawing order; every quad has its own colour.</summary>
    private IEnumerable<Color> DrawnColors()
    {
        var list = Picture;
        List<Color> colors = [];
        foreach (ref readonly var command in list.Commands)
            for (int i = 0; i < command.Count; i++)
            {
                uint packed = list.Vertices.Items[(command.First + i) * 4].Color;
                colors.Add(new Color((packed & 255) / 255f, (packed >> 8 & 255) / 255f, (packed >> 16 & 255) / 255f));
            }

        return colors;
    }
}
