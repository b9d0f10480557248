using Engine.Rendering;

namespace Engine.Hosting;

public sealed partial class World
{
    private readonly DrawList _picture = new();
    private bool _isPictureStale = true;

    /// <summary>What the last frame shows. It is put together when somebody looks: a game that nobody watches runs faster.</summary>
    public DrawList Picture
    {
        get
        {
            if (_isPictureStale)
                _picture.Collect(this);
            _isPictureStale = false;
            return _picture;
        }
    }

    /// <summary>The camera that is shown, if any.</summary>
    public Camera? Camera => Cameras.Count > 0 ? Cameras[^1] : null;

    internal List<Camera> Cameras { get; } = [];

    partial void CollectDrawList() => _isPictureStale = true;
}
