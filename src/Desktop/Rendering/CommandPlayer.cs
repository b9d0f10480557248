using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Rendering;
using Microsoft.Xna.Framework.Graphics;

namespace Desktop.Rendering;

/// <summary>Turns the commands of a draw list into calls to the graphics card.</summary>
internal sealed class CommandPlayer(GraphicsDevice device)
{
    private const int MostQuads = 16384;

    // Every pixel of a car asks for its mark; one level of the texture is enough there, and half the work without a graphics card.
    private static readonly SamplerState MarkSampler = new()
    {
        Filter = TextureFilter.LinearMipPoint, AddressU = TextureAddressMode.Clamp, AddressV = TextureAddressMode.Clamp,
    };

    private readonly States _states = new();
    private readonly MeshStore _meshes = new(device);
    private readonly IndexBuffer _corners = Corners(device);
    private readonly VertexBufferBinding[] _bindings = new VertexBufferBinding[2];
    private readonly Mesh _square = Square();
    private readonly QuadVertex[] _fullView = FullView();
    private DynamicVertexBuffer? _quads;
    private DynamicVertexBuffer? _instances;
    private DynamicVertexBuffer? _shadows;
    private Effects _effects = null!;
    private TextureStore _textures = null!;
    private DrawList _list = null!;

    public int Calls { get; private set; }

    /// <summary>Nothing is drawn that lies beside this part of the picture.</summary>
    public Area Part { get; set; } = Area.Endless;

    /// <summary>Sends all that the list needs at once.</summary>
    public void Begin(DrawList list, Effects effects, TextureStore textures)
    {
        (_list, _effects, _textures, Calls) = (list, effects, textures, 0);
        Send(ref _quads, VertexLayouts.Quad, list.Vertices);
        Send(ref _instances, VertexLayouts.MeshCopy, list.Instances);
        Send(ref _shadows, VertexLayouts.Shadow, list.Shadows);
    }

    /// <param name="areStill">Plays those that make the kept picture, or all others.</param>
    public void Play(int from, int to, in Matrix4x4 view, bool areStill = false)
    {
        for (int i = from; i < to; i++)
        {
            if (_list.Commands[i].IsStill != areStill)
                continue;
            var command = Cut(_list.Commands[i]);
            if (command.ClearsMasks)
                device.Clear(ClearOptions.Stencil, Microsoft.Xna.Framework.Color.Black, 1, 0);
            if (command.Depth == DepthUse.WriteAnew)
                device.Clear(ClearOptions.DepthBuffer, Microsoft.Xna.Framework.Color.Black, 1, 0);
            if (command.Count == 0)
                continue;
            device.BlendState = States.Blending(command);
            device.DepthStencilState = _states.Depth(command);
            if (command.Kind == DrawKind.Meshes)
                DrawMeshes(command, command.IsFlat ? _list.View.Upright : view);
            else if (command.Kind == DrawKind.Shadows)
                DrawShadows(command, view);
            else
                DrawQuads(command, view);
            Calls++;
        }
    }

    /// <summary>Makes the meshes of the kept picture hide what moves behind them.</summary>
    public void PlayHiders(in Matrix4x4 view)
    {
        foreach (ref readonly var hider in _list.Hiders)
        {
            var command = Cut(hider);
            if (command.Count == 0)
                continue;
            device.BlendState = States.Invisible;
            device.DepthStencilState = _states.Depth(command);
            DrawMeshes(command, view);
            Calls++;
        }
    }

    /// <summary>What is drawn after a kept picture may still be cut by masks that are part of it.</summary>
    public void PlayMasks(int from, int to, in Matrix4x4 view)
    {
        int next = to;
        while (next < _list.Commands.Length && _list.Commands[next].MaskUse == MaskUse.None)
            next++;
        if (next == _list.Commands.Length || _list.Commands[next] is { MaskUse: MaskUse.Write, MaskDepth: 0 })
            return;
        for (int i = from; i < to; i++)
            if (_list.Commands[i].MaskUse == MaskUse.Write)
                Play(i, i + 1, view);
    }

    /// <summary>A texture over the whole target.</summary>
    /// <param name="behind">What shines through it, if the program asks for that.</param>
    public void Fill(ShaderProgram program, Texture2D texture, Texture2D? behind = null, Matrix4x4? view = null, BlendState? blending = null)
    {
        device.BlendState = blending ?? BlendState.Opaque;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = RasterizerState.CullNone;
        device.SamplerStates[0] = device.SamplerStates[1] = SamplerState.PointClamp;
        program.Apply(view ?? Matrix4x4.Identity, texture, behind);
        device.DrawUserPrimitives(PrimitiveType.TriangleStrip, _fullView, 0, 2, VertexLayouts.Quad);
        Calls++;
    }

