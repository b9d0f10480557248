using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Levels;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI.Hud;

/// <summary>The level's name on a sign in the colour of its difficulty, with the clock and the points of its boards.</summary>
public sealed class LevelTextView : Component
{
    private const float SignHeight = 1.24f;
    private const string Level = "Level ";
    private const float PopSeconds = 0.4f;
    private const float PopFrom = 0.6f;

    // A hard level says so when its sign has come to rest.
    private const float TagAfter = 0.9f, TagScale = 0.8f;
    private static readonly Vector2 StarPlace = new(1.62f, 0.16f);
    private static readonly Vector2 TagPlace = new(1.15f, -0.62f);

    private GameObject? _sign;
    private string? _name;

    public required LevelTimerView Timer { get; init; }

    public required SplitSelector SplitSelector { get; init; }

    /// <summary>What the sign says for "Level ".</summary>
    public string LevelTextReplacement { get; init; } = Level;

    public static LevelTextView Create()
    {
        var view = new LevelTextView { Timer = LevelTimerView.Create(), SplitSelector = SplitSelector.Create() };
        return new GameObject("Level text").Add(
            new GameObject("Clock place").At(-3.75f, 0).With(view.Timer),
            new GameObject("Boards").At(0, -0.78f).With(view.SplitSelector)).Add(view);
    }

    public void SetLevelProgressText(string levelName, LevelDifficultyType difficulty)
    {
        _sign?.Destroy();
        _sign = new GameObject("Sign").With(Kit.Plate(levelName.Replace(Level, LevelTextReplacement), difficulty.ToMood(), SignHeight));
        if (Difficulty.Tag(difficulty) is { } tag)
        {
            _sign.Add(new GameObject("Difficulty").At(TagPlace.X, TagPlace.Y).Scaled(0).With(tag));
            Sequence.On(tag.Object.Parent!).Insert(TagAfter, tag.Object.Parent!.ScaleTo(TagScale, PopSeconds).With(Ease.OutBack))
                .Insert(TagAfter + PopSeconds, tag.Object.PunchRotation(new Vector3(0, 0, 9), 0.6f)).Lasting();
        }

        Object.Add(_sign);
        // The first levels follow each other while the sign is in sight.
        if (_name is not null && _name != levelName)
            _sign.ScaleTo(1, PopSeconds).From(new Vector3(PopFrom)).With(Ease.OutBack).Lasting();
        _name = levelName;
    }

    /// <summary>It goes with the sign that it is on.</summary>
    public void AwardStar()
    {
        var star = new GameObject("Star").At(StarPlace.X, StarPlace.Y).With(Kit.Icon("icons/star", 1.3f));
        _sign?.Add(star);
        star.ScaleTo(1, PopSeconds).From(Vector3.Zero).With(Ease.OutBack);
        star.Transform.LocalEulerAngles = new Vector3(0, 0, -150);
        star.TurnTo(8, PopSeconds).With(Ease.OutBack);
    }

    public void SetTimer(bool hasTimer) => Timer.Object.SetActive(hasTimer);
}
