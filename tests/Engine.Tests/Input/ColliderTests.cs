using System.Numerics;
using Engine.Input;
using Engine.Scenes;
using Xunit;

namespace Engine.Tests.Input;

public sealed class ColliderTests
{
    private static readonly Vector3 Ahead = Vector3.UnitZ;

    [Theory]
    [InlineData(0.9f, 0, true, 0.9f)]
    [InlineData(1.1f, 0, false, BoxCollider.Missed)]
    [InlineData(0, 0.6f, false, BoxCollider.Missed)]
    [InlineData(-0.5f, 0.4f, true, 0.5f)]
    public void A_box_answers_how_far_beside_its_middle_it_was_hit(float x, float y, bool isHit, float distance)
    {
        var box = new GameObject().At(10, 0, 5).Add(new BoxCollider { Size = new Vector3(2, 1, 1) });

        Assert.Equal(isHit, box.IsHit(new Ray(new Vector3(10 + x, y, 0), Ahead), out float measured));
        Assert.Equal(distance, measured, 0.0001f);
    }

    [Fact]
    public void A_turned_box_is_tested_as_it_stands_and_a_flat_area_by_the_upright_box_around_it()
    {
        var node = new GameObject();
        node.Transform.LocalRotation = Rotations.AroundZ(45);
        var box = node.Add(new BoxCollider());
        var area = node.Add(new BoxCollider2D());
        var corner = new Ray(new Vector3(0.6f, 0.6f, -5), Ahead);

        Assert.False(box.IsHit(corner));
        Assert.True(area.IsHit(corner));
        Assert.True(box.IsHit(new Ray(new Vector3(0.69f, 0, -5), Ahead)));
    }

    [Fact]
    public void What_can_not_be_seen_never_answers()
    {
        var node = new GameObject();
        var parent = new GameObject().Add(node);
        var box = node.Add(new BoxCollider());
        var area = node.Add(new BoxCollider2D());
        var ray = new Ray(new Vector3(0, 0, -5), Ahead);
        Assert.True(box.IsHit(ray) && area.IsHit(ray));

        parent.SetActive(false);
        Assert.False(box.IsHit(ray) || area.IsHit(ray));
        parent.SetActive(true);

        parent.Scaled(0);
        Assert.False(box.IsHit(ray) || area.IsHit(ray));
    }
}
