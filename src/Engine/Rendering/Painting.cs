using System.Numerics;
using Engine.Content;
using Engine.Hosting;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>A texture that is drawn once from objects, and again when the window's scale changes.</summary>
/// <param name="finish">Its shader gives the picture its last colours.</param>
public sealed class Painting(string name, Material finish) : ITexture
{
    private const int FramesToSettle = 6;

    private GameObject? _content;
    private Vector2 _corner;
    private float _lean;
    private float _wantedDensity;
    private int _settled;
    private bool _isStale = true;

    public string Name { get; } = name;

    public int Width { get; private set; }

    public int Height { get; private set; }

    public bool Repeats => false;

    public Material Finish { get; } = finish;

    /// <summary>Grows whenever it has to be drawn again.</summary>
    public int Version { get; private set; }

    /// <summary>The player looks at its place already: one long frame is better than several without it.</summary>
    public bool IsMissed { get; internal set; }

    /// <summary>Pixels a unit.</summary>
    public float Density { get; private set; }

    /// <summary>Follows the window's scale, though not while somebody is still dragging its border.</summary>
    internal void Fit(GameObject content, Vector2 min, Vector2 max, float lean, float density)
    {
        _settled = density == _wantedDensity ? _settled + 1 : 0;
        _wantedDensity = density;
        if (!_isStale && (MathF.Abs(density / Density - 1) < 1e-4f || _settled < FramesToSettle))
            return;
        Density = density;
        (Width, Height) = ((int)MathF.Ceiling((max.X - min.X) * density), (int)MathF.Ceiling((max.Y - min.Y) * density));
        (_content, _corner, _lean) = (content, min, lean);
        Version++;
        _isStale = false;
    }

    /// <summary>What has to be drawn for a part of it, in pixels from the upper left corner.</summary>
    public void Collect(DrawList list, int left, int top, int width, int height)
    {
        var corner = _corner + new Vector2(left, Height - top - height) / Density;
        list.Collect(_content!, CameraView.Of(corner, corner + new Vector2(width, height) / Density, _lean, Density));
    }

    internal void Forget() => _isStale = true;
}

/// <summary>
/// Shows objects that never move as one picture: a whole garden costs no more than a rectangle. The picture moves with the object.
/// </summary>
public sealed class PaintingRenderer : Renderer
{
    private Painting _painting = new("painting", Material.Plain);
    private Painting? _next;
    private Task<GameObject>? _content;
    private bool _isShown;

    /// <summary>
    /// Asked when somebody looks for the first time, and then on another core: so it may look at nothing that still changes. What it gives
    /// stands in no scene and nothing in it lives; only its renderers are used.
    /// </summary>
    public required Func<GameObject> Content { get; init; }

    /// <summary>Lower left corner of the part that is painted, in the content's own units.</summary>
    public required Vector2 Min { get; init; }

    public required Vector2 Max { get; init; }

    /// <summary>Seen for the few frames until it is painted.</summary>
    public Color Before { get; init; } = Color.Clear;

    /// <summary>Its shader gives the whole painting other colours, once: that costs nothing in the frames to come.</summary>
    public Material Finish { get; set; } = Material.Plain;

    /// <summary>Until it is painted, the window would rather keep the last picture than show this one without it.</summary>
    public bool IsIndispensable { get; set; }

    /// <summary>Whether it can be seen. Nothing begins before somebody looks.</summary>
    public bool IsReady => _isShown;

    /// <summary>
    /// Whether it can't be seen yet, but will be some frames after somebody has looked. Without helpers it is there at the first look.
    /// </summary>
    public bool IsAwaited => !_isShown && (_content is null ? World.Current.Backstage.HasHelpers : !_content.IsFaulted);

    /// <summary>Gets it painted in these colours before it is shown in them. True when it is; to be asked once a frame.</summary>
    public bool IsPainted(Material finish, in CameraView view)
    {
        if (_next?.Finish != finish)
            _next = _painting.Finish == finish ? _painting : new Painting("painting", finish);
        return IsPainted(_next, view);
    }

    /// <summary>To be called when the content has changed.</summary>
    public void Repaint() => _painting.Forget();

    internal override void Draw(DrawList list)
    {
        var matrix = Transform.LocalToWorld;
        float scale = matrix.M11;
        if (scale <= 0)
            return;
        if (_painting.Finish != Finish)
            (_painting, _next) = (_next?.Finish == Finish ? _next : new Painting("painting", Finish), null);
        _isShown = IsPainted(_painting, list.View);
        _painting.IsMissed = !_isShown;
        if (!_isShown)
        {
            list.IsUnfinished |= IsIndispensable && IsInMiddle(list.View, matrix);
            list.Use(PlainTextures.White, Finish);
            list.Add(new Plane2(matrix), Min, Max, Vector2.Zero, Vector2.One, (Before * Color).PackPremultiplied());
            return;
        }

        // On whole pixels it stays as sharp as it was painted.
        var corner = list.View.OnWholePixel(new Vector2(matrix.M41, matrix.M42) + Min * scale);
        var plane = new Plane2(Matrix4x4.CreateTranslation(corner.X, corner.Y, matrix.M43));
        list.Use(_painting, null);
        var size = new Vector2(_painting.Width, _painting.Height) / _painting.Density * scale;
        list.Add(plane, Vector2.Zero, size, Vector2.Zero, Vector2.One, Color.PackPremultiplied());
    }

    private bool IsPainted(Painting painting, in CameraView view)
    {
        _content ??= World.Current.Backstage.Make(Content);
        if (!_content.IsCompleted)
            return false;
        painting.Fit(_content.GetAwaiter().GetResult(), Min, Max, view.Lean, view.PixelsPerUnit * Transform.LocalToWorld.M11);
        return World.Current.Backstage is not { HasHelpers: true, HasPainted: { } hasPainted } || hasPainted(painting);
    }

    /// <summary>What only begins to slide in can come later.</summary>
    private bool IsInMiddle(in CameraView view, in Matrix4x4 place)
    {
        float middle = (view.Min.X + view.Max.X) / 2;
        return place.M41 + Min.X * place.M11 < middle && place.M41 + Max.X * place.M11 > middle;
    }
}
