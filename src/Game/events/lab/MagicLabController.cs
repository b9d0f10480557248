using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.MagicLab;

/// <summary>All that stands in the kitchen: it shows one stage at a time, and what was done since the last visit.</summary>
public sealed class MagicLabController : Component
{
    private const float ButtonsY = -2.12f, BetweenButtons = 1.995f;

    private readonly MagicLabCauldronView _magicLabCauldronView = new();
    private readonly MagicLabShelf _shelf;
    private readonly MagicLabChestFlight _flight = new();
    private readonly List<MagicLabStageButton> _buttons = [];
    private readonly List<MagicLabStageView> _magicLabStageView = [];
    private int _reachedMaxStageId;

    public MagicLabController(MagicLabViewModel model, Action<int> claim)
    {
        var kitchen = new GameObject("Kitchen");
        _shelf = new MagicLabShelf(model, claim);
        kitchen.Add(_magicLabCauldronView.Object, _shelf.Object);
        foreach (var stage in model.MagicLabStages)
        {
            var button = new MagicLabStageButton(stage.Id, () => OpenStage(stage.Id));
            kitchen.Add(new GameObject("Place").At((stage.Id - (model.MagicLabStages.Count + 1) / 2f) * BetweenButtons, ButtonsY).With(button));
            _buttons.Add(button);
        }

        _magicLabStageView.AddRange(model.MagicLabStages.Select(stage => new MagicLabStageView(stage)));
        _magicLabStageView.ForEach(view => kitchen.Add(view.Object));
        kitchen.Add(_flight.Object).Add(this);
        _reachedMaxStageId = model.ShouldPlayStageCompleteAnimation ? model.LastSeenStageId : model.CurrentStageId;
        OpenStage(model.LastSeenStageId);
        SetCauldron(model.LastSeenStageId);
    }

    /// <summary>Those to come can be looked at, too.</summary>
    public void OpenStage(int stageId)
    {
        _magicLabStageView.ForEach(view => view.Object.SetActive(view.StageId == stageId));
        _buttons.ForEach(button => button.Show(isSelected: button.StageId == stageId, isLocked: button.StageId > _reachedMaxStageId));
    }

    /// <summary>Corks jump off the bottles of finished tasks. After the last one all are poured, and the pot cooks the chest.</summary>
    public Sequence PlayNews(MagicLabViewModel model)
    {
        const float BetweenTasks = 0.1f, BeforeCooking = 0.8f;
        var news = Sequence.On(Object);
        var stage = ViewOf(model.LastSeenStageId);
        float at = 0;
        foreach (var task in stage.MagicLabTaskViews.Where(task => task.IsNew))
        {
            news.Insert(at, task.PlayTaskCompleteAnimation());
            at += BetweenTasks;
        }

        if (!model.ShouldPlayStageCompleteAnimation)
            return news;
        var next = model.CurrentStageId == model.LastSeenStageId ? null : ViewOf(model.CurrentStageId);
        Cook(news, at + BeforeCooking, stage, next);
        return next is null ? news : news.AppendCall(() => OpenStage(_reachedMaxStageId = next.StageId)).Append(next.ShowTaskPopUpAnimations());
    }

    /// <summary>Eight seconds from the first bottle that leaves its place to the chest on the shelf.</summary>
    private void Cook(Sequence news, float from, MagicLabStageView stage, MagicLabStageView? next)
    {
        const float Hatch = 5.45f, Chest = 5.7f, Smoke = 5.8f, Change = 6.05f, Button = 7.5f, Rest = 0.5f;
        news.Insert(from, _magicLabCauldronView.PlayCauldronChange())
            .Insert(from, _magicLabCauldronView.PlayLambColorChange())
            .Insert(from, _magicLabCauldronView.PlayMissionLambs())
            .Insert(from, stage.PlayPouring(_magicLabCauldronView))
            .Insert(from + Hatch, _magicLabCauldronView.PlayHatch())
            .InsertCall(from + Chest, () => _shelf.HideChest(stage.StageId))
            .Insert(from + Chest, _flight.Play(stage.StageId, _shelf.PlaceOf(stage.StageId), () => _shelf.ShowChest(stage.StageId)))
            .InsertCall(from + Smoke, _magicLabCauldronView.PlayStageSmoke)
            .InsertCall(from + Change, () => SetCauldron((next ?? stage).StageId))
            .Insert(from + Button, _shelf.PlayButton(stage.StageId))
            .AppendInterval(Rest);
    }

    private void SetCauldron(int stageId)
    {
        _magicLabCauldronView.SetCauldronType(stageId);
        _magicLabCauldronView.SetMissionLambsActive(ViewOf(stageId).MagicLabTaskViews.Count(task => task.IsCompleted));
    }

    private MagicLabStageView ViewOf(int stageId) => _magicLabStageView[stageId - 1];
}
