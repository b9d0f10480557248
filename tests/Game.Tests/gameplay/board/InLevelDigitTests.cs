/*
 * Checks that a new count starts the digits' spring afresh from the start scale, even when it cuts
 * off the spring of the count before.
 */
using Engine.Rendering;
using Modules.Contexts.GamePlay.BoardItems;

namespace Game.Tests.Gameplay.Board;

public sealed class InLevelDigitTests : GameTest
{
    [Fact]
    public void Each_change_springs_from_the_start()
    {
        var digits = InLevelDigitRenderer.New(new InLevelDigitRendererConfig { CountStartScale = new(0.8f) });
        Scene.Add(digits.Object);

        digits.SetCount(10);
        Host.Run(0.1);
        Assert.NotEqual(0.8f, digits.Transform.LocalScale.X);
        digits.SetCount(9);
        Assert.Equal(0.8f, digits.Transform.LocalScale.X);
        Host.Run(1);

        // The spring also comes to rest at the start scale, so the tolerance only allows for its
        // last swing.
        Assert.Equal(0.8f, digits.Transform.LocalScale.X, 0.001f);
        Assert.Equal("9", digits.Object.GetBelow<TextRenderer>()!.Text);
    }
}
