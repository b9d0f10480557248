using System.Numerics;
using Engine.Scenes;
using Xunit;

namespace Engine.Tests.Scenes;

public sealed class TransformTests
{
    [Fact]
    public void A_new_parent_keeps_the_world_place_or_the_local_one()
    {
        var parent = new GameObject().At(3, 1).Scaled(2);
        parent.Transform.LocalEulerAngles = new Vector3(0, 0, 90);
        var keepsWorld = new GameObject().At(5, 5);
        var keepsLocal = new GameObject().At(1, 0);

        keepsWorld.SetParent(parent);
        keepsLocal.SetParent(parent, keepWorldPlace: false);

        Same(new Vector3(5, 5, 0), keepsWorld.Transform.Position);
        Same(Vector3.One, keepsWorld.Transform.Scale);
        Same(new Vector3(3, 3, 0), keepsLocal.Transform.Position);
        Same(new Vector3(1, 0, 0), keepsLocal.Transform.ToLocal(keepsLocal.Transform.ToWorld(Vector3.UnitX)));
    }

    [Fact]
    public void Whoever_moves_takes_everything_below_along()
    {
        var leaf = new GameObject().At(1, 0);
        var root = new GameObject().Add(new GameObject().Add(leaf));
        Same(new Vector3(1, 0, 0), leaf.Transform.Position);
        int version = leaf.Transform.Version;

        root.At(0, 7);

        Assert.NotEqual(version, leaf.Transform.Version);
        Same(new Vector3(1, 7, 0), leaf.Transform.Position);
    }

    [Theory]
    [InlineData(0, 0, 30)]
    [InlineData(10, 20, 30)]
    [InlineData(350, 200, 5)]
    [InlineData(90, 40, 0)]
    public void Angles_come_back_as_they_were_set(float x, float y, float z)
    {
        var node = new GameObject();
        node.Transform.LocalEulerAngles = new Vector3(x, y, z);

        Same(new Vector3(x, y, z), node.Transform.EulerAngles, 0.1f);
    }

    [Fact]
    public void Unset_rotations_and_zero_scales_give_no_invalid_numbers()
    {
        var child = new GameObject();
        var node = new GameObject().Scaled(0).Add(child);
        node.Transform.LocalRotation = default;

        child.Transform.Position = Vector3.One;

        Same(Vector3.Zero, child.Transform.Position);
        Assert.Equal(Quaternion.Identity, child.Transform.Rotation);
    }

    private static void Same(Vector3 expected, Vector3 actual, float within = 0.0001f) =>
        Assert.True(Vector3.Distance(expected, actual) <= within, $"expected {expected}, got {actual}");
}
