using System.Globalization;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Leaderboards;

/// <summary>A rank: the first three on a medal, the others as a plain number.</summary>
public sealed class LeaderboardRankView : UIElement
{
    private const int HighestShown = 1000;

    private readonly Image _medal = Kit.Icon("icons/medal-1");
    private readonly Label _medalText = Kit.Text("", TextLook.Body with { Size = 0.42f }, 0.5f);
    private readonly Label _text;
    private Tween? _change;

    private LeaderboardRankView(float room) => _text = Kit.Text("", TextLook.Body with { Size = 0.64f }, room);

    public override System.Numerics.Vector2 Size => _medal.Size;

    public TextStyle Style
    {
        set => _text.Renderer.Style = value;
    }

    public static LeaderboardRankView Create(float room = 0.92f)
    {
        var view = new LeaderboardRankView(room);
        view._text.Renderer.ShrinkTo = 0.5f; // "1000+" takes no more room than "99"
        new GameObject("Rank").With(view).Add(view._medal.With(view._medalText, 0, -0.2f), view._text);
        return view;
    }

    public void SetRank(int rank)
    {
        string number = rank.ToString(CultureInfo.InvariantCulture);
        _medalText.Text = number;
        _text.Text = rank > HighestShown ? $"{HighestShown}+" : number;
        var medal = LeaderboardPlayerViewModel.DetermineMedalType(rank);
        if (medal != LeaderboardMedalType.None)
            _medal.Sprite = Art.Get($"icons/medal-{rank}");
        _medal.Object.SetActive(medal != LeaderboardMedalType.None);
        _text.Object.SetActive(medal == LeaderboardMedalType.None);
    }

    /// <summary>Counts from one rank to the other.</summary>
    /// <param name="passed">Hears of each rank on the way.</param>
    public Tween AnimateRankChange(int current, int target, float duration, Action<int>? passed = null)
    {
        _change?.Kill();
        int shown = int.MinValue;
        return _change = Tween.Number(current, target, duration, value =>
        {
            int rank = (int)MathF.Round(value);
            if (rank == shown)
                return;
            SetRank(shown = rank);
            passed?.Invoke(rank);
        }, Object);
    }
}
