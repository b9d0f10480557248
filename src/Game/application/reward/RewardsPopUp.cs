using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine.Animation;
using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Sound;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Application.Reward;

public sealed class RewardsPopUpArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public RewardsPopUpArguments(IReadOnlyList<RewardModel> rewards, RewardShow show) =>
        (Name, Rewards, Show) = (nameof(RewardsPopUp), rewards, show);

    public IReadOnlyList<RewardModel> Rewards { get; }

    public RewardShow Show { get; }

    /// <summary>The rewards as they stand there when the player collects them, to be led away by whoever opened the screen; none before.</summary>
    public IReadOnlyList<CurrencyView>? Collected { get; set; }
}

/// <summary>
/// "Rewards!": one after another pops up, and a button takes them all. What they come out of may wait for a tap first; then there is no
/// button, and another tap takes them.
/// </summary>
public sealed class RewardsPopUp : PopUp<RewardsPopUpArguments>
{
    private const float BigTile = 3.2f;
    private const float Tile = 2.4f;
    private const float TitleY = 6.2f;
    private const float RaysY = 2.4f;
    private const float CentrepieceY = -1.2f;
    private const float Dusk = 0.86f, DuskOnScenery = 0.64f;
    private const float RaysAlpha = 0.4f, RaysAlphaOnScenery = 0.75f;
    private const float WordsY = -3.8f;
    private const float WordsGap = 0.85f; // from their middle to the tiles above, whose amounts hang over
    private const float ButtonY = -5.5f;
    private const float RevealAt = 0.45f;
    private const float RevealGap = 0.16f;
    private const float ComeSeconds = 0.3f, PopSeconds = 0.25f;

    // A centrepiece that was seen before has the screen to itself, and there is no button: it is larger.
    private const float JumpHeight = 3, JumpSeconds = 0.6f, SettleSeconds = 0.3f;
    private const float WaitingScale = 1.65f, OpenScale = 1.53f, Breath = 1.05f, BreathSeconds = 0.7f;
    private const float RewardsY = 0.1f;
    private const float TapToOpenY = -5.4f, TapToContinueY = -6.8f;

    private static readonly Vector3 WaitingPlace = new(0, 0.2f, 0), OpenPlace = new(0, -2.7f, 0);

    private static readonly Color DuskColor = Color.Hex(0x35236E);
    private static readonly TextLook TapLook = TextLook.Title with { Style = TextLook.Outlined(0xFFFFFF, 0x4B2B8F) };

    private readonly List<CurrencyView> _tiles = [];
    private GameObject? _scenery;
    private Image _dusk = null!;
    private TextSequenceAnimator _title = null!;
    private GameObject _rays = null!;
    private GameObject _words = null!;
    private Label _saying = null!;
    private Button _button = null!;
    private IRewardCentrepiece? _centrepiece;
    private Tween? _breath;
    private bool _isOpen;

    private RewardShow Look => Arguments.Show;

    private bool WaitsForTaps => Look.ComesFrom is not null;

    /// <summary>What the rewards stand in, not to be seen yet: another screen can sink into it before they come.</summary>
    public static Image CreateDusk()
    {
        var window = 2 * ScreenMarkers.HalfWindow();
        var dusk = Sliced("ui/white", window.X, window.Y);
        dusk.SpriteRenderer.Color = DuskColor.WithAlpha(0);
        return dusk;
    }

