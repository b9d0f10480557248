using System.Numerics;

namespace Modules.Contexts.GamePlay.Motion.Holder;

/// <summary>
/// What the holder's groups allow. A car on its way in counts for the tap gate at once, for a match only when it has entered: each
/// rule says what it counts.
/// </summary>
public static class HolderRules
{
    /// <summary>The ground's shader (<c>road.glsl</c>) and the street behind <c>StuckPictures</c> have as many places painted.</summary>
    public const int StackCapacity = 7;

    private const float LineTolerance = 0.1f;

    /// <summary>Whether one more car may be tapped. A complete triple is about to leave and takes no place, even while it is on its way.</summary>
    public static bool CanEnter(List<StackGroup> groups)
    {
        int count = 0;
        foreach (var group in groups)
            if (group.ItemsCount != StackGroup.FullSize)
                count += group.ItemsCount;
        return count < StackCapacity;
    }

    /// <summary>The cars that no match will take away. For the loss a triple counts as complete only when all three have entered.</summary>
    public static int CountNonMatching(List<StackGroup> groups)
    {
        int count = 0;
        foreach (var group in groups)
            if (group.StackItems.Count != StackGroup.FullSize)
                count += group.ItemsCount;
        return count;
    }

    /// <summary>Every car in the holder or on its way there.</summary>
    public static int CountAll(List<StackGroup> groups)
    {
        int count = 0;
        foreach (var group in groups)
            count += group.ItemsCount;
        return count;
    }

    /// <summary>The cars of groups that still want more.</summary>
    public static int CountIncomplete(List<StackGroup> groups)
    {
        int count = 0;
        foreach (var group in groups)
            if (group.HasRoom)
                count += group.ItemsCount;
        return count;
    }

    /// <summary>Whether a match may come without another tap: a triple has entered, or a whole group is still on its way.</summary>
    public static bool HasPotentialMatch(List<StackGroup> groups)
    {
        foreach (var group in groups)
            if (group.StackItems.Count % StackGroup.FullSize == 0)
                return true;
        return false;
    }

    /// <summary>Whether one more car of the colour would complete a triple.</summary>
    public static bool WouldCompleteTriple(List<StackGroup> groups, int type)
    {
        int count = 1;
        foreach (var group in groups)
            if (group.Type == type)
                count += group.ItemsCount;
        return count % StackGroup.FullSize == 0;
    }

    /// <summary>Whether three cars stand side by side in a row: none still slides in from the right or from above.</summary>
    public static bool AreInLine(Vector3 first, Vector3 second, Vector3 third)
    {
        float left = Math.Min(first.X, Math.Min(second.X, third.X));
        float right = Math.Max(first.X, Math.Max(second.X, third.X));
        float middle = first.X + second.X + third.X - left - right;
        return Math.Abs(first.Y - second.Y) < LineTolerance
            && Math.Abs(second.Y - third.Y) < LineTolerance
            && right - middle - (middle - left) < LineTolerance;
    }
}
