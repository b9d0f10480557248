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
    private readonly MagicLabViewModel _model;
    private readonly MagicLabStageView?[] _magicLabStageView; // made when they are first seen
    private readonly GameObject _pages = new("Pages");
    private int _reachedMaxStageId;

    public MagicLabController(MagicLabViewModel model, Action<int> claim)
    {
        _model = model;
        _magicLabStageView = new MagicLabStageView?[model.MagicLabStages.Count];
        var kitchen = new GameObject("Kitchen");
        _shelf = new MagicLabShelf(model, claim);
        kitchen.Add(_magicLabCauldronView.Object, _shelf.Object);
        foreach (var stage in model.MagicLabStages)
        {
            var button = new MagicLabStageButton(stage.Id, () => OpenStage(stage.Id));
            kitchen.Add(new GameObject("Place").At((stage.Id - (model.MagicLabStages.Count + 1) / 2f) * BetweenButtons, ButtonsY).With(button));
            _buttons.Add(button);
        }

        kitchen.Add(_pages, _flight.Object).Add(this);
        _reachedMaxStageId = model.ShouldPlayStageCompleteAnimation ? model.LastSeenStageId : model.CurrentStageId;
        OpenStage(model.LastSeenStageId);
        SetCauldron(model.LastSeenStageId);
    }

    /// <summary>Those to come can be looked at, too.</summary>
    public void OpenStage(int stageId)
    {
        var shown = ViewOf(stageId);
        foreach (var view in _magicLabStageView)
            view?.Object.SetActive(view == shown);
        _buttons.ForEach(button => button.Show(isSelected: button.StageId == stageId, isLocked: button.StageId > _reachedMaxStageId));
    }

    /// <summary>Corks jump off the bottles of finished tasks. After the last one all are poured, and the pot cooks the chest.</summary>
    public Sequence PlayNews()
    {
        const float BetweenTasks = 0.1f, BeforeCooking = 0.8f;
        var news = Sequence.On(Object);
        var stage = ViewOf(_model.LastSeenStageId);
        float at = 0;
        foreach (var task in stage.MagicLabTaskViews.Where(task => task.IsNew))
        {
            news.Insert(at, task.PlayTaskCompleteAnimation());
            at += BetweenTasks;
        }

        if (!_model.ShouldPlayStageCompleteAnimation)
            return news;
        var next = _model.CurrentStageId == _model.LastSeenStageId ? null : ViewOf(_model.CurrentStageId);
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
        _magicLabCauldronView.SetMissionLambsActive(_model.MagicLabStages[stageId - 1].MagicLabTaskModels.Count(task => task.IsCompleted));
    }

    private MagicLabStageView ViewOf(int stageId)
    {
        if (_magicLabStageView[stageId - 1] is { } known)
            return known;
        var view = _magicLabStageView[stageId - 1] = new MagicLabStageView(_model.MagicLabStages[stageId - 1]);
        view.Object.SetActive(false);
        _pages.Add(view.Object);
        return view;
    }
}
