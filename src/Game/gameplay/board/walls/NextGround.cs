using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>The ground of the board that comes next. It is painted while the player still looks at something else, and waits here for its board.</summary>
public sealed class NextGround
{
    private GameObject? _ground;
    private string? _look;

    /// <param name="look">All that the ground depends on.</param>
    internal void Keep(string look, Func<GameObject> make)
    {
        if (look == _look)
            return;
        _ground?.Destroy();
        (_look, _ground) = (look, make());
    }

    /// <summary>None, or none that looks so: then the board makes its own.</summary>
    internal GameObject? Take(string look)
    {
        if (look != _look)
            return null;
        var ground = _ground;
        (_look, _ground) = (null, null);
        return ground;
    }

    /// <summary>True when there is nothing left to paint; to be asked once a frame.</summary>
    public bool IsPainted(Material finish) => _ground?.Get<WindowGround>()?.IsPainted(finish) ?? true;
}
