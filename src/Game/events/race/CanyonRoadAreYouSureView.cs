using System.Numerics;
using Engine.Animation;
using Engine.Hosting;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.CanyonRoad;

/// <summary>A lost level ends in the sea.</summary>
public sealed class CanyonRoadAreYouSureView : AreYouSureContainer
{
    private readonly CanyonRoadService _race = ContextsContainer.Get<CanyonRoadService>();
    private CanyonRoadAreYouSureAnimationView _animationView = null!;

    public override string Title => "Race lost?";

    public override Flow Build(Mood mood)
    {
        _animationView = new CanyonRoadAreYouSureAnimationView();
        return Column(
            CanyonRoadPicture.Create(new Vector2(ContentWidth, PictureHeight), CanyonRoadPicture.Sea, _animationView.Object),
            Text("You will fall off your rock."));
    }

    /// <summary>The rocks are made ready while the player thinks: after a loss they open at once.</summary>
    public override void Initialize()
    {
        if (!ShouldShow())
            return;
        var road = new CanyonRoadView(_race);
        road.InitializeForIdle(_race.GetViewModelsInMaxScore().All, _race.GetMaxScoreReached());
        World.Current.Backstage.Prepare(new GameObject("Road").Add(Backdrop("events/race/cove"), road.Object, CanyonRoadWater.All())).Forget();
    }

    public override bool ShouldShow() => _race.StateService.ShouldShowAreYouSure();

    public override Task<bool> Show()
    {
        var answer = base.Show();
        _animationView.Initialize();
        return answer;
    }

    public override void Hide()
    {
        _animationView.Dispose();
        base.Hide();
    }
}

public sealed class CanyonRoadAreYouSureAnimationConfig
{
    public float AnimationStartDelay { get; init; } = 0.6f;

    public float PillowFallTime { get; init; } = 0.35f;

    public Vector2 JumpFall { get; init; } = new(2.2f, -1.55f);

    public float JumpScalePrepDuration { get; init; } = 0.16f;

    public Vector3 JumpScalePrep { get; init; } = new(1.18f, 0.78f, 1);

    public float UserJumpDelay { get; init; } = 0.16f;

    public float JumpPower { get; init; } = 1.5f;

    public float JumpFallDuration { get; init; } = 0.75f;

    public float PillowFallDuration { get; init; } = 0.6f;

    public float PillowFallYPosition { get; init; } = -0.9f;

    public Curve MidAirRotationEase { get; init; } = Curve.Smooth((0, 0), (0.5f, 24), (1, 12));

    /// <summary>The player floats meanwhile.</summary>
    public float RestartDelayTime { get; init; } = 1.5f;
}

/// <summary>The player tumbles off his rock, gets wet and laughs, again and again.</summary>
public sealed class CanyonRoadAreYouSureAnimationView : Component
{
    private static readonly Vector3 Seat = new(-1.7f, 0.35f, 0);

    private readonly CanyonRoadAreYouSureAnimationConfig _config = new();
    private readonly GameObject _carrier = new("Carrier");
    private CanyonRoadUserView? _user;
    private Sequence? _sequence;

    public CanyonRoadAreYouSureAnimationView() =>
        new GameObject("Fall").With(this).Add(_carrier.Add(CanyonRoadPicture.Rock("turquoise", Seat.X, Seat.Y - 0.2f, 0.95f)));

    public void Initialize() => PlayAreYouSureSequence();

    public void Dispose() => _sequence?.Kill();

    private void PlayAreYouSureSequence()
    {
        const int SplashOrder = 5;
        Dispose();
        _carrier.At(0, 0);
        _user?.Object.Destroy();
        _user = CanyonRoadPicture.Player("", Seat.X, Seat.Y, 1.5f);
        Object.Add(_user.Object);
        float start = _config.AnimationStartDelay, leaves = start + _config.UserJumpDelay, lands = leaves + _config.JumpFallDuration;
        var user = _user;
        _sequence = Sequence.On(Object)
            .Insert(start, user.Object.ScaleTo(_config.JumpScalePrep, _config.JumpScalePrepDuration).With(Ease.OutQuad))
            .Insert(leaves, user.Object.ScaleTo(1, _config.JumpScalePrepDuration))
            .Insert(leaves, user.Object.JumpLocalTo(new Vector3(_config.JumpFall, 0), _config.JumpPower, _config.JumpFallDuration))
            .Insert(leaves, Tween.Number(0, 1, _config.JumpFallDuration, at =>
                user.Transform.LocalEulerAngles = new Vector3(0, 0, -_config.MidAirRotationEase.At(at)), user))
            .Insert(start + _config.PillowFallTime, _carrier.MoveLocalYTo(_config.PillowFallYPosition, _config.PillowFallDuration).With(Ease.InQuad))
            .InsertCall(lands, () =>
            {
                user.Transform.LocalEulerAngles = default;
                user.Float();
                CanyonRoadWater.Splash(Object, _config.JumpFall.X, _config.JumpFall.Y, 1.3f, SplashOrder);
            })
            .AppendInterval(_config.RestartDelayTime)
            .OnComplete(PlayAreYouSureSequence);
    }
}
