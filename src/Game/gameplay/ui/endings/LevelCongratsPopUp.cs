using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine.Animation;
using Engine.Input;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.Application.Player;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Loop;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI;

public sealed class LevelCongratsPopupArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public LevelCongratsPopupArguments() => Name = nameof(LevelCongratsPopUp);

    /// <summary>Coins are paid, so the pop-up that shows them follows.</summary>
    public bool ShouldShowWinPopup { get; init; }

    /// <summary>Of the level that was won: the player already stands on the next one.</summary>
    public LevelDifficultyType Difficulty { get; init; }
}

/// <summary>
/// The party after a won level. A tap leads on, unless an ad follows: then the party is shorter. A normal level comes so often that its
/// panel doesn't wait for the end: the cars are still jumping for joy, and land in it.
/// </summary>
public sealed class LevelCongratsPopUp(AdService ads, IPlayerService player, GamePlayStateManager states, LevelServices level)
    : PopUp<LevelCongratsPopupArguments>
{
    private const float AnimationsDuration = 3, NormalAnimationsDuration = 1.5f;
    private const float OpenInputsAt = 1.3f;
    private const float AnimationDurationWithAds = 1.8f;

    // The fanfare's last chord comes at 1.05; fireworks and sign burst on it. With an ad there is no time to wait for it.
    private const float FireworksAt = 0.9f;
    private const float SignAt = 1.05f;
    private const float SignAtWithAds = 0.5f;

    private readonly List<GameObject> _heroes = [];
    private readonly GameObject _petals = new("Petals");
    private GameObject _sign = null!;
    private PerfectTextAnimation _words = null!;
    private GameObject _rays = null!;
    private GameObject _bunting = null!;
    private InputBlock? _block;
    private bool _isAdsReady;
    private bool _isOver;

    protected override UIElement Build()
    {
        _isAdsReady = ads.CanShowInterstitial();
        _rays = Celebration.Sun();
        _bunting = new GameObject("Bunting").At(0, Celebration.BuntingY).With(Bunting());
        // The player already stands on the next level.
        _sign = new GameObject("Sign").At(0, Celebration.SignY).With(Plate($"Level {player.GetLevel() - 1}", Arguments.Difficulty.ToMood()));
        _words = Celebration.Words();
        _words.Hide();
        foreach (var (color, width, x, y) in Celebration.Heroes)
            _heroes.Add(new GameObject("Hero").At(x, y).With(HeroCar(color, width)));

        return new GameObject("Party").Add(_rays, _bunting).Add([.. _heroes]).Add(_sign, _words.Object.At(0, Celebration.WordsY), _petals)
            .Add(Anywhere(Next).Object)
            .Add(new BasicUIElement(View));
    }

    protected override void OnShow()
    {
        _block = new InputBlock();
        Play(SoundType.WinScreen);
        At(_isAdsReady ? SignAtWithAds : SignAt, () => Play(SoundType.LogoPopUp));
        if (_isAdsReady)
        {
            At(AnimationDurationWithAds, Next);
            return;
        }

        At(FireworksAt, () => Play(SoundType.Fireworks));
        At(OpenInputsAt, _block.Dispose);
        bool isQuick = Arguments is { ShouldShowWinPopup: true, Difficulty: LevelDifficultyType.Regular };
        At(isQuick ? NormalAnimationsDuration : AnimationsDuration, Next);
    }

    protected override void OnHide() => _block?.Dispose();

    protected override Sequence Come(GameObject panel)
    {
        float signAt = _isAdsReady ? SignAtWithAds : SignAt;
        float partyAt = Math.Min(FireworksAt, signAt);
        var motion = Sequence.On(panel)
            .Insert(0.1f, _bunting.MoveLocalYTo(Celebration.BuntingY, 0.5f).From(ScreenMarkers.Top(3)).With(Ease.OutBack))
            .Insert(partyAt, _rays.ScaleTo(1, 0.4f).From(Vector3.Zero).With(Ease.OutBack))
            .Insert(signAt - 0.12f, _sign.ScaleTo(1, 0.3f).From(Vector3.Zero).With(Ease.OutBack))
            .InsertCall(signAt - 0.12f, _words.Play)
            .InsertCall(partyAt, () => _petals.Add(Petals(), Fountain(-14).At(-5.2f, -6), Fountain(14).At(5.2f, -6)));
        for (int i = 0; i < _heroes.Count; i++)
            Arrive(motion, _heroes[i], 0.15f + 0.12f * i, signAt);
        return motion;
    }

    private static void Play(SoundType sound) => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(sound);

    private void At(float seconds, Action call) => Tween.Delay(seconds, call, Object);

    /// <summary>Drives up from below, and jumps for joy when the sign lands.</summary>
    private static void Arrive(Sequence motion, GameObject hero, float at, float joyAt)
    {
        float y = hero.Transform.LocalPosition.Y;
        motion.Insert(at, hero.MoveLocalYTo(y, 0.45f).From(-ScreenMarkers.Top(6)).With(Ease.OutBack))
            .Insert(joyAt + at * 0.6f, hero.MoveLocalYTo(y + 0.9f, 0.2f).With(Ease.OutQuad))
            .Insert(joyAt + at * 0.6f + 0.2f, hero.MoveLocalYTo(y, 0.3f).With(Ease.OutBounce));
    }

    private void Next() => NextAsync().Forget();

    private async Task NextAsync()
    {
        if (_isOver)
            return;
        _isOver = true;
        if (_isAdsReady)
            await Interstitials.TryShow(AdRequestSource.LevelWin);
        _block?.Dispose();
        if (!Arguments.ShouldShowWinPopup)
        {
            At(level.LevelEndAnimationConfig.TutorialReturnHomeDelay, states.GamePlaySceneToHomeSceneState);
            return;
        }

        StaysDark = true;
        Vector3[] heroes = [.. _heroes.Select(hero => hero.Transform.LocalPosition)];
        _petals.SetParent(Object.Parent); // they fall on over the next pop-up
        SignalBus.Get<CloseAllPopUpsSignal>().Invoke();
        SignalBus.Get<OpenPopUpSignal>().Invoke(new LevelWinPopUpArguments(Arguments.Difficulty, heroes) { Petals = _petals });
    }
}
