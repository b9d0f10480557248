using Engine.Storage;
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Player;

/// <summary>The player's progress and identity.</summary>
public sealed class PlayerService(ISaveLoad<PlayerModel> saveLoad, Settings settings) : IPlayerService, ILateUpdate, ISyncable, IDeletable
{
    private const string ShouldUseLibraryHttpKey = "ShouldUseLibraryHttp";

    private readonly SavedModel<PlayerModel> _saved = new(saveLoad);

    private PlayerModel Model => _saved.Value;

    public void Initialize() => _saved.Load();

    public void InitializeData()
    {
        Model.SessionCount++;
        _saved.Mark();
    }

    public int PeekNextLevel() => Model.Level + 1;

    public int GetLevel() => Model.Level;

    public void SetLevel(int level)
    {
        Model.Level = Math.Max(1, level);
        _saved.Mark();
    }

    public void IncreaseLevel()
    {
        Model.RetryCount = 0;
        Model.Level++;
        _saved.Mark();
    }

    public void IncreaseRetryCount()
    {
        Model.RetryCount++;
        _saved.Mark();
    }

    public int GetRetryCount() => Model.RetryCount;

    public string GetUserId() => Model.UserId;

    public void SetNewUserId()
    {
        Model.UserId = Guid.NewGuid().ToString();
        _saved.Mark();
    }

    public string GetFacebookId() => Model.FacebookId;

    public ProfileInfo GetProfileInfo() => Model.ProfileInfo;

    public void SetProfileInfo(ProfileInfo profileInfo)
    {
        Model.ProfileInfo = profileInfo;
        _saved.Mark();
    }

    public bool IsSignedInToFacebook() => !string.IsNullOrEmpty(Model.FacebookId);

    public void SetFacebookId(string facebookId)
    {
        Model.FacebookId = facebookId;
        _saved.Mark();
    }

    public bool TryIncreaseFirstTryLevelWinCount()
    {
        if (Model.RetryCount != 1)
            return false;
        Model.FirstTryLevelWinCount++;
        _saved.Mark();
        return true;
    }

    public int GetFirstTryLevelWinCount() => Model.FirstTryLevelWinCount;

    public int GetSessionCount() => Model.SessionCount;

    public void SetSessionCount(int count)
    {
        Model.SessionCount = count;
        _saved.Mark();
    }

    public void SaveLastSelectedSeedIds(List<string> lastSelectedSeedIds)
    {
        Model.LastSelectedSeedIds = lastSelectedSeedIds;
        _saved.Mark();
    }

    public List<string> GetLastSelectedSeedIds() => Model.LastSelectedSeedIds;

    public void SetIsLevelInProgress(bool isLevelInProgress)
    {
        Model.IsLevelInProgress = isLevelInProgress;
        _saved.Mark();
    }

    public bool GetIsLevelInProgress() => Model.IsLevelInProgress;

    public void SetTrafficMechanicUserType(TrafficMechanicUserType type)
    {
        Model.TrafficMechanicUserType = type;
        _saved.SaveNow();
    }

    public TrafficMechanicUserType GetTrafficMechanicUserType() => Model.TrafficMechanicUserType;

    public void TryCacheFirstCpm(double cpmAsDollar)
    {
        if (cpmAsDollar <= 0 || Model.FirstCpmAsDollar > 0)
            return;
        Model.FirstCpmAsDollar = cpmAsDollar * 1000;
        _saved.Mark();
    }

    public double GetFirstCpmAsDollar() => Model.FirstCpmAsDollar;

    public double GetLastCpmAsDollar() => Model.LastCpmAsDollar;

    public void TryCacheLastCpm(double cpmAsDollar)
    {
        if (cpmAsDollar <= 0)
            return;
        Model.LastCpmAsDollar = cpmAsDollar * 1000;
        _saved.Mark();
    }

    public AdjustAttributionModel? GetAttributionModel() => Model.AdjustAttributionModel;

    public void SetAttributionModel(AdjustAttributionModel? model)
    {
        Model.AdjustAttributionModel = model;
        _saved.Mark();
    }

    public bool HasAttributionModel() => Model.AdjustAttributionModel is not null;

    public bool ShouldUseLibraryHttp()
    {
        if (!settings.Has(ShouldUseLibraryHttpKey))
            SetShouldUseLibraryHttp(true);
        return settings.GetInt(ShouldUseLibraryHttpKey) == 1;
    }

    public void SetShouldUseLibraryHttp(bool value)
    {
        settings.SetInt(ShouldUseLibraryHttpKey, value ? 1 : 0);
        settings.Flush();
    }

    public void LateFrameUpdate() => _saved.SaveIfMarked();

    public string GetSyncName() => "PlayerModel";

    public string SerializeModelForSync() => _saved.ToText();

    public void OverwriteModelFromSync(string data) => _saved.ReplaceFromText(data);

    public bool IsDataChangedSinceLastSave() => _saved.IsChangedSinceLastSync;

    public void DataSynced() => _saved.Synced();

    public void DeleteData() => _saved.Replace(new PlayerModel());
}
