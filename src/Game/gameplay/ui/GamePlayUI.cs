using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Contexts.GamePlay.UI.Hud;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>The interface around the board. It lays itself out; whoever builds the scene says only where its plane is.</summary>
public sealed class GamePlayUI : PerspectiveUIRoot
{
    private const float ApplauseSeconds = 4.5f;

    private LevelTextView _levelText = null!;
    private Daybreak _daybreak = null!;
    private BoosterButtonsContainer? _boosters;

    public required NappingCat Cat { get; init; }

    public BoosterButtonsContainer Boosters => _boosters ??= Object.GetBelow<BoosterButtonsContainer>(includeInactive: true)!;

    /// <summary>For levels that end without a pop-up: petals, a star for the level's sign, and the cat looks up.</summary>
    public void Applaud()
    {
        var petals = new GameObject("Applause").Add(Kit.Petals(), Kit.Fountain(-12).At(-5.2f, -8), Kit.Fountain(12).At(5.2f, -8));
        Object.Add(petals);
        Tween.Delay(ApplauseSeconds, petals.Destroy, petals).Lasting();
        _levelText.AwardStar();
        Cat.LookUp();
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.LogoPopUp);
    }

    /// <summary>Called when a level starts in the place of whatever was seen before.</summary>
    public void LightUp() => _daybreak.Begin();

    /// <summary>Called for each board of a level.</summary>
    public void OnLevelStart(LevelAndLevelConfigModel level, int splitIndex)
    {
        bool hasTimer = ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.RootLevelConfigModel.IsTimerEnabled;
        _levelText.SetLevelProgressText(level.LevelNameForUsers, level.LevelConfigModel.GetLevelDifficulty());
        _levelText.SetTimer(hasTimer);
        _levelText.SplitSelector.SetSplit(splitIndex, level.LevelModels.Count);
    }

    protected override void OnCreated()
    {
        Object.Add(PlayHud.Create(out _levelText, out _daybreak));
        base.OnCreated();
    }
}
