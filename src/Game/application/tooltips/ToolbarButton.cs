using System.Numerics;
using Engine.Input;
using Engine.Scenes;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Tooltips;

/// <summary>Something at home that tells in a bubble what it holds. A second tap only closes the bubble.</summary>
public sealed class ToolbarButton : Button
{
    private ToolbarModel? _toolbarModel;
    private bool _isCounted;
    private bool _canClickToolbar = true;

    /// <summary>Where the bubble's tip touches it.</summary>
    public required Transform ToolbarSpawnPivot { get; init; }

    public bool DownwardsToolbar { get; init; }

    public override bool LeadsOn => false;

    private static ToolbarService? Service =>
        ContextsContainer.IsHomeContext ? ContextsContainer.CurrentContext?.Container.GetInstance<ToolbarService>() : null;

    /// <summary>An invisible button of this size; the tip touches it so far above its middle.</summary>
    /// <param name="face">What is seen there, and gives way under the finger.</param>
    public static ToolbarButton Create(Vector2 size, float tipY, GameObject face)
    {
        var tip = new GameObject("Tip").At(0, tipY);
        return new GameObject("Tooltip").With(new BoxCollider2D { Size = size }).Add(tip).Add(new ToolbarButton
        {
            ToolbarSpawnPivot = tip.Transform, Face = face,
        });
    }

    public void SetToolbarModel(string? text, RewardModel? rewardModel) => _toolbarModel = new ToolbarModel
    {
        Requester = this,
        SpawnPositionTransform = ToolbarSpawnPivot,
        Height = 2 * ToolbarSpawnPivot.LocalPosition.Y,
        Text = text,
        RewardModel = rewardModel,
        DownwardsToolbar = DownwardsToolbar,
    };

    public void ToggleToolbarInteraction(bool isAllowed) => _canClickToolbar = isAllowed;

    public void OpenToolbar()
    {
        if (_canClickToolbar && _toolbarModel is not null)
            SignalBus.Get<OpenToolBarSignal>().Invoke(_toolbarModel);
    }

    public override void OnTouchDown(Vector2 position)
    {
        _isCounted = Service is { } service && service.Requester != this;
        if (_isCounted)
            base.OnTouchDown(position);
    }

    public override void OnSelectSuccess()
    {
        if (!_isCounted)
            return;
        _isCounted = false;
        base.OnSelectSuccess();
        OpenToolbar();
    }
}
