using System.Numerics;

namespace Engine.Staging;

/// <summary>What the stage needs to know of the game on it.</summary>
public interface IStageGame
{
    /// <summary>Nothing is on its way: no car, no counter, no screen that opens or closes.</summary>
    bool IsAtRest { get; }

    /// <summary>What scripts count places in: the view of the screen that is shown, in pixels of its drawings.</summary>
    Vector2 View => StagePlayer.Upright;

    /// <summary>Starts as a player who has reached this level. Ends when the board can be tapped.</summary>
    Task OpenLevel(int number);

    /// <summary>The same with a level file that is not part of the game.</summary>
    Task OpenBoard(string levelFile);

    /// <summary>Wins the level in play, with all its boards.</summary>
    Task Win();

    /// <summary>Gives up the level in play.</summary>
    void Lose();

    /// <summary>Leaves the play screen, whatever is on it. Ends when home can be touched.</summary>
    Task GoHome();

    /// <summary>Begins a level as a player does, from home or from the end of the last one. Ends when the board can be tapped.</summary>
    Task BeginNextLevel();

    /// <summary>Claims, collects, joins and continues wherever that is offered, and closes offers, until a level could begin.</summary>
    Task AcceptAll();

    /// <summary>Presses the button or tab at home that leads to this feature. Without one nothing happens.</summary>
    Task OpenFeature(string name);

    /// <summary>What the player has, as one line of JSON.</summary>
    Task<string> DescribePlayer();

    /// <summary>Does what this entry of the debug panel does.</summary>
    void Debug(string entry);

    /// <summary>How the backend answers from now on.</summary>
    void SetBackend(string how);

    /// <summary>Where a finger has to go for the item in that cell, in pixels of the screen from its lower left.</summary>
    Vector2 PlaceOfCell(int x, int y);

    /// <summary>The board, the holder and how the level stands, as one line of JSON.</summary>
    string DescribeState();
}
