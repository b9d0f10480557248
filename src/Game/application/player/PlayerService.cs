using Engine.Storage;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Player;

/// <summary>The player's progress and identity.</summary>
public sealed class PlayerService(ISaveLoad<PlayerModel> saveLoad, Settings settings)
    : SavedService<PlayerModel>(saveLoad, "PlayerModel"), IPlayerService
{
    private const string ShouldUseLibraryHttpKey = "ShouldUseLibraryHttp";

    public void InitializeData()
    {
        Model.SessionCount++;
        if (UnsentProfile.Profile is { } chosen)
            Model.ProfileInfo = chosen;
        else if (ContextsContainer.CurrentContext?.Container.GetInstance<LoginService>()?.UserName is { Length: > 0 } name)
            Model.ProfileInfo.UserName = name;
        Mark();
    }

    public int PeekNextLevel() => Model.Level + 1;

    public int GetLevel() => Model.Level;

    public void SetLevel(int level)
    {
        Model.LevelBefore = GetReachedLevel();
        Model.Level = Math.Max(1, level);
        Mark();
    }

    public int GetReachedLevel() => Math.Max(Model.Level, Model.LevelBefore);

    public void IncreaseLevel()
    {
        Model.RetryCount = 0;
        Model.Level++;
        Mark();
    }

    public void IncreaseRetryCount()
    {
        Model.RetryCount++;
        Mark();
    }

    public int GetRetryCount() => Model.RetryCount;

    public string GetUserId() => Model.UserId;

    public void SetNewUserId()
    {
        Model.UserId = Guid.NewGuid().ToString();
        Mark();
    }

    public string GetFacebookId() => Model.FacebookId;

    public ProfileInfo GetProfileInfo() => Model.ProfileInfo;

    public void SetProfileInfo(ProfileInfo profileInfo)
    {
        Model.ProfileInfo = profileInfo;
        Mark();
    }

    public bool IsSignedInToFacebook() => !string.IsNullOrEmpty(Model.FacebookId);

    public void SetFacebookId(string facebookId)
    {
        Model.FacebookId = facebookId;
        Mark();
    }

    public bool TryIncreaseFirstTryLevelWinCount()
    {
        if (Model.RetryCount != 1)
            return false;
        Model.FirstTryLevelWinCount++;
        Mark();
        return true;
    }

    public int GetFirstTryLevelWinCount() => Model.FirstTryLevelWinCount;

    public int GetSessionCount() => Model.SessionCount;

    public void SetSessionCount(int count)
    {
        Model.SessionCount = count;
        Mark();
    }

    public void SaveLastSelectedSeedIds(List<string> lastSelectedSeedIds)
    {
        Model.LastSelectedSeedIds = lastSelectedSeedIds;
        Mark();
    }

    public List<string> GetLastSelectedSeedIds() => Model.LastSelectedSeedIds;

    public void SetIsLevelInProgress(bool isLevelInProgress)
    {
        Model.IsLevelInProgress = isLevelInProgress;
        Mark();
    }

    public bool GetIsLevelInProgress() => Model.IsLevelInProgress;

    public void SetTrafficMechanicUserType(TrafficMechanicUserType type)
    {
        Model.TrafficMechanicUserType = type;
        SaveNow();
    }

    public TrafficMechanicUserType GetTrafficMechanicUserType() => Model.TrafficMechanicUserType;

    public void TryCacheFirstCpm(double cpmAsDollar)
    {
        if (cpmAsDollar <= 0 || Model.FirstCpmAsDollar > 0)
            return;
        Model.FirstCpmAsDollar = cpmAsDollar * 1000;
        Mark();
    }

    public double GetFirstCpmAsDollar() => Model.FirstCpmAsDollar;

    public double GetLastCpmAsDollar() => Model.LastCpmAsDollar;

    public void TryCacheLastCpm(double cpmAsDollar)
    {
        if (cpmAsDollar <= 0)
            return;
        Model.LastCpmAsDollar = cpmAsDollar * 1000;
        Mark();
    }

    public AdjustAttributionModel? GetAttributionModel() => Model.AdjustAttributionModel;

    public void SetAttributionModel(AdjustAttributionModel? model)
    {
        Model.AdjustAttributionModel = model;
        Mark();
    }

    public bool HasAttributionModel() => Model.AdjustAttributionModel is not null;

    public bool ShouldUseLibraryHttp()
    {
        if (!settings.Has(ShouldUseLibraryHttpKey))
            SetShouldUseLibraryHttp(true);
        return settings.GetInt(ShouldUseLibraryHttpKey) == 1;
    }

    public void SetShouldUseLibraryHttp(bool value) => settings.SetInt(ShouldUseLibraryHttpKey, value ? 1 : 0);
}
