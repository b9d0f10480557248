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

    /// <summary>Where each of them stood when the player collected them; none before.</summary>
    public IReadOnlyList<Vector3>? Places { get; set; }
}

/// <summary>"Rewards!": one after another pops up, and a button takes them all. What they come out of may have to be tapped first.</summary>
public sealed class RewardsPopUp : PopUp<RewardsPopUpArguments>
{
    private const float BigTile = 3.2f;
    private const float Tile = 2.4f;
    private const float TitleY = 6.2f;
    private const float RaysY = 2.4f;
    private const float CentrepieceY = -1.2f;
    private const float Dusk = 0.86f;
    private const float RaysAlpha = 0.4f;
    private const float WordsY = -3.8f;
    private const float WordsGap = 0.85f; // from their middle to the tiles above, whose amounts hang over
    private const float ButtonY = -5.5f;
    private const float RevealAt = 0.45f;
    private const float RevealGap = 0.16f;
    private const float ComeSeconds = 0.3f;
    private const float JumpHeight = 3, JumpSeconds = 0.6f, SettleSeconds = 0.3f; // of a centrepiece that was seen before
    private const float WaitingScale = 1.5f, Breath = 1.05f, BreathSeconds = 0.7f, TapToOpenY = -4.6f;

    private static readonly Vector3 WaitingPlace = new(0, 0.4f, 0);

    private static readonly Color DuskColor = Color.Hex(0x35236E);

    private readonly List<GameObject> _tiles = [];
    private Image _dusk = null!;
    private TextSequenceAnimator _title = null!;
    private GameObject _rays = null!;
    private GameObject _words = null!;
    private Button _button = null!;
    private GameObject _tapToOpen = null!;
    private IRewardCentrepiece? _centrepiece;
    private Tween? _breath;

    protected override UIElement Build()
    {
        _title = Banner(Arguments.Show.Title);
        // Only the rewards count now: home is hardly there.
        Object.Add(_dusk = Filling(Sliced("ui/white", View.X, View.Y)));
        (_dusk.SpriteRenderer.Color, _dusk.SpriteRenderer.Alpha) = (DuskColor, 0);
        var rays = Rays(17);
        rays.SpriteRenderer.Alpha = RaysAlpha;
        _rays = new GameObject("Rays").At(0, RaysY).With(rays);
        _words = new GameObject("Words").At(0, WordsY).With(Text("All yours!", TextLook.OnDusk));
        _button = MainButton("Collect", Collect);
        _centrepiece = Arguments.Show.Centrepiece?.Invoke();
        var button = new GameObject("Button").At(0, ButtonY).With(_button);
        var screen = new GameObject("Rewards").Add(_rays, _title.Object.At(0, TitleY), _words, button);
        if (_centrepiece is not null)
            screen.Add(_centrepiece.Object.At(0, CentrepieceY));
        var places = Arguments.Show.Places?.Invoke(Arguments.Rewards.Count);
        float lowest = 0;
        for (int i = 0; i < Arguments.Rewards.Count; i++)
        {
            var (place, size) = places is null ? PlainPlace(i, Arguments.Rewards.Count) : (places[Math.Min(i, places.Count - 1)] + new Vector2(0, CentrepieceY), Tile);
            var reward = Arguments.Rewards[i];
            var tile = new GameObject("Reward").At(place.X, place.Y)
                .With(RewardTile(CurrencyPictures.Of(reward), CurrencyPictures.AmountOf(reward), size));
            _tiles.Add(tile);
            screen.Add(tile);
            lowest = Math.Min(lowest, place.Y - size / 2);
        }

        float down = Math.Max(0, WordsY + WordsGap - lowest);
        _words.At(0, WordsY - down);
        button.At(0, ButtonY - down);

        var anywhere = new Button();
        anywhere.OnSelectSuccessEvent += Open;
        _tapToOpen = new GameObject("Tap to open").At(0, TapToOpenY).With(Text("Tap to open", TextLook.Title))
            .Add(new GameObject("Anywhere").With(new BoxCollider2D { Size = new Vector2(1000) }).With(anywhere));
        _tapToOpen.SetActive(false);
        return screen.Add(_tapToOpen).Add(new BasicUIElement(View));
    }

