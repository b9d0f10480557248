using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI.Hud;

/// <summary>Where everything around the board stands: titles above it, the bar with the boosters below.</summary>
public static class PlayHud
{
    public const float BoosterPlaceWidth = 1.96f;

    private const float TitleY = 8.72f;
    private const float BarY = -8.42f;
    private const float BarHeight = 2.6f;
    private const float BoosterY = -8.38f;
    private const float BoosterDistance = 2.48f;

    // Inside of the interface plane's own order.
    private const int Veil = 10;
    private const int Settings = 20;

    public static GameObject Create(out LevelTextView levelText)
    {
        levelText = LevelTextView.Create();
        var boosters = new GameObject[4];
        for (int i = 0; i < boosters.Length; i++)
            boosters[i] = new GameObject($"Booster {i + 1}").At((i - 1.5f) * BoosterDistance, BoosterY);

        // Below the view it goes on as far as the highest window.
        var foot = Filling(Sliced("ui/white", View.X, View.Y), isHigh: false);
        foot.SpriteRenderer.Color = Color.Hex(0x46337C);
        var bar = new GameObject("Bar").At(0, BarY).Add(
            foot.Object.At(0, -BarHeight / 2 - View.Y / 2 + 0.1f), Filling(Sliced("ui/bar", View.X, BarHeight), isHigh: false));
        return new GameObject("Around the board").With(new SortingGroup { Layer = Layers.Bars }).Add(
            RedAlert.Create(),
            bar,
            new GameObject("Boosters").With(new BoosterButtonAnimationHandler { Boosters = boosters }).Add(boosters),
            new GameObject("Titles").At(0, TitleY).Add(levelText.Object).With(new LevelTextAnimationHandler { LevelText = levelText.Object }),
            new GameObject("Pause").At(3.42f, TitleY).With(OpenLevelPausePopupButton.Create()),
            InLevelSettingsButton.Create(new(4.56f, TitleY), Veil, Settings),
            GameplayCoinCurrencySortOrderHandler.Create(CurrencyCounters.Coins()).At(-3.7f, TitleY));
    }
}
