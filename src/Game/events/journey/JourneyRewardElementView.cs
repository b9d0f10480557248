using System.Globalization;
using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Journey;

/// <summary>A gift: up to four rewards on a card, with its level on a sign at the road.</summary>
public sealed class JourneyRewardElementView : JourneyElementView
{
    public const float Height = 1.7f;
    private const float SignX = -2.15f;
    private const float RoomX = 0.35f; // the sign lies on the card's left end
    private const float IconSize = 0.92f, IconY = 0.22f;
    private const int MostRewards = 4;

    private const float PressSeconds = 0.5f, CheckSeconds = 0.3f;

    private readonly Image _claimable = Sliced("ui/row", CardWidth, Height);
    private readonly Image _claimed = Sliced("ui/row-done", CardWidth, Height);
    private readonly MaskGroup _pressing = new();
    private readonly SpriteMask _pressed = new() { Sprite = Art.Get("ui/white"), Size = new(CardWidth, Height) };
    private readonly Label _sign = Text("", new TextLook(0.54f, TextLook.Title.Style), 1.1f);
    private readonly GameObject _card;
    private readonly GameObject _rewards = new("Rewards");
    private readonly List<GameObject> _checks = [];
    private RewardViewModel? _shown;

    public JourneyRewardElementView()
        : base(Height)
    {
        _card = new GameObject("Card").At(CardX, 0).Add(_claimable, new GameObject("Pressed").With(_pressing).Add(
            new GameObject("Opening").With(_pressed), _claimed), _rewards.At(RoomX, 0));
        new GameObject("Gift").With(this)
            .Add(Roadside.Object, _card, new GameObject("Sign").At(SignX, 0).With(Sliced("ui/plate", 1.45f, 1.05f).With(_sign, 0, 0.04f)));
    }

    public override void SetModel(IJourneyItemViewModel item)
    {
        Tweens.KillAll(_card);
        _card.Scaled(1);
        var gift = (RewardViewModel)item;
        _sign.Text = gift.Level.ToString(CultureInfo.InvariantCulture); // as on the marker and the play button
        Roadside.Show(2 * (gift.Level / 10));
        if (gift != _shown)
            ShowRewards(gift);
        SetClaimed(gift.IsClaimed ? 1 : 0);
        foreach (var check in _checks)
            check.Scaled(1).SetActive(gift.IsClaimed);
    }

    /// <summary>The player drives by: the card is pressed flat from below, and its rewards are ticked off.</summary>
    public Sequence PlayClaimAnimations()
    {
        SetClaimed(0);
        foreach (var check in _checks)
            check.SetActive(false);
        var motion = Sequence.On(_card)
            .Append(Tween.Number(0, 1, PressSeconds, SetClaimed, _card).With(Ease.InOutSine))
            .Join(_card.ScaleTo(1.06f, PressSeconds).With(Ease.OutQuad))
            .Append(_card.ScaleTo(1, 0.14f).With(Ease.InQuad))
            .Append(_card.PunchScale(new Vector3(0.05f, 0.05f, 0), 0.25f, 4, 0.5f));
        float at = PressSeconds + 0.1f;
        foreach (var check in _checks)
        {
            motion.InsertCall(at, () => check.SetActive(true))
                .Insert(at, check.ScaleTo(1, CheckSeconds).From(new Vector3(2)).With(Ease.OutBack))
                .InsertCall(at, () => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.CoinCounts));
            at += 0.1f;
        }

        return motion;
    }

    /// <param name="part">From 0, fresh, to 1.</param>
    private void SetClaimed(float part)
    {
        _pressing.IsEnabled = _pressed.IsEnabled = part is > 0 and < 1; // each mask costs a few draw calls
        _pressed.Transform.LocalPosition = new Vector3(0, (part - 1) * Height / 2, 0);
        _pressed.Transform.LocalScale = new Vector3(1, part, 1);
        _claimed.Object.SetActive(part > 0);
        _claimable.Object.SetActive(part < 1);
    }

    private void ShowRewards(RewardViewModel gift)
    {
        _shown = gift;
        foreach (var before in _rewards.Children.ToArray())
            before.Destroy();
        _checks.Clear();
        if (gift.Rewards.Count > MostRewards)
            FirebaseCrashlyticsWrapper.LogExceptionImportant(new HandledException(
                $"Journey Rewards - There are more rewards than reward holder positions! Ignoring showing reward in view for level {gift.Level}. "
                + "Check JourneyConfigModel and make sure the reward count is supported in the view.",
                nameof(JourneyRewardElementView)));
        int count = Math.Min(gift.Rewards.Count, MostRewards);
        float gap = count == MostRewards ? 1.45f : 1.95f;
        for (int i = 0; i < count; i++)
        {
            var check = new GameObject("Check").With(Icon("icons/check", 0.62f));
            _checks.Add(check);
            _rewards.Add(new GameObject("Reward").At((i - (count - 1) / 2f) * gap, IconY)
                .With(CurrencyPictures.Create(gift.Rewards[i], IconSize, TextLook.Note with { Style = TextLook.Body.Style }))
                .Add(new GameObject("Done").At(0.36f, -0.16f).Add(check)));
        }
    }
}
