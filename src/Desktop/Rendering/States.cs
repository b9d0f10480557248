using Engine.Rendering;
using Microsoft.Xna.Framework.Graphics;

namespace Desktop.Rendering;

/// <summary>The few combinations of blending, depth and stencil that commands ask for, made once.</summary>
internal sealed class States
{
    public static readonly BlendState Invisible = new() { ColorWriteChannels = ColorWriteChannels.None };

    // By depth use, mask use, number and depth: stencil numbers can't be set apart from their state.
    private readonly Dictionary<(DepthUse, MaskUse, byte, byte), DepthStencilState> _depths = [];

    public static BlendState Blending(in DrawCommand command) =>
        command.MaskUse == MaskUse.Write ? Invisible : command.IsBlended ? BlendState.AlphaBlend : BlendState.Opaque;

    public DepthStencilState Depth(in DrawCommand command)
    {
        var key = (command.Depth, command.MaskUse, command.Mask, command.MaskDepth);
        if (!_depths.TryGetValue(key, out var state))
        {
            int around = command.MaskDepth == 0 ? 0 : MaskBits.Through(command.MaskDepth - 1);
            bool isInside = command.MaskUse == MaskUse.Inside;
            _depths[key] = state = new DepthStencilState
            {
                DepthBufferEnable = command.Depth != DepthUse.None,
                DepthBufferWriteEnable = command.Depth >= DepthUse.Write,
                StencilEnable = command.MaskUse != MaskUse.None,
                ReferenceStencil = command.Mask,
                StencilPass = command.MaskUse == MaskUse.Write ? StencilOperation.Replace : StencilOperation.Keep,
                StencilFunction = isInside || around != 0 ? CompareFunction.Equal : CompareFunction.Always,
                StencilMask = isInside ? MaskBits.Through(command.MaskDepth) : around,
                StencilWriteMask = byte.MaxValue & ~around,
            };
        }

        return state;
    }
}
