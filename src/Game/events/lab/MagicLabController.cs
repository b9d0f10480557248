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
    private Tween? _act; // a tap leads to the next one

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

    /// <summary>The player has seen enough of the potions, or of the chest.</summary>
    public void Hurry() => _act?.Kill();

    /// <summary>Corks jump off the bottles of finished tasks. After the last one all are poured, and the pot cooks the chest.</summary>
    /// <returns>False when the player hurried past the chest: the kitchen has to be shown anew then.</returns>
    public async Task<bool> PlayNews()
    {
        const float BetweenTasks = 0.1f, BeforeCooking = 0.8f, IsCooked = 5.45f;
        var news = Sequence.On(Object);
        var stage = ViewOf(_model.LastSeenStageId);
        float at = 0;
        foreach (var task in stage.MagicLabTaskViews.Where(task => task.IsNew))
        {
            news.Insert(at, task.PlayTaskCompleteAnimation());
            at += BetweenTasks;
        }

        if (!_model.ShouldPlayStageCompleteAnimation)
            return await news.Wait();
        at += BeforeCooking;
        news.Insert(at, _magicLabCauldronView.PlayCauldronChange())
            .Insert(at, _magicLabCauldronView.PlayLambColorChange())
            .Insert(at, _magicLabCauldronView.PlayMissionLambs())
            .Insert(at, stage.PlayPouring(_magicLabCauldronView));
        _act = Sequence.On(Object).AppendInterval(at + IsCooked);
        if (!await _act.Wait())
        {
            if (IsDestroyed)
                return false;
            news.Kill();
            stage.ShowPoured();
            _magicLabCauldronView.CalmDown();
        }

        _act = ServeChest(stage);
        return await _act.Wait();
    }

    /// <summary>The tasks of the stage that is shown pop up.</summary>
    public Task PlayArrival() => ViewOf(_model.LastSeenStageId).ShowTaskPopUpAnimations().Wait();

    /// <summary>Out of the pot and onto the shelf. Then the next stage begins.</summary>
    private Sequence ServeChest(MagicLabStageView stage)
    {
        const float Chest = 0.25f, Smoke = 0.35f, Change = 1.6f, Button = 2.15f, Rest = 0.4f; // at the change the darkness behind the chest has gone
        var next = _model.CurrentStageId == _model.LastSeenStageId ? null : ViewOf(_model.CurrentStageId);
        var motion = Sequence.On(Object)
            .Insert(0, _magicLabCauldronView.PlayHatch())
            .InsertCall(Chest, () => _shelf.HideChest(stage.StageId))
            .Insert(Chest, _flight.Play(stage.StageId, _shelf.PlaceOf(stage.StageId), () => _shelf.ShowChest(stage.StageId)))
            .InsertCall(Smoke, _magicLabCauldronView.PlayStageSmoke)
            .Insert(Change, next is null
                ? Tween.Delay(0, () => SetCauldron(stage.StageId), this)
                : _magicLabCauldronView.PlayArrowChange(() => SetCauldron(next.StageId)))
            .Insert(Button, _shelf.PlayButton(stage.StageId))
            .AppendInterval(Rest);
        return next is null ? motion : motion.AppendCall(() => OpenStage(_reachedMaxStageId = next.StageId)).Append(next.ShowTaskPopUpAnimations());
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
