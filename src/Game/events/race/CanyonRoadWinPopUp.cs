using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Sound;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.CanyonRoad;

public sealed class CanyonRoadWinPopUpArguments : PopUpArguments
{
    /// <param name="sharingRewardsWith">The other winners who have a seat.</param>
    /// <param name="sharingRewardsWithCount">All other winners.</param>
    [SetsRequiredMembers]
    public CanyonRoadWinPopUpArguments(List<CanyonRoadLeaderboardPlayerViewModel> sharingRewardsWith, int sharingRewardsWithCount, int rewardAmount) =>
        (Name, SharingRewardsWith, SharingRewardsWithCount, RewardAmount) =
            (nameof(CanyonRoadWinPopUp), sharingRewardsWith, sharingRewardsWithCount, rewardAmount);

    public List<CanyonRoadLeaderboardPlayerViewModel> SharingRewardsWith { get; }

    public int SharingRewardsWithCount { get; }

    public int RewardAmount { get; }
}

/// <summary>The player at the gate, the others around him, and the coins that each of them gets.</summary>
public sealed class CanyonRoadWinPopUp : ScreenPopUp<CanyonRoadWinPopUpArguments>
{
    private const float UserWidth = 2.8f, OpponentWidth = 1.45f, BannerY = 7, SignY = -2, TileY = -4.4f, ButtonY = -7.4f, Comes = 0.4f;

    private static readonly (float X, float Y)[] Places = [(-1.92f, 0.9f), (1.9f, 0.9f), (-2.95f, -0.25f), (2.95f, -0.25f)];

    private readonly List<RevealAnimation> _revealAnimations = [];
    private readonly GameObject _place = new("Gate");
    private TextSequenceAnimator _textSequenceAnimator = null!;
    private Button _closeButton = null!;

    protected override string Title => "Rock Hop";

    protected override string Scenery => "events/race/cove";

    protected override GameObject Content()
    {
        _textSequenceAnimator = Banner("Congratulations!");
        _closeButton = MainButton("Claim", Close);
        _place.Add(
            Rays(14).Object.At(0, 2.4f),
            new CanyonRoadStone(6.5f).Object.At(0, 1.45f).Scaled(1.75f),
            Picture("events/race/gate", 5.3f).Object.At(0, 3.05f));
        for (int i = Math.Min(Places.Length, Arguments.SharingRewardsWith.Count) - 1; i >= 0; i--)
            _place.Add(new CanyonRoadUserView(Arguments.SharingRewardsWith[i], OpponentWidth).Object.At(Places[i].X, Places[i].Y));
        return _place;
    }

    protected override void OnShow()
    {
        Head.Object.SetActive(false);
        _textSequenceAnimator.ToggleTexts(false);
        // The player first, then those who share with him, from the middle to the sides.
        Reveal(new CanyonRoadUserView(CanyonRoadLeaderboardPlayerViewModel.Own, UserWidth).Object.At(0, -0.15f),
            new BasicRevealAnimation { StartDelay = Comes });
        foreach (var other in _place.GetAllBelow<CanyonRoadUserView>().Where(user => !user.IsMe).Reverse())
            Reveal(other.Object, new BasicRevealAnimation { StartDelay = 0.14f });
        Reveal(new GameObject("Trophy").At(1.25f, 0.35f).With(new SortingGroup { Layer = Layers.Flat, Order = 1 }).With(Icon("icons/trophy", 1.3f)),
            new BasicRevealAnimation());
        Reveal(Sign(), new BasicRevealAnimation());
        Reveal(Share(out var amount, out var sparks), new CoinTextRevealAnimation { Text = amount, Particles = sparks })
            .SetTargetAmount(Arguments.RewardAmount);
        Reveal(new GameObject("Claim").At(0, ButtonY).With(new LowerEdgeKeeper()).With(_closeButton), new BasicRevealAnimation { StartDelay = 0.9f });
        _place.Add(Bunting().Object.At(0, View.Y / 2 - 0.8f), _textSequenceAnimator.Object.At(0, BannerY));
        PlayAnimationsWithInterval();
    }

    private GameObject Sign()
    {
        int others = Arguments.SharingRewardsWithCount;
        var text = Text($"You are sharing the rewards with {others} players", TextLook.Body with { Style = CanyonRoadFoot.SignStyle });
        text.Renderer.Box = new Vector2(7.4f, 0);
        text.Renderer.Wraps = true;
        return Sliced("events/race/sign", 9.5f, 1.9f).With(text, 0, 0.07f).Object.At(0, SignY);
    }

    private static GameObject Share(out Label amount, out ParticleEmitter sparks)
    {
        var count = AmountOnly("0", 0.84f, 2.5f);
        (amount, sparks) = (count.Label, Sparks(4));
        sparks.Order = 0; // from behind the tile, so that the amount can be read
        var tile = Picture("ui/tile-reward", 2.6f).With(Icon("icons/coin/plain", 1.5f), 0, 0.1f).With(count, 0, -1.1f);
        return new GameObject("Share").At(0, TileY).Add(sparks.Object, tile.Object);
    }

    private T Reveal<T>(GameObject thing, T reveal)
        where T : RevealAnimation
    {
        _revealAnimations.Add(reveal);
        _place.Add(thing.With(reveal));
        return reveal;
    }

    private void PlayAnimationsWithInterval()
    {
        var sequence = Sequence.On(Object);
        float delay = 0;
        foreach (var reveal in _revealAnimations)
            sequence.Insert(0, reveal.Reveal(delay += reveal.AnimationStartDelay()));
        sequence.InsertCall(Comes, () =>
        {
            _textSequenceAnimator.ToggleTexts(true);
            _textSequenceAnimator.MoveAndScale();
            _place.Add(Petals());
            SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WinScreen);
        });
    }
}
