using Engine.Animation;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>One win count on the ladder or on the strip.</summary>
public interface IBroomStreakStepView
{
    /// <summary>Looks reached.</summary>
    void Unlock();

    void Lock();

    /// <summary>Is reached, and answers.</summary>
    Sequence UnlockWithAnimation();
}
