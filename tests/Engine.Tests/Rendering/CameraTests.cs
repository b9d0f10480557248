using System.Numerics;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Xunit;

namespace Engine.Tests.Rendering;

public sealed class CameraTests
{
    [Theory]
    [InlineData(true, 540, 960)]
    [InlineData(false, 540, 960)]
    [InlineData(false, 1600, 900)]
    public void Places_on_screen_and_in_the_world_agree_with_what_is_drawn(bool isOrthographic, int width, int height)
    {
        using var host = Open(width, height, new Camera { IsOrthographic = isOrthographic, Lean = 0.27f }, out var camera);
        host.Frame();
        foreach (var touch in (Vector2[])[new(0, 0), new(width / 2f, height / 2f), new(width * 0.9f, height * 0.2f)])
        {
            var world = camera.ScreenToWorld(touch, 65);
            Assert.Equal(0, world.Z, 3);
            AssertNear(new Vector3(touch, 65), camera.WorldToScreen(world));
            // The ground doesn't lean, so both views show it in the same place.
            AssertNear(new Vector3(touch, 0), Drawn(host.World.Picture.View.Leaning, world));
            AssertNear(new Vector3(touch, 0), Drawn(host.World.Picture.View.Flat, world));
        }

        Vector3 Drawn(Matrix4x4 view, Vector3 place)
        {
            var clip = Vector4.Transform(new Vector4(place, 1), view);
            return new Vector3((clip.X / clip.W + 1) / 2 * width, (clip.Y / clip.W + 1) / 2 * height, 0);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_ray_meets_tall_things_where_they_are_seen(bool isOrthographic)
    {
        using var host = Open(540, 960, new Camera { IsOrthographic = isOrthographic, Lean = 0.27f }, out var camera);
        host.Frame();
        var roof = new Vector3(2, 3, -0.6f);
        var clip = Vector4.Transform(new Vector4(roof, 1), host.World.Picture.View.Leaning);
        var ray = camera.ScreenToRay(new Vector2((clip.X / clip.W + 1) * 270, (clip.Y / clip.W + 1) * 480));
        float way = Vector3.Dot(roof - ray.Origin, ray.Direction);
        AssertNear(roof, ray.Origin + ray.Direction * way);
    }

    [Fact]
    public void The_camera_enabled_last_is_shown()
    {
        using var host = Open(540, 960, new Camera(), out var home);
        var board = host.World.Scenes.Loaded[0].Add(new GameObject("board").With(new Camera())).Get<Camera>()!;
        Assert.Same(board, host.World.Camera);
        board.Object.SetActive(false);
        Assert.Same(home, host.World.Camera);
    }

    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.05f, $"{expected} expected, {actual} found");

    private static HeadlessHost Open(int width, int height, Camera camera, out Camera same)
    {
        var host = new HeadlessHost(new WorldOptions { Width = width, Height = height });
        host.World.Scenes.Register("test", scene => scene.Add(new GameObject("camera").At(0, 0, -65).With(camera)));
        host.World.Scenes.Load("test");
        same = camera;
        return host;
    }
}
