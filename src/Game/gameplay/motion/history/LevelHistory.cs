using System.Text;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>
/// The player's moves on one board: as lines to read, and as one letter a tap for statistics. The letters end with the first booster
/// or after 99 taps.
/// </summary>
public sealed class LevelHistory
{
    private const int MostMoves = 99;

    private readonly List<string> _levelHistory = [];
    private readonly StringBuilder _moveHistoryBuilder = new();
    private bool _isHistoryStringEnabled;
    private int _historyCharCount;
    private int _collectedKeyCount;

    public void Initialize()
    {
        _collectedKeyCount = 0;
        _historyCharCount = 0;
        _moveHistoryBuilder.Clear();
        _levelHistory.Clear();
        _isHistoryStringEnabled = true;
        SignalBus.Get<OnUserActionSignal>().Subscribe(AddHistory);
    }

    public void Dispose() => SignalBus.Leave(this);

    public string GetHistory() => string.Join('\n', _levelHistory);

    public string GetUserMovesString() => _moveHistoryBuilder.ToString();

    public void IncreaseCollectedKeyCount() => _collectedKeyCount++;

    public int GetCollectedKeyCount() => _collectedKeyCount;

    public static char ConvertMove(BoardPosition position) => (char)('A' + 7 * position.x + position.y);

    private void AddHistory(GameAction action)
    {
        var position = action.BoardPosition;
        switch (action.GameActionType)
        {
            case GameActionType.ClickBoard:
                _levelHistory.Add($"ClickBoard x:{position.x} y:{position.y}");
                AddMove(position);
                break;
            case GameActionType.ClickSuperUndoBoard:
                _levelHistory.Add($"ClickSuperUndoBoard x:{position.x}");
                Close('$');
                break;
            case GameActionType.UseSuperUndo or GameActionType.UseUndo or GameActionType.UseMagnet or GameActionType.UseShuffle:
                _levelHistory.Add(action.GameActionType.ToString());
                Close('$');
                break;
        }
    }

    private void AddMove(BoardPosition position)
    {
        if (!_isHistoryStringEnabled)
            return;
        _moveHistoryBuilder.Append(ConvertMove(position));
        if (++_historyCharCount == MostMoves)
            Close('£');
    }

    private void Close(char end)
    {
        if (!_isHistoryStringEnabled)
            return;
        _moveHistoryBuilder.Append(end);
        _isHistoryStringEnabled = false;
    }
}
