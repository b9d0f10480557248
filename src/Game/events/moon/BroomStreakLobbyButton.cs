using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.Application.Vibration;
using Modules.Contexts.Home.Lobby;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>The cat waits at home while her ride lasts. After a win a balloon flies to her.</summary>
public sealed class BroomStreakLobbyButton(LobbyButton button) : Component
{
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
        const float Size = 1.1f;
        if (InterfacePlane.Screen is not { } screen || !button.IsShown)
            return Sequence.Free();
        var balloon = FlyingIcon.Create(Kit.Icon("events/moon/balloon", Size));
        var config = new CurrencyAnimationConfig();
        return IconStream.Play([balloon], screen.Transform.ToWorld(config.SpawnPoint), button.Icon.Transform.Position, config, Land);
    }

    protected override void OnCreated() => SignalBus.Get<BroomStreakEventStateChangedSignal>().Subscribe(UpdateState);

    protected override void OnEnabled() => UpdateState();

    private void Land(int icon, bool isSeen)
    {
        const float Grown = 1.16f, Up = 0.12f, Down = 0.2f;
        if (!isSeen || IsDestroyed)
            return;
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.CoinCounts);
        SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.RewardSitToPosition);
        Sequence.On(button.Icon.Object)
            .Append(button.Icon.Object.ScaleTo(Grown, Up).With(Ease.OutQuad))
            .Append(button.Icon.Object.ScaleTo(1, Down).With(Ease.OutBack));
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