    protected override Sequence Come(GameObject panel)
    {
        var motion = Sequence.On(panel)
            .Insert(0, _dusk.SpriteRenderer.FadeTo(Dusk, PopUpMotion.DimIn))
            .Insert(0, _rays.ScaleTo(1, 0.5f).From(Vector3.Zero).With(Ease.OutQuad))
            .Insert(0.05f, _title.MoveAndScale())
            .InsertCall(0.05f, () => Play(SoundType.LogoPopUp));
        if (_centrepiece is null)
            return Reveal(motion, default, RevealAt);
        var centrepiece = _centrepiece.Object;
        if (Arguments.Show.ComesFrom is not { } start)
        {
            centrepiece.ScaleTo(1, ComeSeconds).From(Vector3.Zero).With(Ease.OutBack);
            return Reveal(motion, centrepiece.Transform.LocalPosition, _centrepiece.Open(ComeSeconds));
        }

        foreach (var hidden in (GameObject[])[.. _tiles, _words, _button.Object])
            hidden.Scaled(0);
        centrepiece.Transform.Position = start;
        return motion.Insert(0, centrepiece.JumpLocalTo(WaitingPlace, JumpHeight, JumpSeconds))
            .Insert(0, centrepiece.ScaleTo(WaitingScale, JumpSeconds))
            .InsertCall(JumpSeconds, () =>
            {
                Play(SoundType.StreakKnock);
                panel.Add(Scatter(5).At(0, WaitingPlace.Y - 2));
            })
            .Insert(JumpSeconds, centrepiece.PunchScale(new Vector3(0.15f, -0.15f, 0), 0.3f))
            .AppendCall(AwaitTap);
    }

    private void AwaitTap()
    {
        _tapToOpen.SetActive(true);
        _tapToOpen.ScaleTo(1, 0.25f).From(Vector3.Zero).With(Ease.OutBack);
        _breath = _centrepiece!.Object.ScaleTo(WaitingScale * Breath, BreathSeconds).With(Ease.InOutSine).Loop(-1, LoopMode.BackAndForth).Lasting();
    }

    private void Open()
    {
        _tapToOpen.SetActive(false);
        _breath?.Kill();
        var centrepiece = _centrepiece!.Object;
        var place = new Vector3(0, CentrepieceY, 0);
        Reveal(Sequence.On(centrepiece), place, _centrepiece.Open(SettleSeconds))
            .Insert(0, centrepiece.MoveLocalTo(place, SettleSeconds).With(Ease.InOutSine))
            .Insert(0, centrepiece.ScaleTo(1, SettleSeconds).With(Ease.InOutSine));
    }

    private Sequence Reveal(Sequence motion, Vector3 from, float at)
    {
        foreach (var tile in _tiles)
        {
            var place = tile.Transform.LocalPosition;
            motion.Insert(at, tile.ScaleTo(1, 0.34f).From(Vector3.Zero).With(Ease.OutBack))
                .InsertCall(at, () => Play(SoundType.CoinCounts));
            if (_centrepiece is not null)
                motion.Insert(at, tile.MoveLocalTo(place, 0.34f).From(from).With(Ease.OutQuad));
            at += RevealGap;
        }

        return motion.InsertCall(at, () => Object.Add(Petals()))
            .Insert(at + 0.1f, _words.ScaleTo(1, 0.25f).From(Vector3.Zero).With(Ease.OutBack))
            .Insert(at + 0.2f, _button.Object.ScaleTo(1, 0.28f).From(Vector3.Zero).With(Ease.OutBack));
    }

    /// <summary>The tiles burst into what flies to the counters.</summary>
    protected override Sequence Go(GameObject panel)
    {
        var motion = PopUpMotion.Go(panel).Insert(0, _dusk.SpriteRenderer.FadeTo(0, PopUpMotion.DimOut));
        foreach (var tile in _tiles)
            motion.Insert(0, tile.ScaleTo(1.25f, PopUpMotion.DimOut).With(Ease.OutQuad));
        return motion;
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
        Arguments.Places ??= _tiles.ConvertAll(tile => tile.Transform.Position);
        Close();
    }
}
