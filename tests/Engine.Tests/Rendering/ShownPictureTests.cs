using System.Numerics;
using Engine.Content;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Xunit;

namespace Engine.Tests.Rendering;

public sealed class ShownPictureTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly ShownPicture _shown = new();
    private readonly Scene _scene;

    public ShownPictureTests()
    {
        _host.World.Scenes.Register("test", static scene => scene.Add(new GameObject("camera").At(0, 0, -65).With(new Camera())));
        _scene = _host.World.Scenes.Load("test");
    }

    public void Dispose() => _host.Dispose();

    // What moves at such a speed, in units a second, is drawn so often in a second.
    [Theory]
    [InlineData(Layers.Flat, 0, 0)]
    [InlineData(Layers.Flat, 0.1f, 15)]
    [InlineData(Layers.Flat, 5, 60)]
    [InlineData(Layers.Board, 0.1f, 60)]
    public void Only_what_the_eye_would_miss_is_drawn(int layer, float speed, int pictures)
    {
        var mover = Add(layer, 0);
        CountPictures(1, mover, speed);

        Assert.Equal(pictures, CountPictures(60, mover, speed));

        _shown.Forget();
        Assert.Equal(1, CountPictures(1, mover, 0));
    }

    [Fact]
    public void What_lies_behind_all_that_moves_is_kept_until_it_changes()
    {
        var (back, mover) = (Add(Layers.Flat, 0), Add(Layers.Flat, 1));
        Add(Layers.Flat, 2);

        CountPictures(20, mover, 5);
        Assert.Equal(1, _shown.Backdrop);
        int version = _shown.BackdropVersion;

        back.Transform.LocalPosition += Vector3.UnitX;
        CountPictures(1, mover, 5);
        Assert.Equal((1, version + 1), (_shown.Backdrop, _shown.BackdropVersion));

        back.Transform.LocalPosition += Vector3.UnitX; // so soon that it seems to go on
        CountPictures(1, mover, 5);
        Assert.Equal(0, _shown.Backdrop);
        CountPictures(20, mover, 5);
        Assert.Equal(1, _shown.Backdrop);
    }

    /// <summary>As behind a pause: the board and what lies on it are one picture, until something there moves.</summary>
    [Fact]
    public void A_scene_that_stands_still_is_kept_as_a_whole()
    {
        var (car, bar, mover) = (Add(Layers.Board, 0), Add(Layers.Bars, 0), Add(Layers.PopUp, 0));

        CountPictures(20, mover, 5);
        Assert.Equal(2, _shown.Backdrop);

        CountPictures(2, bar, 5);
        Assert.Equal(1, _shown.Backdrop);
        CountPictures(80, mover, 5);
        Assert.Equal(2, _shown.Backdrop);

        CountPictures(20, car, 5);
        Assert.Equal(0, _shown.Backdrop);
    }

    /// <summary>Where it was and where it is, and nothing of what stands still.</summary>
    [Theory]
    [InlineData(Layers.Board, 1)]
    [InlineData(Layers.Bars, 0)]
    public void What_changes_is_known_by_its_place(int layer, int inScene)
    {
        Add(Layers.Board, 0).Transform.LocalScale = new Vector3(2);
        var mover = Add(layer, 1);
        (mover.Transform.LocalScale, mover.Transform.LocalPosition) = (new Vector3(0.1f), new Vector3(-4, 8, 0));
        CountPictures(2, mover, 0.1f);
        Assert.False(_shown.Changes.AreMany);
        Assert.Equal((1, inScene), (_shown.Changes.Areas.Length, _shown.Changes.InScene.Length));
        var area = _shown.Changes.Areas[0];
        Assert.True(area is { Max.X: < 0, Min.Y: > 0 } && area.Max.X - area.Min.X < 0.4f, $"{area}");

        mover.Transform.LocalPosition = new Vector3(4, -8, 0);
        CountPictures(1, mover, 0);
        Assert.Equal(2, _shown.Changes.Areas.Length);

        _host.World.Screen.Resize(700, 700);
        CountPictures(1, mover, 0);
        Assert.True(_shown.Changes.AreMany);
    }

    private int CountPictures(int frames, GameObject mover, float speed)
    {
        int count = 0;
        for (; frames > 0; frames--)
        {
            mover.Transform.LocalPosition += new Vector3(speed / 60, 0, 0);
            _host.Frame();
            if (_shown.WillDoFor(_host.World.Picture))
                continue;
            _shown.GiveWayTo(_host.World.Picture);
            count++;
        }

        return count;
    }

    /// <summary>With a page of its own, and over all others: each is a call.</summary>
    private GameObject Add(int layer, int order)
    {
        var sprite = new Sprite("", new ArtPage("page", 100, 100), 0, 0, 100, 100) { Size = new Vector2(10) };
        return _scene.Add(new GameObject("thing").With(new SpriteRenderer { Sprite = sprite, Layer = layer, Order = order }));
    }
}
