using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Vibration;
using Modules.Contexts.Home.Lobby;
using Modules.Contexts.Home.TowerWinStreak;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>The cat waits at home while her ride lasts. After a win a balloon flies to her.</summary>
public sealed class BroomStreakLobbyButton(LobbyButton button) : Component
{
    private static readonly Vector3 SpawnPoint = new(0, -0.6f, 0);
    private static readonly TowerWinStreakLobbyButtonAnimationConfig Config = new();

    private readonly LobbyIconCollectibleAnimation _balloon =
        new(Kit.Icon("events/moon/balloon", 1.1f), button.Object, new TowerWinStreak.LobbyIconCollectibleAnimationConfig());
    private readonly BroomStreakService _service = ContextsContainer.Get<BroomStreakService>();
    private readonly RemoteConfigs _configs = ContextsContainer.Get<RemoteConfigs>();

    public static LobbyButton Create()
    {
        var button = new LobbyButton("Moon Ride", new BroomStreakCatLobbyView(), () => SignalBus.Get<OpenPopUpSignal>().Invoke(
            new BroomStreakPopUpArguments(BroomStreakSource.LobbyIcon)));
        button.Object.Add(new BroomStreakLobbyButton(button));
        return button;
    }

    /// <summary>The wins that the player hasn't seen on the ladder yet.</summary>
    public Tween PlayCollectableAndProgressAnimation()
    {
        if (InterfacePlane.Screen is not { } screen || !button.IsShown)
            return Sequence.Free();
        var start = button.Icon.Transform.ToLocal(screen.Transform.ToWorld(SpawnPoint));
        _balloon.CachePathPoints(start, new Vector3(start.X * 0.85f, start.Y * 0.3f, 0));
        return Sequence.On(button.Object)
            .Append(_balloon.PlayAnimation())
            .Insert(Config.BroomPunchDelay, PlayBroomIncrease());
    }

    protected override void OnCreated()
    {
        button.Icon.Object.Add(new GameObject("Balloon").With(_balloon));
        SignalBus.Get<BroomStreakEventStateChangedSignal>().Subscribe(UpdateState);
    }

    protected override void OnEnabled() => UpdateState();

    private Sequence PlayBroomIncrease()
    {
        const float Grown = 1.16f, Up = 0.08f, Down = 0.1f;
        var broom = button.Icon.Object;
        return Sequence.On(broom)
            .Append(broom.ScaleTo(Grown, Up))
            .AppendCall(() => SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.RewardSitToPosition))
            .Append(broom.ScaleTo(1, Down))
            .OnKill(() => broom.Scaled(1));
    }

    private void UpdateState()
    {
        var state = _service.BroomStreakStateService;
        if (state.IsLobbyIconVisible())
        {
            button.Open();
            button.CountDown(_service.GetEndDate(), state.UpdateState);
        }
        else if (state.GetState() == BroomStreakStateType.InsufficientLevel)
        {
            button.Lock(_configs.FirebaseRemoteConfigs.BroomStreakConfigModel.FirstLevelToShow);
        }
        else
        {
            button.Hide();
        }
    }
}
