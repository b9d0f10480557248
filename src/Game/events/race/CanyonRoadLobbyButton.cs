using System.Globalization;
using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Home.Lobby;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.CanyonRoad;

/// <summary>Tells at home how long the race lasts and where the player stands, when the next one begins, or that it can be joined.</summary>
public sealed class CanyonRoadLobbyButton(LobbyButton button) : Component
{
    private readonly CanyonRoadService _service = ContextsContainer.Get<CanyonRoadService>();

    public static LobbyButton Create()
    {
        var rock = Kit.Icon("events/race/home-rock/rock", 1.3f);
        var button = new LobbyButton("Rock Hop", rock, Press);
        rock.Object.Add(new CanyonRoadLobbyButtonAnimation
        {
            Flag = rock.Part("events/race/home-rock/flag").Object,
            Faces = [rock.Part("events/race/home-rock/first").Object, rock.Part("events/race/home-rock/second").Object],
        });
        button.Object.Add(new CanyonRoadLobbyButton(button));
        return button;
    }

    protected override void OnCreated() => SignalBus.Get<CanyonRoadEventStateChangedSignal>().Subscribe(UpdateState);

    protected override void OnEnabled() => UpdateState();

    private static void Press()
    {
        var state = ContextsContainer.Get<CanyonRoadStateService>();
        if (state.IsLobbyIconVisible())
            new ShowCanyonRoadPopupSequenceCommand(CanyonRoadImpressionSource.LobbyIcon).ExecuteAsync().Forget();
        else
            state.UpdateState();
    }

    private void UpdateState()
    {
        var state = _service.StateService;
        if (state.GetState() == CanyonRoadStateType.ProgressNotEnough)
        {
            button.Lock(_service.GetFirstLevelToShow());
            return;
        }

        if (!state.IsLobbyIconVisible())
        {
            button.Hide();
            return;
        }

        button.Open();
        UpdateTimerView();
        button.Badge = state.GetState() == CanyonRoadStateType.Join
            ? null
            : Kit.Badge(_service.GetScore().ToString(CultureInfo.InvariantCulture), isAlert: false);
    }

    private void UpdateTimerView()
    {
        var state = _service.StateService;
        if (state.CanJoinTournament())
            button.Text = "Join!";
        else if (state.GetState() == CanyonRoadStateType.Join)
            button.CountDown(_service.GetNextTournamentStartTime(), UpdateState);
        else
            button.CountDown(_service.GetEndDate(), state.UpdateState);
    }
}

/// <summary>Every few seconds both faces hop up a step, one after the other, with stars and dust, and the flag waves.</summary>
public sealed class CanyonRoadLobbyButtonAnimation : Component
{
    /// <summary>Where the faces stand. All of it is over before the flag rests.</summary>
    private static readonly Vector2[] Places = [new(-0.08f, 0.1f), new(-0.45f, -0.14f)];

    private static readonly ParticleEffect Stars = new()
    {
        Sprites = [Art.Get("icons/star/plain")], Burst = 4, Life = (0.25f, 0.4f), Size = (0.1f, 0.18f), Area = new Vector2(0.15f, 0),
        Speed = (0.7f, 1.4f), Direction = (-70, 70), IsEven = true,
    };

    private static readonly ParticleEffect Dust = new()
    {
        Sprites = [Art.Get("events/race/puff")], Burst = 5, Life = (0.24f, 0.34f), Size = (0.14f, 0.24f), Area = new Vector2(0.12f, 0),
        Speed = (0.8f, 1.3f), Direction = (-100, 100), IsEven = true, Growth = age => 0.6f + age,
    };

    private const float Interval = 6, Hop = 0.28f, Height = 0.16f, Apart = 0.14f, Wave = 0.16f;

    public required GameObject Flag { get; init; }

    public required GameObject[] Faces { get; init; }

    private readonly ParticleEmitter[] _stars = Array.ConvertAll(Places, _ => new ParticleEmitter { Effect = Stars, Layer = Layers.Flat, IsLife = true });

    private readonly ParticleEmitter[] _dust = Array.ConvertAll(Places, _ => new ParticleEmitter { Effect = Dust, Layer = Layers.Flat, IsLife = true });

    protected override void OnCreated()
    {
        for (int i = 0; i < Places.Length; i++)
        {
            var particles = new GameObject("Particles").At(Places[i].X, Places[i].Y).With(_stars[i]).With(_dust[i]);
            Object.Add(particles);
            particles.SetSiblingIndex(0); // behind the faces
        }
    }

    protected override void OnEnabled()
    {
        var motion = Sequence.On(Object);
        float at = Interval - 1.5f * World.Current.Random.NextSingle();
        for (int i = 0; i < Faces.Length; i++)
        {
            var face = Faces[i];
            float y = face.Transform.LocalPosition.Y;
            motion.InsertCall(at, _stars[i].Play).InsertCall(at + Hop, _dust[i].Play)
                .Insert(at, face.MoveLocalYTo(y + Height, Hop / 2).With(Ease.OutQuad))
                .Insert(at + Hop / 2, face.MoveLocalYTo(y, Hop / 2).With(Ease.InQuad))
                .Insert(at + Hop, face.PunchScale(new Vector3(0.1f, -0.14f, 0), 0.25f, vibrato: 6));
            at += Apart;
        }

        motion.Insert(at, Flag.TurnTo(-7, Wave)).Insert(at + Wave, Flag.TurnTo(5, Wave)).Insert(at + 2 * Wave, Flag.TurnTo(0, Wave))
            .Loop(-1, LoopMode.Restart).Lasting();
    }

    /// <summary>The next hop begins where they stand, so none may be left in the air.</summary>
    protected override void OnDisabled()
    {
        Tweens.KillAll(Object);
        Flag.Transform.LocalRotation = Quaternion.Identity;
        foreach (var face in Faces)
            face.At(0, 0).Scaled(1);
    }
}
