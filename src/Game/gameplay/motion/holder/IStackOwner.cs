namespace Modules.Contexts.GamePlay.Motion.Holder;

/// <summary>Carries out what the holder's bookkeeping decides.</summary>
public interface IStackOwner
{
    /// <summary>The place of a seated car changed.</summary>
    void OnSeatedItemMoved(StackItem item, float delay);

    /// <summary>The place of a car changed that has entered but flies still.</summary>
    void OnEnteredItemMoved(StackItem item, float delay);

    void OnItemSeated();

    /// <summary>A seated car left. Its group may still count it.</summary>
    void OnSeatedItemRemoved();

    void StartMatch(MatchAnimationItem match);

    /// <summary>A matched group is gone and the others close up.</summary>
    void OnMatchCleared();
}
