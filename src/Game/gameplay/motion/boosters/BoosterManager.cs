using Engine.Animation;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Runs the boosters of one board. Whoever raises a booster's signal has paid for it.</summary>
public sealed class BoosterManager(LevelTimer levelTimer, LevelServices services) : IDisposable
{
    private const int SuperUndoCars = 3;
    private const float SignSeconds = 0.5f;

    private readonly List<IBoardItem> _superUndoItems = [];
    private bool _isBoosterUsageEnabled = true;

    public BoosterStats BoosterStats { get; } = new();

    public void Start()
    {
        SignalBus.Get<EnableBoosterUsage>().Subscribe(EnableBoosterUsage);
        SignalBus.Get<DisableBoosterUsage>().Subscribe(DisableBoosterUsage);
        SignalBus.Get<UndoBoosterSignal>().Subscribe(Undo);
        SignalBus.Get<ShuffleBoosterSignal>().Subscribe(Shuffle);
        SignalBus.Get<SuperUndoBoosterSignal>().Subscribe(SuperUndo);
        SignalBus.Get<MagnetBoosterSignal>().Subscribe(Magnet);
    }

    public void Dispose() => SignalBus.Leave(this);

    public void EnableBoosterUsage() => _isBoosterUsageEnabled = true;

    /// <summary>While one board makes way for the next.</summary>
    public void DisableBoosterUsage() => _isBoosterUsageEnabled = false;

    public bool CanUseUndo() => EditorMode.IsOn || (_isBoosterUsageEnabled && services.UndoLogicHandler.CanUseUndo());

    public bool CanUseShuffle() => _isBoosterUsageEnabled && services.ShuffleLogicHandler.CanUseShuffle();

    public bool CanUseMagnet() => _isBoosterUsageEnabled && services.MagnetLogicHandler.CanUseMagnet();

    public bool CanUseSuperUndo() => _isBoosterUsageEnabled && services.SuperUndoLogicHandler.CanUseSuperUndo();

    /// <summary>In a test of the editor it opens the next curtain: no tool gives a car a key.</summary>
    public void Undo()
    {
        if (EditorMode.IsOn)
        {
            ContextsContainer.Get<ILevelManager>().CurrentLevel.CellGrid.Select(cell => cell.BoardItem?.GetComponent<TunnelCurtainComponent>())
                .FirstOrDefault(curtain => curtain is { IsClosed: true })?.OpenCurtain();
            return;
        }

        BoosterStats.IncreaseUndoUsage();
        services.UndoLogicHandler.OnUndoButtonClicked();
    }

    public void Shuffle()
    {
        BoosterStats.IncreaseShuffleUsage();
        services.ShuffleLogicHandler.OnShuffleButtonClicked();
    }

    public void Magnet()
    {
        BoosterStats.IncreaseMagnetUsage();
        try
        {
            services.MagnetLogicHandler.OnMagnetButtonClicked();
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant("BoosterManager Magnet", e);
        }
    }

    public void SuperUndo()
    {
        BoosterStats.IncreaseSuperUndoUsage();
        UseSuperUndoLogic(SuperUndoCars);
    }

    /// <summary>Parks the rightmost cars of the holder on the row in front of it, in the order in which they stood.</summary>
    public void UseSuperUndoLogic(int superUndoCount)
    {
        TakeFromHolder(superUndoCount);
        if (_superUndoItems.Count == 0)
            return;

        var row = services.SuperUndoLogicHandler;
        var traffic = services.LevelTrafficController;
        for (int i = _superUndoItems.Count - 1; i >= 0; i--)
            row.OnSuperUndoUsed(_superUndoItems[i]);
        ShowWay(row);
        foreach (var item in _superUndoItems)
            traffic.StartUndoableMove(row.GetRoad(), item);
        row.MakeRoomFor(_superUndoItems.Count);

        var history = services.Boards.Services.ActionHistory;
        var action = history.GetNewGameAction();
        action.GameActionType = GameActionType.UseSuperUndo;
        action.BoardItems.AddRange(_superUndoItems);
        history.RecordGameAction(action);
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorSuperUndo);
    }

    public void AddExtraTime(int extraTime) => levelTimer.AddTime(extraTime);

    private void ShowWay(SuperUndoLogicHandler row)
    {
        var last = _superUndoItems[0].BoardItemView!.Transform.Position;
        var place = row.GetItemWorldPosition(_superUndoItems[^1].InstanceId);
        var signs = services.BoosterSigns.ShowSuperUndo(last, [place with { X = last.X }, place]);
        Tween.Delay(SignSeconds, () => BoosterSigns.End(signs), signs);
    }

    private void TakeFromHolder(int count)
    {
        _superUndoItems.Clear();
        var holder = services.StackController;
        // A triple on its way out keeps its places until it is gone, and with it whatever stands left of it.
        for (int i = 0; i < count && !holder.IsLastItemSitOnStackSelectedForMatch() && holder.TryExitLastBoardItemFromStack(out var item); i++)
            _superUndoItems.Add(item!);
    }
}
