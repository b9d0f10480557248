using Modules.Infrastructure;

namespace Modules.Contexts.Application.Player;

public interface IPlayerService : IDataInitializable
{
    void Initialize();

    int PeekNextLevel();

    int GetLevel();

    void SetLevel(int level);

    /// <summary>The highest level so far: whoever loses an early one begins anew at the first.</summary>
    int GetReachedLevel();

    void IncreaseLevel();

    void IncreaseRetryCount();

    int GetRetryCount();

    string GetUserId();

    string GetFacebookId();

    ProfileInfo GetProfileInfo();

    void SetProfileInfo(ProfileInfo profileInfo);

    bool IsSignedInToFacebook();

    void SetFacebookId(string facebookId);

    /// <summary>Counts a level won on its first attempt; false when it took more.</summary>
    bool TryIncreaseFirstTryLevelWinCount();

    int GetFirstTryLevelWinCount();

    int GetSessionCount();

    void SaveLastSelectedSeedIds(List<string> lastSelectedSeedIds);

    List<string> GetLastSelectedSeedIds();

    void SetIsLevelInProgress(bool isLevelInProgress);

    bool GetIsLevelInProgress();

    void SetTrafficMechanicUserType(TrafficMechanicUserType type);

    TrafficMechanicUserType GetTrafficMechanicUserType();

    void TryCacheFirstCpm(double cpmAsDollar);

    AdjustAttributionModel? GetAttributionModel();

    void SetAttributionModel(AdjustAttributionModel? model);

    bool ShouldUseLibraryHttp();

    void SetShouldUseLibraryHttp(bool value);

    bool HasAttributionModel();

    double GetLastCpmAsDollar();

    void TryCacheLastCpm(double cpmAsDollar);
}
