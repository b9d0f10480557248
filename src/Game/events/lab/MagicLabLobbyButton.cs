using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Home.Lobby;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.MagicLab;

/// <summary>The pot at home, in the colour of its stage. A red mark says that there is something to see.</summary>
public sealed class MagicLabLobbyButton(LobbyButton button, MagicLabLobbyButton.Pot pot) : Component
{
    private readonly MagicLabService _service = ContextsContainer.Get<MagicLabService>();
    private readonly RemoteConfigs _configs = ContextsContainer.Get<RemoteConfigs>();

    public static LobbyButton Create()
    {
        var pot = new Pot();
        var button = new LobbyButton("Potion Kitchen", pot, () => new OpenMagicLabPopUpSequenceCommand().ExecuteAsync().Forget());
        button.Object.Add(new MagicLabLobbyButton(button, pot));
        return button;
    }

    protected override void OnCreated()
    {
        SignalBus.Get<MagicLabEventStateChangedSignal>().Subscribe(UpdateState);
        SignalBus.Get<MagicLabTasksAreUpdated>().Subscribe(UpdateLook);
        SignalBus.Get<MagicLabPopUpOpenedSignal>().Subscribe(UpdateLook);
    }

    protected override void OnEnabled() => UpdateState();

    private void UpdateState()
    {
        var state = _service.StateService;
        if (state.IsLobbyIconVisible())
        {
            button.Open();
            button.CountDown(_service.GetEndDate(), state.UpdateState);
        }
        else if (state.GetState() == MagicLabStateType.InsufficientLevel)
        {
            button.Lock(_configs.FirebaseRemoteConfigs.MagicLabConfigModel.FirstLevelToShow);
        }
        else
        {
            button.Hide();
        }

        UpdateLook();
    }

    private void UpdateLook()
    {
        pot.SetCauldronImage(_service.GetCurrentStage());
        button.Badge = _service.StateService.ShouldShowAlertView() ? Kit.Badge("!") : null;
    }

    /// <summary>Its bubbles rise and sink. Brew, lamps and the light on it have the colour of the stage.</summary>
    public sealed class Pot : UIElement
    {
        private const float Width = 1.3f, BrewY = 0.32f;

        private readonly Image _brew = Kit.Picture("icons/cauldron-brew-green", Width), _light = Kit.Picture("icons/cauldron-light-green", Width);

        public Pot() => new GameObject("Pot").Add(Kit.Picture("icons/cauldron", Width).Object, _light.Object, _brew.Object.At(0, BrewY)).Add(this);

        public override Vector2 Size => new(Width);

        public void SetCauldronImage(int stageId)
        {
            string paint = MagicLabLook.PaintOf(stageId);
            (_brew.Sprite, _light.Sprite) = (Art.Get("icons/cauldron-brew-" + paint), Art.Get("icons/cauldron-light-" + paint));
        }

        protected override void OnEnabled()
        {
            const float Breath = 1.3f;
            Sequence.On(_brew.Object).Append(_brew.Object.ScaleTo(new Vector3(1, 1.07f, 1), Breath).From(Vector3.One).With(Ease.InOutSine))
                .Loop(-1, LoopMode.BackAndForth).Lasting();
        }

        protected override void OnDisabled() => Tweens.KillAll(_brew.Object);
    }
}
