/*
 * Builds the lobby button of the offer and keeps it in step with the state. Create puts picture,
 * tag and coins together and hangs this component on the button. From then on the state signal and
 * each enabling lead to UpdateState, which hides the button or opens it with a countdown. The
 * coins run a loop of their own, started on enabling and killed on disabling.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Hosting;
using Engine.Scenes;
using Modules.Contexts.Home.Lobby;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.EndlessPortal;

/// <summary>Stands at home while the gate is open.</summary>
public sealed class EndlessPortalLobbyButton(LobbyButton button) : Component
{
    private readonly EndlessPortalService _portal = ContextsContainer.Get<EndlessPortalService>();
    private readonly EndlessPortalStateService _state = ContextsContainer.Get<EndlessPortalStateService>();

    public static LobbyButton Create()
    {
        var gate = GatePicture.Create(1.3f);
        var word = Kit.Sliced("ui/tag-green", 1.15f, 0.5f).With(Kit.Text("Free", TextLook.Badge with { Size = 0.36f }), 0, 0.02f);
        gate.Object.Add(new GameObject("Coins").With(new Coins(word)));
        var button = new LobbyButton("Lucky gate", gate, () => SignalBus.Get<OpenPopUpSignal>().Invoke(
            new EndlessPortalPopupArguments(EndlessPortalPopupImpressionSource.LobbyIcon)), word);
        button.Object.Add(new EndlessPortalLobbyButton(button));
        return button;
    }

    protected override void OnCreated() => SignalBus.Get<EndlessPortalStateChangedSignal>().Subscribe(UpdateState);

    /// <summary>
    /// The signal comes only with a change, so the state that already holds is read here.
    /// </summary>
    protected override void OnEnabled() => UpdateState();

    private void UpdateState()
    {
        if (!_state.ShouldShowLobbyIcon())
        {
            button.Hide();
            return;
        }

        button.Open();
        // The callback makes the state service look again; once it finds TimeIsUp it signals, and
        // this method hides the button.
        button.CountDown(_portal.GetEndDate(), _state.UpdateState);
    }

    /// <summary>They swing out, dive into the ring, and come back; the word hops when the last is on its way.</summary>
    private sealed class Coins(UIElement word) : Component
    {
        private const float Between = 0.12f, Swing = 0.25f, Dive = 0.3f, Inside = 0.5f;

        private static readonly Vector3[] Rest = [new(-0.55f, 0.42f, 0), new(0.6f, 0.3f, 0), new(0.5f, -0.3f, 0)];

        private readonly List<GameObject> _coins = [];
        private Vector3 _wordRest;

        protected override void OnCreated()
        {
            // Remembered for OnDisabled, as a hop cut short would leave the word off its place.
            _wordRest = word.Transform.LocalPosition;
            _coins.AddRange(Rest.Select(place => new GameObject("Coin").With(Kit.Icon("icons/coin/plain", 0.36f)).At(place.X, place.Y)));
            Object.Add([.. _coins]);
        }

        protected override void OnEnabled()
        {
            var motion = Sequence.On(Object);
            // Seconds from the start of a round. With a random part of 0, pause is 4 and back is 4
            // + 0.25 + 0.3 + 3 × 0.12 + 0.5 = 5.41. The random part is drawn once for each
            // enabling, and the loop repeats it.
            float pause = 4 + 2 * World.Current.Random.NextSingle(), back = pause + Swing + Dive + _coins.Count * Between + Inside;
            for (int i = 0; i < _coins.Count; i++)
            {
                // The last coin leaves first, but the first comes back first: with pause at 4,
                // coin 2 leaves at 4 and coin 0 at 4.24, while coin 0 returns at back and coin 2
                // at back + 0.24.
                var (coin, rest, at, leaves) = (_coins[i], Rest[i], i * Between, pause + (_coins.Count - 1 - i) * Between);
                motion.Insert(leaves, coin.MoveLocalTo(rest * 1.5f, Swing).With(Ease.OutQuad))
                    .Insert(leaves + Swing, coin.MoveLocalTo(default, Dive).With(Ease.InQuad))
                    .Insert(leaves + Swing, coin.ScaleTo(0, Dive).With(Ease.InQuad))
                    .Insert(back + at, coin.MoveLocalTo(rest * 1.5f, Swing).With(Ease.OutQuad))
                    .Insert(back + at, coin.ScaleTo(1, Swing).With(Ease.OutQuad))
                    .Insert(back + at + Swing, coin.MoveLocalTo(rest, Dive).With(Ease.InQuad))
                    .Insert(back + at + Swing + Dive, coin.PunchScale(new Vector3(0.15f, -0.15f, 0), 0.2f));
            }

            motion.Insert(back + _coins.Count * Between, RestlessWord.Hop(word)).Loop(-1, LoopMode.Restart).Lasting();
        }

        protected override void OnDisabled()
        {
            // Killed tweens leave the coins where they were, perhaps shrunk to nothing inside the
            // ring, so all is put back by hand for the next round.
            Tweens.KillAll(Object);
            for (int i = 0; i < _coins.Count; i++)
                _coins[i].Scaled(1).Transform.LocalPosition = Rest[i];
            (word.Transform.LocalPosition, word.Transform.LocalEulerAngles) = (_wordRest, Vector3.Zero);
        }
    }
}
