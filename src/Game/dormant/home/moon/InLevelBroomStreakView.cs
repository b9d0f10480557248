using System.Numerics;
using Engine.Content;
using Engine.Scenes;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>In play: how far the cat is from her next chest.</summary>
public sealed class InLevelBroomStreakView : UIElement
{
    private readonly Label _streakText = Kit.Text("", TextLook.Counter);
    private readonly Image _chest = Kit.Icon(ChestSpriteConfig.Default.GetSprite(1), 0.9f);

    public InLevelBroomStreakView() => new GameObject("Moon Ride").Add(_chest.Object.At(-0.9f, 0), _streakText.Object.At(0.4f, 0)).Add(this);

    public override Vector2 Size => new(2.8f, 0.9f);

    public void Show()
    {
        var streak = ContextsContainer.Get<BroomStreakService>();
        Object.SetActive(true);
        int next = streak.GetNextMainStepButReturnMaxIfPlayerReached();
        _streakText.Text = $"{streak.GetWinCount()} / {next}";
        _chest.Sprite = Art.Get(ChestSpriteConfig.Default.GetSprite(streak.GetLastSeenViewModels()[next].ChestType));
    }

    public void Hide() => Object.SetActive(false);
}
