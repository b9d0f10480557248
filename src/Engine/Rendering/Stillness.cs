namespace Engine.Rendering;

/// <summary>
/// Decides what of the scene stands still: most cars sleep most of the time. The window keeps the ground and all that stands still on it
/// as one picture, and draws that again when <see cref="Version"/> has changed.
/// </summary>
internal sealed class Stillness
{
    /// <summary>What has just moved will often move on.</summary>
    private const int FramesToRest = 30;

    private readonly Buffer<DrawCommand> _ground = new(16);
    private readonly Buffer<QuadVertex> _corners = new(64);
    private CameraView _view;
    private int _paintings;
    private int _groundFrames;
    private int _versions;
    private int _members;
    private int _present;
    private int _ready;
    private int _age;

    /// <summary>What a mesh renderer has shown lately.</summary>
    public struct Memory
    {
        public Mesh? Mesh;
        public int MeshVersion;
        public MeshInstance Look;
        public ShadowInstance Shadow;
        public int Frames;

        /// <summary>The version of the still picture that it is part of.</summary>
        public int Version;
    }

    /// <summary>0 while nothing stands still.</summary>
    public int Version { get; private set; }

    public void Begin() => (_present, _ready) = (0, 0);

    public void Watch(MeshRenderer renderer, in ShadowInstance shadow)
    {
        ref var memory = ref renderer.Memory;
        if (memory.Shadow != shadow)
            memory = new Memory { Shadow = shadow };
    }

    public void Watch(MeshRenderer renderer, Mesh mesh, in MeshInstance look)
    {
        ref var memory = ref renderer.Memory;
        if (memory.Mesh == mesh && memory.MeshVersion == mesh.Version && memory.Look == look)
            memory.Frames++;
        else
            memory = new Memory { Mesh = mesh, MeshVersion = mesh.Version, Look = look, Shadow = memory.Shadow };
        if (Version != 0 && memory.Version == Version)
            _present++;
        else if (memory.Frames >= FramesToRest)
            _ready++;
    }

    /// <summary>To be called when all meshes of the frame are known. True if the picture has to be drawn again, with all that rests now.</summary>
    public bool Decide(in CameraView view, Buffer<DrawCommand> ground, ReadOnlySpan<QuadVertex> corners)
    {
        _groundFrames = IsKnown(view, ground.Span, corners) ? _groundFrames + 1 : 0;
        _age++;
        if (_groundFrames < FramesToRest)
        {
            Version = 0;
            return false;
        }

        // Newcomers can wait for each other; who leaves can't.
        if (Version != 0 && _present == _members && (_ready == 0 || _age < FramesToRest))
            return false;
        Version = ++_versions;
        (_members, _age) = (0, 0);
        return true;
    }

    public void Join(MeshRenderer renderer)
    {
        if (renderer.Memory.Frames < FramesToRest)
            return;
        renderer.Memory.Version = Version;
        _members++;
    }

    public bool Has(MeshRenderer renderer) => Version != 0 && renderer.Memory.Version == Version;

    private bool IsKnown(in CameraView view, ReadOnlySpan<DrawCommand> ground, ReadOnlySpan<QuadVertex> corners)
    {
        int paintings = 0;
        bool isPlain = true;
        foreach (ref readonly var command in ground)
        {
            paintings += (command.Texture as Painting)?.Version ?? 0;
            isPlain &= command.MaskUse == MaskUse.None && command.Material.Shader is null; // a shader's numbers may change unseen
        }

        if (isPlain && view == _view && paintings == _paintings && ground.SequenceEqual(_ground.Span) && corners.SequenceEqual(_corners.Span))
            return true;
        (_view, _paintings) = (view, paintings);
        ground.CopyTo(_ground.Fill(ground.Length));
        corners.CopyTo(_corners.Fill(corners.Length));
        return false;
    }
}
