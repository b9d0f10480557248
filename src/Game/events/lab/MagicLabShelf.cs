using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Scenes;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.MagicLab;

/// <summary>The chests of all stages on a bar that grows with them.</summary>
public sealed class MagicLabShelf : Component
{
    private const float ChestsY = -0.5f, BarY = -1, BetweenChests = 1.92f, BarWidth = 8.75f, BarEnd = 0.13f;

    private readonly List<MagicLabChestView> _chestViews = [];
    private readonly ProgressBar _magicLabChestProgressbar = Kit.SmallProgress(BarWidth, 0);
    private readonly int _done;

    public MagicLabShelf(MagicLabViewModel model, Action<int> claim)
    {
        var shelf = new GameObject("Shelf").Add(new GameObject("Bar").At(0, BarY).With(_magicLabChestProgressbar));
        foreach (var stage in model.MagicLabStages)
        {
            // What is cooked before the player's eyes isn't offered yet.
            bool isOffered = stage.IsEligible && !(model.ShouldPlayStageCompleteAnimation && stage.Id == model.LastSeenStageId);
            var chest = new MagicLabChestView(stage, isOffered, claim);
            float x = (stage.Id - (model.MagicLabStages.Count + 1) / 2f) * BetweenChests;
            shelf.Add(new GameObject("Place").At(x, ChestsY).Add(chest.Object));
            _chestViews.Add(chest);
        }

        shelf.Add(this);
        _done = model.MagicLabStages.TakeWhile(stage => stage.IsComplete).Count();
        _magicLabChestProgressbar.Value = ReachOf(model.ShouldPlayStageCompleteAnimation ? model.LastSeenStageId - 1 : _done);
    }

    public Vector3 PlaceOf(int stageId) => _chestViews[stageId - 1].Object.Parent!.Transform.LocalPosition;

    public void HideChest(int stageId) => _chestViews[stageId - 1].Object.Scaled(0);

    /// <summary>It has landed, and the bar reaches to it.</summary>
    public void ShowChest(int stageId)
    {
        const float Fill = 0.5f;
        var chest = _chestViews[stageId - 1].Object.Scaled(1);
        chest.PunchScale(new Vector3(0.16f, -0.2f, 0), 0.35f);
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.ProgressBarFill);
        _magicLabChestProgressbar.FillTo(ReachOf(_done), Fill).With(Ease.OutQuad);
    }

    public Tween PlayButton(int stageId) => _chestViews[stageId - 1].PlayButtonScale();

    /// <summary>Up to the next chest, so that it can be seen beside this one.</summary>
    private float ReachOf(int stageId)
    {
        const float BeyondMiddle = 0.97f;
        if (stageId == 0 || stageId == _chestViews.Count)
            return Math.Sign(stageId);
        return (PlaceOf(stageId).X + BeyondMiddle + BarWidth / 2 - BarEnd) / (BarWidth - 2 * BarEnd);
    }
}

/// <summary>The chest of a stage: shut, to be claimed, or open and ticked off. A tap tells what is in it.</summary>
public sealed class MagicLabChestView : Component
{
    private const float ChestSize = 1.2f, ButtonY = -0.72f;

    private static readonly ButtonLook ClaimLook = ButtonLook.Small with { Size = new(1.72f, 1) };

    private readonly Action _claim;

    public MagicLabChestView(MagicLabStageViewModel stage, bool isOffered, Action<int> claim)
    {
        int type = MagicLabLook.ChestOf(stage.Id);
        var chest = ChestView.Create(type, ChestSize, hasTooltip: true);
        chest.SetChestToolbarModel(stage.RewardModel);
        if (stage.IsClaimed)
        {
            chest.Picture.Sprite = Art.Get(ChestSpriteConfig.Default.GetOpenSprite(type));
            chest.ToggleGreenTick(true);
        }

        _claim = () => claim(stage.Id);
        new GameObject("Chest of a stage").Add(chest.Object).Add(this);
        if (isOffered)
            AddButton();
    }

    public Tween PlayButtonScale() => Tween.Delay(0, () =>
    {
        const float Grow = 0.3f;
        var button = AddButton();
        button.Scaled(0);
        Object.Add(Kit.Scatter(ChestSize));
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.HeartPopUp);
        Tween.Number(0, 1, Grow, scale => button.Scaled(scale), button).With(Ease.OutBack);
    }, this);

    private GameObject AddButton()
    {
        var button = Kit.ButtonOf(ClaimLook, "Claim", _claim);
        button.RaycastOrder = 1;
        Object.Add(new GameObject("Claim").At(0, ButtonY).With(button));
        return button.Object;
    }
}
