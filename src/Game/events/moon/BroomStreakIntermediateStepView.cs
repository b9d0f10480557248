using Engine.Animation;
using Engine.Content;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>A win on the way between two stops: a bead that turns green.</summary>
public sealed class BroomStreakIntermediateStepView : Component, IBroomStreakStepView
{
    private readonly Image _bead = Kit.Picture("events/moon/bead");

    public BroomStreakIntermediateStepView() => new GameObject("Bead").With(this).Add(_bead);

    public void Unlock() => _bead.Sprite = Art.Get("events/moon/bead-reached");

    public void Lock() => _bead.Sprite = Art.Get("events/moon/bead");

    public Sequence UnlockWithAnimation()
    {
        Unlock();
        return Sequence.On(Object).Append(_bead.Object.ScaleTo(1, 0.35f).From(1.5f).With(Ease.OutBack));
    }
}
