using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.Motion;

public sealed class BoosterIntroInGamePopupArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public BoosterIntroInGamePopupArguments(CurrencyType booster) => (Name, Booster) = (nameof(BoosterIntroInGamePopup), booster);

    public CurrencyType Booster { get; }
}

/// <summary>
/// A booster's first use: dusk falls over everything but its button, which is all that can be pressed and costs nothing. Play and the
/// clock rest. However this ends, all of that ends with it.
/// </summary>
public sealed class BoosterIntroInGamePopup(GamePlayUI screen, GamePlayStateManager states) : PopUp<BoosterIntroInGamePopupArguments>
{
    private const float BubbleY = 4.28f, ArrowY = 2.23f; // above the button
    private const float SideRoom = 0.35f;
    private const float BubbleAt = 0.3f, PopSeconds = 0.35f;

    /// <summary>Upon that of every pop-up: only one thing counts now.</summary>
    private const float Darkness = 0.5f;

    private const float Nod = 0.25f, NodSeconds = 0.35f;

    private readonly GameObject _arrow = new GameObject("Arrow").With(Icon("icons/arrow-down", 1.5f));
    private GameObject _bubble = null!;
    private Image _dusk = null!;
    private InputBlock? _touches;

    private BoosterButton Button => screen.Boosters.GetBoosterButton(Arguments.Booster);

    protected override UIElement Build()
    {
        var place = Transform.ToLocal(Button.Transform.Position);
        var text = Text(TextOf(Arguments.Booster));
        float most = (View.X - BubbleSize(text.Size).X) / 2 - SideRoom;
        float x = Math.Clamp(place.X, -most, most);
        _bubble = new GameObject("Bubble").At(x, place.Y + BubbleY).With(Bubble(text, tipX: place.X - x));
        _dusk = Filling(Sliced("ui/white", View.X, View.Y));
        _dusk.SpriteRenderer.Color = Color.Hex(0x1E0F3A);
        var overlay = Room(0, 0);
        overlay.Object.Add(_dusk.Object, _arrow.At(place.X, place.Y + ArrowY), _bubble);
        return overlay;
    }

    protected override void OnShow()
    {
        states.GamePauseState();
        _touches = new InputBlock(Button.GetType());
        Button.ToggleFrontSortingGroup(true);
    }

    protected override void OnHide()
    {
        _touches?.Dispose();
        Button.ToggleFrontSortingGroup(false);
        states.EndPause();
    }

    protected override Sequence Come(GameObject panel)
    {
        _arrow.MoveLocalYTo(_arrow.Transform.LocalPosition.Y - Nod, NodSeconds).With(Ease.InOutSine).Loop(-1, LoopMode.BackAndForth);
        return Sequence.On(panel)
            .Insert(0, _dusk.SpriteRenderer.FadeTo(Darkness, PopUpMotion.DimIn).From(0))
            .Insert(BubbleAt, _bubble.ScaleTo(1, PopSeconds).From(Vector3.Zero).With(Ease.OutBack))
            .Insert(0, _arrow.ScaleTo(1, PopSeconds).From(Vector3.Zero).With(Ease.OutBack));
    }

    private static string TextOf(CurrencyType booster) => booster switch
    {
        CurrencyType.Undo => "Tap Undo to reverse last move!",
        CurrencyType.Shuffle => "Tap Shuffle to rearrange cars!",
        CurrencyType.SuperUndo => "Tap Super Undo to relocate 3 cars!",
        _ => "Tap Magnet to \n auto-match cars!",
    };
}
