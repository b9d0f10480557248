using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>The key that a car may carry. When the car leaves its cell, the key flies to its curtain.</summary>
/// <param name="carKeyContainer">What the key hangs on.</param>
public sealed class BasicCarKeyComponent(Transform carKeyContainer, CarKeyFactory keys) : IKeyCarrier
{
    private LiveBoard? _board;
    private KeyModel? _keyModel;
    private CarKeyView? _carKeyView;

    /// <summary>0 without a key.</summary>
    public int KeyId => _keyModel?.KeyId ?? 0;

    public bool IsKeyModelNull() => _keyModel is null;

    /// <summary>Told at every placement. A car that comes later than the board's first items needs a curtain that is still closed.</summary>
    public void SetKeyModel(KeyModel? keyModel, LiveBoard board)
    {
        Dispose();
        _board = board;
        if (keyModel is null || (board.Grid.IsFilled && FindCurtain(keyModel.KeyId) is null))
            return;
        _keyModel = keyModel;
        _carKeyView = keys.Get(CarKeyFactory.PlainKey);
        _carKeyView.ResetKeyView(carKeyContainer, keyModel.KeyId);
    }

    public void CollectKey()
    {
        if (_keyModel is null || _carKeyView is not { } key || FindCurtain(_keyModel.KeyId) is not { } curtain)
            return;
        curtain.AwaitKey();
        var block = new InputBlock();
        _board!.Follow(Tween.Delay(keys.Config.HandOverDelay, HandOver).OnKill(block.Dispose));
        _board.Follow(key.PlayCarKeyMoveToCurtainLock(curtain.GetKeyPosition(), _board.Services.Particles));
        curtain.OpenCurtainAsync(key.CalculateDelay());

        void HandOver()
        {
            curtain.OnKeyCollected();
            block.Dispose();
        }

        OnCurtainOpened();
    }

    /// <summary>The key is no longer the car's; it goes back to its pool when it has flown.</summary>
    public void OnCurtainOpened() => (_keyModel, _carKeyView) = (null, null);

    public void Dispose()
    {
        _carKeyView?.Dispose();
        OnCurtainOpened();
    }

    private TunnelCurtainComponent? FindCurtain(int keyId)
    {
        foreach (var cell in _board!.Grid)
            if (cell.BoardItem?.GetComponent<TunnelCurtainComponent>() is { IsClosed: true } curtain && curtain.KeyId == keyId)
                return curtain;
        return null;
    }
}
