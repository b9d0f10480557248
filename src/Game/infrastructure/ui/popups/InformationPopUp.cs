using System.Globalization;
using Engine.Animation;
using Engine.Scenes;
using static Modules.Infrastructure.Kit;

namespace Modules.Infrastructure;

/// <summary>One thing to know: a picture of <see cref="Width"/> units, and a short sentence below it.</summary>
public sealed record InformationCard(UIElement Picture, string Sentence)
{
    public const float Width = 8.1f;
}

/// <summary>
/// Says what something is about: its title, a few numbered cards that come one after another, and a button.
/// <code>
/// public sealed class HatParadeInfoPopUp : InformationPopUp
/// {
///     protected override string Title => "Hat Parade";
///
///     protected override InformationCard[] Cards => [new(Picture("hats/win", InformationCard.Width), "Each win brings hats."), …];
/// }
/// </code>
/// </summary>
public abstract class InformationPopUp : PopUp
{
    private const float FirstAt = 0.3f;
    private const float Interval = 0.35f;
    private const float GrowFrom = 0.6f;
    private const float Grow = 0.3f;

    private readonly List<UIElement> _parts = [];
    private UIElement _title = null!;

    protected abstract string Title { get; }

    protected abstract InformationCard[] Cards { get; }

    protected virtual string Button => "Got it";

    protected override UIElement Build()
    {
        var cards = Cards;
        for (int i = 0; i < cards.Length; i++)
            _parts.Add(Card(cards[i], i + 1));
        _parts.Add(MainButton(Button, Close));
        _title = Plate(Title);
        return Column(0.42f, [_title, .. _parts]);
    }

    protected override Sequence Come(GameObject panel)
    {
        var motion = Sequence.On(panel).Append(_title.Object.ScaleTo(1, PopUpMotion.Grow).From(PopUpMotion.GrowFrom).With(Ease.OutBack));
        float at = FirstAt;
        foreach (var part in _parts)
        {
            part.Object.Scaled(0);
            motion.InsertCall(at, () => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorButtonToony))
                .Insert(at, Tween.Number(GrowFrom, 1, Grow, scale => part.Object.Scaled(scale), part).With(Ease.OutBack));
            at += Interval;
        }

        return motion;
    }

    private static Image Card(InformationCard card, int number)
    {
        const float Rim = 0.4f;
        var content = Column(0.2f, card.Picture, Text(card.Sentence, TextLook.Body with { Size = 0.52f }, InformationCard.Width));
        var board = Sliced("ui/panel", InformationCard.Width + 2 * Rim, content.Size.Y + 2 * Rim);
        var digit = Text(number.ToString(CultureInfo.InvariantCulture), TextLook.Badge with { Size = 0.56f });
        var mark = Picture("ui/badge-count", 0.86f).With(digit, 0, 0.03f);
        mark.SpriteRenderer.Order = digit.Renderer.Order = 1; // after all cards, so that their boards and sentences are drawn together
        return board.With(content, 0, 0.03f).With(mark, 0.2f - board.Size.X / 2, board.Size.Y / 2 - 0.2f);
    }
}