    protected override UIElement Build()
    {
        _title = Banner(Look.Title);
        if (Look.Scenery is { } scenery)
            Object.Add(_scenery = Backdrop(scenery));
        // Only the rewards count now: what lies behind them is hardly there.
        Object.Add(_dusk = Filling(Sliced("ui/white", View.X, View.Y)));
        (_dusk.SpriteRenderer.Color, _dusk.SpriteRenderer.Alpha) = (DuskColor, 0);
        var rays = Rays(17);
        rays.SpriteRenderer.Alpha = _scenery is null ? RaysAlpha : RaysAlphaOnScenery;
        _rays = new GameObject("Rays").At(0, RaysY).With(rays);
        var screen = new GameObject("Rewards").Add(_rays, _title.Object.At(0, TitleY));
        _centrepiece = Look.Centrepiece?.Invoke();
        if (_centrepiece is not null)
            screen.Add(_centrepiece.Object.At(0, CentrepieceY));
        float down = Math.Max(0, WordsY + WordsGap - AddTiles(screen));
        _saying = WaitsForTaps ? Text("Tap to open", TapLook) : Text("All yours!", TextLook.OnDusk);
        _words = new GameObject("Words").At(0, WordsY - down).With(_saying);
        _button = WaitsForTaps ? Anywhere(Tap) : MainButton("Collect", Collect);
        return screen.Add(_words, _button.Object.At(0, ButtonY - down)).Add(new BasicUIElement(View));
    }

    protected override Sequence Come(GameObject panel)
    {
        var motion = Sequence.On(panel)
            .Insert(0, _dusk.SpriteRenderer.FadeTo(_scenery is null ? Dusk : DuskOnScenery, PopUpMotion.DimIn))
            .Insert(WaitsForTaps ? JumpSeconds - 0.1f : 0, _rays.ScaleTo(1, 0.5f).From(Vector3.Zero).With(Ease.OutQuad))
            .Insert(0.05f, _title.MoveAndScale())
            .InsertCall(0.05f, () => Play(SoundType.LogoPopUp));
        if (_scenery is not null)
        {
            Dimmer.Object.SetActive(false);
            FadeScenery(motion, from: 0, to: 1, PopUpMotion.DimIn);
        }

        if (_centrepiece is null)
            return ShowButton(motion, Reveal(motion, default, RevealAt));
        var centrepiece = _centrepiece.Object;
        if (Look.ComesFrom is not { } start)
        {
            centrepiece.ScaleTo(1, ComeSeconds).From(Vector3.Zero).With(Ease.OutBack);
            return ShowButton(motion, Reveal(motion, centrepiece.Transform.LocalPosition, _centrepiece.Open(ComeSeconds)));
        }

        foreach (var tile in _tiles)
            tile.Object.Scaled(0);
        _button.Object.SetActive(false);
        _words.Scaled(0);
        _rays.Scaled(0).Transform.LocalPosition = WaitingPlace;
        centrepiece.Transform.Position = start;
        return motion.Insert(0, centrepiece.JumpLocalTo(WaitingPlace, JumpHeight, JumpSeconds))
            .Insert(0, centrepiece.ScaleTo(WaitingScale, JumpSeconds))
            .InsertCall(JumpSeconds, () =>
            {
                Play(SoundType.StreakKnock);
                panel.Add(Scatter(5).At(0, WaitingPlace.Y - 2));
                Object.Add(Petals());
            })
            .Insert(JumpSeconds, centrepiece.PunchScale(new Vector3(0.15f, -0.15f, 0), 0.3f))
            .AppendCall(() =>
            {
                WaitForTap("Tap to open", TapToOpenY);
                _breath = centrepiece.ScaleTo(WaitingScale * Breath, BreathSeconds).With(Ease.InOutSine).Loop(-1, LoopMode.BackAndForth).Lasting();
            });
    }

    /// <summary>What was collected stays.</summary>
    protected override Sequence Go(GameObject panel)
    {
        if (Arguments.Collected is not null && InterfacePlane.Screen is { } home)
            foreach (var tile in _tiles)
                tile.LiftTo(home);
        var motion = PopUpMotion.Go(panel).Insert(0, _dusk.SpriteRenderer.FadeTo(0, PopUpMotion.DimOut));
        FadeScenery(motion, from: 1, to: 0, PopUpMotion.DimOut);
        return _centrepiece is null ? motion
            : motion.Insert(0, _centrepiece.Object.ScaleTo(0, PopUpMotion.DimOut).With(Ease.InBack));
    }

