using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.GamePlay.Motion;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI.Hud;

/// <summary>Where everything around the board stands: titles above it, the bar with the boosters below.</summary>
public static class PlayHud
{
    public const float BoosterPlaceWidth = 1.96f;

    private const float TitleY = 8.72f;
    private const float BarTop = -7.12f;
    private const float BoosterY = -8.38f;
    private const float BoosterDistance = 2.48f;

    // Inside of the interface plane's own order.
    private const int Veil = 10;
    private const int Settings = 20;
    private const int Dark = 30;

    public static GameObject Create(out LevelTextView levelText, out Daybreak daybreak)
    {
        levelText = LevelTextView.Create();
        daybreak = Daybreak.Create(Dark);
        var bar = BottomBar(BarTop);
        var boosters = new GameObject[4];
        for (int i = 0; i < boosters.Length; i++)
            boosters[i] = new GameObject($"Booster {i + 1}").At((i - 1.5f) * BoosterDistance, BoosterY);

        return new GameObject("Around the board").With(new SortingGroup { Layer = Layers.Bars }).Add(
            RedAlert.Create(),
            bar,
            new GameObject("Boosters").With(new BoosterButtonsContainer(boosters))
                .With(new BoosterButtonAnimationHandler { Boosters = boosters, Bar = bar }).Add(boosters),
            new GameObject("Titles").At(0, TitleY).Add(levelText.Object).With(new LevelTextAnimationHandler { LevelText = levelText.Object }),
            new GameObject("Pause").At(3.42f, TitleY).With(OpenLevelPausePopupButton.Create()),
            InLevelSettingsButton.Create(new(4.56f, TitleY), Veil, Settings),
            GameplayCoinCurrencySortOrderHandler.Create(CurrencyCounters.Coins()).At(CurrencyCounters.CoinsInPlayX, TitleY),
            daybreak.Object);
    }
}
