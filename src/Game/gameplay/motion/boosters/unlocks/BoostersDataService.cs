using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

public sealed class BoostersIntroModel
{
    public List<BoosterIntroStatusModel?>? BoosterIntroStatusModels { get; set; } =
        [.. BoostersDataService.All.Select(static type => new BoosterIntroStatusModel { BoosterType = type })];
}

public sealed class BoosterIntroStatusModel
{
    public CurrencyType BoosterType { get; set; }

    public bool IsShownInPopup { get; set; }
}

/// <summary>Which boosters the player was shown at home.</summary>
public sealed class BoostersDataService(ISaveLoad<BoostersIntroModel> saveLoad)
    : SavedService<BoostersIntroModel>(saveLoad, "BoostersIntroModel"), IRestartableService
{
    /// <summary>From left to right, as their buttons stand.</summary>
    public static readonly IReadOnlyList<CurrencyType> All = [CurrencyType.Undo, CurrencyType.Shuffle, CurrencyType.SuperUndo, CurrencyType.Magnet];

    public bool GetIsBoosterIntroducedInPopup(CurrencyType type) => Statuses.Find(status => status!.BoosterType == type)?.IsShownInPopup == true;

    public void SetBoosterShownInPopup(CurrencyType type, bool isShown)
    {
        var status = Statuses.Find(status => status!.BoosterType == type);
        if (status is null)
            Statuses.Add(status = new BoosterIntroStatusModel { BoosterType = type }); // an older game saved the list
        status.IsShownInPopup = isShown;
        Mark();
    }

    /// <summary>A list that is damaged begins anew.</summary>
    private List<BoosterIntroStatusModel?> Statuses
    {
        get
        {
            if (Model.BoosterIntroStatusModels is { Count: > 0 } statuses && !statuses.Contains(null))
                return statuses;
            Model = new BoostersIntroModel();
            Mark();
            return Model.BoosterIntroStatusModels!;
        }
    }
}
