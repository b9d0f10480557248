using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Leaderboards;

/// <summary>An icon with its amount, such as the coins of a rank. It is hidden while there is nothing of it.</summary>
public sealed class StreakTournamentRewardImage : UIElement
{
    private const float Swollen = 1.1f;

    private readonly Label _amount;
    private Tween? _change;
    private int? _written;

    private StreakTournamentRewardImage(float room, float size)
    {
        _amount = Kit.Text("", TextLook.Body with { Size = size }, room, TextAlignment.Left);
        _amount.Renderer.ShrinkTo = 0.5f; // thousands stay on the row's plate
    }

    public override Vector2 Size => _amount.Size;

    /// <summary>For scores: somebody may have none yet.</summary>
    public bool ShowsZero { get; init; }

    public TextStyle Style
    {
        set => _amount.Renderer.Style = value;
    }

    /// <param name="icon">Stands left of the amount.</param>
    /// <param name="room">How wide the amount may be.</param>
    public static StreakTournamentRewardImage Create(Image icon, float room, bool showsZero = false, float size = 0.58f)
    {
        var view = new StreakTournamentRewardImage(room, size) { ShowsZero = showsZero };
        new GameObject("Amount").With(view).Add(icon, new GameObject("Text").At(icon.Size.X / 2 + 0.15f + room / 2, 0).With(view._amount));
        return view;
    }

    public void UpdateDisplay(int amount)
    {
        Object.SetActive(amount > 0 || ShowsZero);
        Write(amount);
    }

    /// <summary>Counts from one amount to the other; the text swells meanwhile.</summary>
    public Sequence AnimateRankChange(int current, int target, float duration)
    {
        _change?.Kill();
        UpdateDisplay(target);
        Write(current);
        var text = _amount.Object;
        var before = text.Transform.LocalScale;
        var change = Sequence.On(Object)
            .Insert(0, text.ScaleTo(Swollen, duration / 2))
            .Insert(0, Tween.Number(current, target, duration, value => Write((int)MathF.Round(value)), Object).With(Ease.OutSine))
            .OnComplete(Settle).OnKill(Settle);
        _change = change;
        return change;

        void Settle()
        {
            if (!text.IsDestroyed)
                text.Transform.LocalScale = before;
        }
    }

    private void Write(int amount)
    {
        if (amount == _written)
            return;
        _written = amount;
        _amount.Text = Kit.Number(amount);
    }
}
