using System.Globalization;
using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.Application.Vibration;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.CanyonRoad;

/// <summary>The others come to the beach, one by one and in little groups, until there are a hundred.</summary>
public sealed class CanyonRoadSearchPopUp(CanyonRoadService race) : ScreenPopUp
{
    private const float ButtonY = -7.4f;

    private readonly BasicRevealAnimation _continueButtonRevealAnimation = new();
    private CanyonRoadSearchAnimationView _animationView = null!;

    protected override string Title => "Rock Hop";

    protected override string Scenery => "events/race/cove";

    protected override GameObject Content()
    {
        _animationView = new CanyonRoadSearchAnimationView();
        var continueButton = new GameObject("Continue").At(0, ButtonY).With(new LowerEdgeKeeper()).With(MainButton("Continue", Close));
        continueButton.With(_continueButtonRevealAnimation).SetActive(false);
        return new GameObject("Search").Add(_animationView.Object, continueButton);
    }

    protected override void OnShow()
    {
        Head.HasButtons = false;
        if (_animationView.Initialize(race.GetViewModelsForSearchAnimation()) is { } search)
            search.OnComplete(ShowButton);
        else
            ShowButton();
    }

    private void ShowButton() => _continueButtonRevealAnimation.Reveal(0);
}

public sealed class CanyonRoadSearchAnimationView : Component
{
    private const float CountY = 5.5f, UserWidth = 2.35f;
    private const int Everybody = 100;

    private static readonly (float X, float Y, float Width)[] Places =
    [
        (-0.98f, 0.39f, 1.1f), (2.69f, -0.65f, 1.1f), (-2.04f, -3.4f, 1.1f), (-2.6f, -0.55f, 1.1f), (1.9f, -3.5f, 1.1f), (1.12f, 0.35f, 1.1f),
        (3, -2.16f, 1.1f), (-4.45f, -0.9f, 0.95f), (0.57f, -5.05f, 0.95f), (2.65f, 1.06f, 0.95f), (-3.47f, -3.95f, 0.95f), (4.12f, -0.14f, 0.95f),
        (-1.65f, 1.43f, 0.95f), (2.65f, -4.5f, 0.95f), (-4.45f, -2.5f, 0.95f), (0.57f, 1.63f, 0.95f), (4.65f, -1.7f, 0.95f), (-1.65f, -4.85f, 0.95f),
        (4.12f, -3.3f, 0.95f),
    ];

    private readonly CanyonRoadAnimationConfig _animationConfig = CanyonRoadAnimationConfig.Default;
    private readonly CounterView _userCount = Amount("events/race/people", "", 1.35f, 5.3f);
    private readonly GameObject _cushion = new("Cushion");

    public CanyonRoadSearchAnimationView()
    {
        var words = Text("Finding players", new TextLook(0.66f, TextLook.Outlined(0xFFF6E2, 0x8E3050)));
        new GameObject("Beach").With(this).Add(
            Filling(Picture("events/race/start", 18.5f), isHigh: false).Object.At(0, -2.6f),
            _cushion.At(0, -2.6f).With(Picture("events/race/cushion-turquoise", 3)).With(new BasicRevealAnimation { StartDelay = 0.4f }),
            new GameObject("Words").At(0, CountY + 1.4f).With(words).With(new BasicRevealAnimation()),
            new GameObject("Count").At(0, CountY).With(_userCount).With(new BasicRevealAnimation()));
    }

    /// <summary>The player, the words and the counter come one after another, then the others. None when nobody else is there.</summary>
    /// <param name="players">The own one first.</param>
    public Sequence? Initialize(List<CanyonRoadLeaderboardPlayerViewModel> players)
    {
        Count(1);
        if (players.Count == 0)
            return null;
        _cushion.Add(new CanyonRoadUserView(players[0], UserWidth).Object.At(0, 0.25f));
        RevealParts();
        var others = players.Skip(1).Take(Places.Length).ToList();
        if (others.Count == 0)
            return null;
        return Sequence.On(Object)
            .Insert(_animationConfig.SearchStartDelay, RevealUsers(others))
            .Insert(_animationConfig.SearchStartDelay, CountUsers());
    }

    private void RevealParts()
    {
        float delay = 0;
        foreach (var part in Object.GetAllBelow<BasicRevealAnimation>())
            part.Reveal(delay += part.AnimationStartDelay());
    }

    private void Count(float users) => _userCount.Text = string.Create(CultureInfo.InvariantCulture, $"{(int)MathF.Round(users)}/{Everybody}");

    private Sequence RevealUsers(List<CanyonRoadLeaderboardPlayerViewModel> players)
    {
        var reveal = Sequence.On(Object);
        float delay = 0;
        for (int i = 0; i < players.Count; i++)
        {
            var (x, y, width) = Places[i];
            var user = new CanyonRoadUserView(players[i], width);
            var animation = new CanyonRoadSearchUserViewRevealAnimation();
            Object.Add(user.Object.At(x, y - 0.39f * width).With(animation));
            delay += _animationConfig.SearchUserViewAnimationStartCurve.At(i / (float)players.Count) * animation.AnimationStartDelay();
            reveal.Insert(0, animation.Reveal(delay))
                .InsertCall(delay, () => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorActiveCarClick));
        }

        return reveal;
    }

    private Sequence CountUsers()
    {
        var text = _userCount.Label;
        return Sequence.On(text.Object)
            .Append(Tween.Number(1, Everybody, _animationConfig.SearchTextDuration, Count, text))
            .Join(text.Object.ScaleTo(_animationConfig.SearchTextScale, _animationConfig.SearchTextDuration).With(Ease.InQuad))
            .AppendCall(() =>
            {
                text.Renderer.Style = TextLook.Plain(0xFFE36A);
                Object.Add(Scatter(3).At(0, CountY));
                SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.LogoPopUp);
                SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.ButtonClick);
            });
    }
}

/// <summary>Somebody pops up and hops to his place.</summary>
public sealed class CanyonRoadSearchUserViewRevealAnimation : RevealAnimation
{
    private readonly CanyonRoadAnimationConfig _animationConfig = CanyonRoadAnimationConfig.Default;

    public CanyonRoadSearchUserViewRevealAnimation()
    {
        StartDelay = _animationConfig.SearchUserViewAnimationStartDelay;
        InitialScale = _animationConfig.SearchUserViewAnimationInitialScale;
        Duration = _animationConfig.SearchUserViewScaleAnimationDuration;
    }

    protected override void Continue(Sequence reveal)
    {
        var place = Transform.LocalPosition;
        reveal.Insert(reveal.Length - Duration, Object.MoveLocalTo(place, Duration)
            .From(place + _animationConfig.SearchUserViewAnimationInitialPositionOffset).With(Ease.OutBack));
    }
}
