using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Game.Tests.Infrastructure.UI;

public sealed class LayoutTests : ScreenTest
{
    [Fact]
    public void A_column_gives_each_pair_its_gap_and_closes_up_around_hidden_parts()
    {
        var parts = Array.ConvertAll([Piece.Picture, Piece.Text, Piece.Button, Piece.Button], Part);
        var column = Kit.Column(parts);

        Assert.Equal(4 + 0.45f + 0.45f + 0.3f, column.Size.Y, 0.001f);
        Assert.Equal(column.Size.Y / 2 - 0.5f, parts[0].Transform.LocalPosition.Y, 0.001f);

        parts[2].Show(false);

        Assert.Equal(3 + 0.45f + 0.45f, column.Size.Y, 0.001f);
        Assert.Equal(-column.Size.Y / 2 + 0.5f, parts[3].Transform.LocalPosition.Y, 0.001f);
    }

    [Fact]
    public void A_space_pushes_the_parts_of_a_row_to_its_ends()
    {
        var (left, right) = (Part(Piece.Other), Part(Piece.Other));

        Kit.ListRow(RowLook.Plain, 8.2f, left, Kit.Space(), right);

        Assert.Equal((-3.25f, 3.25f), (left.Transform.LocalPosition.X, right.Transform.LocalPosition.X));
    }

    [Fact]
    public void A_panel_grows_with_its_contents_and_keeps_its_title_on_the_edge()
    {
        var panel = Kit.Panel("Title", Part(Piece.Picture));
        float before = panel.Size.Y;

        panel.Content.Object.GetBelow<BasicUIElement>()!.Resize(new Vector2(1, 3));

        Assert.Equal(before + 2, panel.Size.Y, 0.001f);
        Assert.Equal(panel.Size.Y / 2, panel.Title!.Transform.Position.Y, 0.001f);
    }

    /// <summary>A finger on the window's edge or middle meets the same point of the interface in every window and camera.</summary>
    [Theory]
    [InlineData(1080, 1920, 1, 1)]
    [InlineData(1080, 2400, 1, 1.25f)]
    [InlineData(1920, 1080, 3.1605f, 1)]
    public void Touch_interface_and_pop_ups_agree_on_every_window(int width, int height, float ratioX, float ratioY)
    {
        Resize(width, height);
        var expected = new Vector3(ratioX, ratioY, 1);
        AssertNear(expected, Root.Get<OrthoUIRoot>()!.GetScaleRatio());

        var camera = new Camera { IsOrthographic = false };
        var plane = new GameObject("Interface");
        var cameraObject = new GameObject("Camera").With(camera).Add(plane);
        Scene.Add(new GameObject("Rig").At(0, 0, -50.83f).Add(cameraObject));
        var controller = cameraObject.Add(new PerspectiveCameraDistanceController { Camera = camera, TargetUIParent = plane.Transform });
        var root = plane.Add(new PerspectiveUIRoot { Camera = camera, CameraDistanceController = controller });

        AssertNear(expected, root.GetScaleRatio());
        Cameras.GamePlayContextCamera = camera;
        Cameras.GamePlayContextPerspectiveCameraDistanceController = controller;
        Cameras.ShowGameplayCameraAndEnableInput();
        var button = Kit.MainButton("Edge", () => { });
        int clicks = 0;
        button.OnSelectSuccessEvent += () => clicks++;
        plane.Add(new GameObject().At(1.5f, -8.5f).With(button));
        Tap(button);
        Assert.Equal(1, clicks);

        // What flies from the board to the interface begins where it is seen.
        var place = new Vector3(2, -3, 0);
        AssertNear(camera.WorldToScreen(place) with { Z = 0 }, camera.WorldToScreen(InterfacePlane.Over(place)) with { Z = 0 });

        // The window changes while everything stands.
        Resize(height, width);
        Tap(button);
        Assert.Equal(2, clicks);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_pop_up_darkens_the_whole_window_whenever_that_was_resized(bool isOpenBefore)
    {
        PopUpTemplates.Register("Dark", () => new GameObject().With(new DarkPopUp()));
        if (!isOpenBefore)
            Resize(1920, 1080);
        PopUps.OpenPopUp(new PopUpArguments { Name = "Dark" });
        if (isOpenBefore)
            Resize(1920, 1080);

        var dimmer = PopUps.GetPopUp<DarkPopUp>()!.Object.GetBelow<TiledSpriteScaler>()!.Object.Get<SpriteRenderer>()!;

        Assert.True(dimmer.Size!.Value.X >= 19.2f * 16 / 9 - 0.01f);
    }

    [Fact]
    public void What_keeps_to_the_lower_edge_starts_from_its_own_place_at_each_resize()
    {
        var kept = new GameObject("Kept").At(0, -3).With(new LowerEdgeKeeper());
        Root.Add(kept);
        foreach (int height in (int[])[2400, 1920, 2400])
        {
            Resize(1080, height);
            Assert.Equal(-3 - (height - 1920) / 200f, kept.Transform.LocalPosition.Y, 0.001f);
        }
    }

    private static BasicUIElement Part(Piece piece) =>
        new GameObject().Add(new BasicUIElement(Vector2.One) { Piece = piece });

    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.01f, $"expected {expected}, got {actual}");

    private sealed class DarkPopUp : PopUp
    {
        protected override UIElement Build() => Kit.Panel("Dark");
    }
}