    /// <returns>Their lowest edge.</returns>
    private float AddTiles(GameObject screen)
    {
        int count = Arguments.Rewards.Count;
        var places = Look.Places?.Invoke(count);
        var middle = new Vector2(0, WaitsForTaps ? RewardsY : CentrepieceY);
        float lowest = 0;
        for (int i = 0; i < count; i++)
        {
            var (place, size) = places is null ? PlainPlace(i, count) : (places[Math.Min(i, places.Count - 1)] + middle, Tile);
            var reward = Arguments.Rewards[i];
            var tile = CurrencyView.Create(RewardTile(CurrencyPictures.Of(reward), CurrencyPictures.AmountOf(reward), size));
            _tiles.Add(tile);
            screen.Add(tile.Object.At(place.X, place.Y));
            lowest = Math.Min(lowest, place.Y - size / 2);
        }

        return lowest;
    }

    private void Tap()
    {
        StopWaiting();
        if (_isOpen)
        {
            Collect();
            return;
        }

        _isOpen = true;
        _breath?.Kill();
        var centrepiece = _centrepiece!.Object;
        var motion = Sequence.On(centrepiece);
        foreach (var moved in (GameObject[])[centrepiece, _rays])
            motion.Insert(0, moved.MoveLocalTo(OpenPlace, SettleSeconds).With(Ease.InOutSine));
        motion.Insert(0, centrepiece.ScaleTo(OpenScale, SettleSeconds).With(Ease.InOutSine))
            .InsertCall(Reveal(motion, OpenPlace, _centrepiece.Open(SettleSeconds)), () => WaitForTap("Tap to continue", TapToContinueY));
    }

    private void WaitForTap(string saying, float y)
    {
        _saying.Text = saying;
        _button.Object.SetActive(true);
        _words.At(0, y).ScaleTo(1, PopSeconds).From(Vector3.Zero).With(Ease.OutBack);
    }

    private void StopWaiting()
    {
        _button.Object.SetActive(false);
        _words.ScaleTo(0, PopSeconds).With(Ease.InBack);
    }

    /// <returns>When all have come out.</returns>
    private float Reveal(Sequence motion, Vector3 from, float at)
    {
        float sparksAfter = _centrepiece is null ? 0.05f : 0.2f; // when the tile covers its place
        foreach (var tile in _tiles)
        {
            motion.Insert(at, _centrepiece is null ? tile.ScaleIn() : tile.ScaleInWithMove(from, tile.Transform.LocalPosition))
                .InsertCall(at, () => Play(SoundType.CoinCounts))
                .InsertCall(at + sparksAfter, tile.PlayRevealParticle);
            at += RevealGap;
        }

        motion.InsertCall(at, () => Object.Add(Petals()));
        return at;
    }

    private Sequence ShowButton(Sequence motion, float at) => motion
        .Insert(at + 0.1f, _words.ScaleTo(1, PopSeconds).From(Vector3.Zero).With(Ease.OutBack))
        .Insert(at + 0.2f, _button.Object.ScaleTo(1, 0.28f).From(Vector3.Zero).With(Ease.OutBack));

    private void FadeScenery(Sequence motion, float from, float to, float seconds)
    {
        foreach (var picture in _scenery?.GetAllBelow<Renderer>() ?? [])
            motion.Insert(0, picture.FadeTo(to, seconds).From(from));
    }

    private static void Play(SoundType sound) => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(sound);

    /// <summary>The first stands alone and large if there are others, which fill at most two rows.</summary>
    private static (Vector2 Place, float Size) PlainPlace(int index, int count)
    {
        if (index == 0)
            return (new Vector2(0, count == 1 ? 1 : count > 4 ? 2.95f : 2.75f), BigTile);
        int most = count > 7 ? 4 : 3;
        int row = (index - 1) / most;
        int inRow = Math.Min(most, count - 1 - row * most);
        float y = -1 - row * 2.7f;
        return (new Vector2(((index - 1) % most - (inRow - 1) / 2f) * (most == 4 ? 2.6f : 2.8f), count > 4 ? y + 0.75f : y), Tile);
    }

    private void Collect()
    {
        Arguments.Collected = _tiles;
        Close();
    }
}
