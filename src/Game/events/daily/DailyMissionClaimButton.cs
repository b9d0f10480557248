using System.Numerics;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.DailyMission;

/// <summary>Claims the reward of one mission, once. It stands on its button's object, so that touches can be limited to it.</summary>
public sealed class DailyMissionClaimButton : Component
{
    private int _missionIndex;

    /// <summary>The mission's index, and where its reward starts to fly.</summary>
    public event Action<int, Vector3>? OnButtonClicked;

    public required Button Button { get; init; }

    public required Transform RewardPosition { get; init; }

    public void SetMissionIndex(int missionIndex) => _missionIndex = missionIndex;

    protected override void OnCreated() => Button.OnSelectSuccessEvent += Claim;

    protected override void OnDestroyed() => Button.OnSelectSuccessEvent -= Claim;

    private void Claim()
    {
        Button.SetRaycastable(false);
        OnButtonClicked?.Invoke(_missionIndex, RewardPosition.Position);
    }
}
