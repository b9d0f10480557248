using Engine.Hosting;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Loop;

/// <summary>
/// Players think for long, and all that moves meanwhile is breath, sleep and a small clock: it takes half as many steps until somebody
/// touches the board, something drives or a pop-up comes.
/// </summary>
public sealed class CalmOfBoard : Component, IFrameHook
{
    private const float SecondsUntilCalm = 3;

    private float _untouched;

    public void OnFrame(float seconds)
    {
        var world = World.Current;
        bool isBusy = world.Pointer.IsPressed || world.Tweens.IsMoving || world.Attention.Front is not null;
        _untouched = isBusy ? 0 : _untouched + seconds;
        world.Time.IsCalm = _untouched > SecondsUntilCalm;
    }

    protected override void OnDisabled() => (_untouched, World.Current.Time.IsCalm) = (0, false);
}
