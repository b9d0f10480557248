using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Presents a new booster at home, with what the player has of it.</summary>
public sealed class BoosterIntroPopup(BoostersService boosters, RemoteConfigs remoteConfigs) : PopUp
{
    protected override UIElement Build()
    {
        var booster = boosters.GetBoosterUnlockedAtCurrentLevel();
        int count = remoteConfigs.FirebaseRemoteConfigs.GameEconomyModel.GetInitialBoosterAmount(booster);
        var picture = BoosterPictures.Of(booster);
        var (title, description) = TextsOf(booster);
        return Panel(title,
            picture.With(Amount(CurrencyPictures.Of(booster), $"x{count}", 1.2f), 0, -picture.Size.Y / 2),
            Room(1, 0.12f),
            Text(description),
            MainButton("Claim", Close));
    }

    protected override void OnShow() =>
        EventSender.Instance.SendBoosterIntroductionPopupImpressionEvent(boosters.GetBoosterUnlockedAtCurrentLevel().ToString());

    private static (string Title, string Description) TextsOf(CurrencyType booster) => booster switch
    {
        CurrencyType.Undo => ("Undo!", "Reverses your last move!"),
        CurrencyType.Shuffle => ("Shuffle!", "Randomly changes the locations of cars on the board!"),
        CurrencyType.SuperUndo => ("Super Undo!", "Relocate 3 rightmost cars from the holder for later use!"),
        _ => ("Magnet!", "Matches your last car by pulling cars from the board!"),
    };
}
