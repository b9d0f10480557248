using Engine.Hosting;

namespace Engine.Animation;

/// <summary>Ends many tweens of the current world at once.</summary>
public static class Tweens
{
    /// <summary>Leaves things where they stand. The target is an object with all its components, or one component.</summary>
    public static void KillAll(object target) => World.Current.Tweens.KillAll(target);

    public static void CompleteAll(object target) => World.Current.Tweens.CompleteAll(target);

    public static void KillGameplay() => World.Current.Tweens.KillGameplay();
}