    /// <summary>Leaves out what comes before the first thing that is seen, and after the last one.</summary>
    private DrawCommand Cut(DrawCommand command)
    {
        if (Part == Area.Endless)
            return command;
        var things = DrawnThings.Of(_list);
        int end = command.First + command.Count;
        while (command.First < end && !things.AreaOf(command, command.First).Touches(Part))
            command.First++;
        while (end > command.First && !things.AreaOf(command, end - 1).Touches(Part))
            end--;
        return command with { Count = end - command.First };
    }

    private void DrawQuads(in DrawCommand command, in Matrix4x4 view)
    {
        var program = command.MaskUse == MaskUse.Write ? _effects.Mask
            : command.Kind == DrawKind.Letters ? _effects.Letters
            : command.Material.Shader is { } shader ? _effects[shader] : _effects.Picture;
        program.Set(command.Material.Numbers);
        device.RasterizerState = RasterizerState.CullNone;
        device.SamplerStates[0] = command.Texture!.Repeats ? SamplerState.LinearWrap : SamplerState.LinearClamp;
        program.Apply(view, _textures[command.Texture]);
        device.SetVertexBuffer(_quads);
        device.Indices = _corners;
        device.DrawIndexedPrimitives(PrimitiveType.TriangleList, command.First * 4, 0, command.Count * 2);
    }

    private void DrawMeshes(in DrawCommand command, in Matrix4x4 view)
    {
        device.RasterizerState = RasterizerState.CullClockwise;
        device.SamplerStates[0] = MarkSampler;
        _effects.Mesh.Apply(view, _textures[command.Texture ?? PlainTextures.White]);
        DrawCopies(_meshes[command.Mesh!], _effects.Mesh, _instances!, _list.Instances, command);
    }

    private void DrawShadows(in DrawCommand command, in Matrix4x4 view)
    {
        device.RasterizerState = RasterizerState.CullNone;
        _effects.Shadow.Apply(view, null);
        DrawCopies(_meshes[_square], _effects.Shadow, _shadows!, _list.Shadows, command);
    }

    /// <param name="sent">The same copies, as the graphics card has them.</param>
    private void DrawCopies<T>(MeshStore.Entry mesh, ShaderProgram program, DynamicVertexBuffer sent, Buffer<T> copies, in DrawCommand command)
        where T : struct
    {
        device.Indices = mesh.Indices;
        if (_effects.TakeCopiesAtOnce)
        {
            _bindings[0] = new VertexBufferBinding(mesh.Vertices);
            _bindings[1] = new VertexBufferBinding(sent, command.First, 1);
            device.SetVertexBuffers(_bindings);
            device.DrawInstancedPrimitives(PrimitiveType.TriangleList, 0, 0, mesh.Triangles, command.Count);
            return;
        }

        device.SetVertexBuffer(mesh.Vertices);
        for (int i = command.First; i < command.First + command.Count; i++)
        {
            program.ApplyCopy(MemoryMarshal.Cast<T, Vector4>(copies.Span.Slice(i, 1)));
            device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, 0, mesh.Triangles);
        }
    }

    private void Send<T>(ref DynamicVertexBuffer? buffer, VertexDeclaration layout, Buffer<T> data)
        where T : struct
    {
        if (data.Count == 0)
            return;
        if (buffer is null || buffer.VertexCount < data.Count)
        {
            buffer?.Dispose();
            buffer = new DynamicVertexBuffer(device, layout, data.Items.Length, BufferUsage.WriteOnly);
        }

        buffer.SetData(data.Items, 0, data.Count, SetDataOptions.Discard);
    }

    private static IndexBuffer Corners(GraphicsDevice device)
    {
        var indices = new ushort[MostQuads * 6];
        ReadOnlySpan<byte> corners = [0, 1, 2, 0, 2, 3];
        for (int i = 0; i < indices.Length; i++)
            indices[i] = (ushort)(i / 6 * 4 + corners[i % 6]);
        var buffer = new IndexBuffer(device, IndexElementSize.SixteenBits, indices.Length, BufferUsage.WriteOnly);
        buffer.SetData(indices);
        return buffer;
    }

    private static Mesh Square()
    {
        var builder = new MeshBuilder();
        builder.Plate(default, [new Vector3(-1, -1, 0), new Vector3(1, -1, 0), new Vector3(1, 1, 0), new Vector3(-1, 1, 0)]);
        return builder.Build("square");
    }

    private static QuadVertex[] FullView() =>
    [
        new(new Vector3(-1, 1, 0), uint.MaxValue, new Vector2(0, 0), 0),
        new(new Vector3(1, 1, 0), uint.MaxValue, new Vector2(1, 0), 0),
        new(new Vector3(-1, -1, 0), uint.MaxValue, new Vector2(0, 1), 0),
        new(new Vector3(1, -1, 0), uint.MaxValue, new Vector2(1, 1), 0),
    ];
}
