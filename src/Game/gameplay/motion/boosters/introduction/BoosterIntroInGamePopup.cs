using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Motion.Holder;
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
/// A booster's first use: dusk falls over everything but the cars that it is about and its button, which is all that can be pressed and
/// costs nothing. Play and the clock rest. However this ends, all of that ends with it.
/// </summary>
public sealed class BoosterIntroInGamePopup(GamePlayUI screen, StackController holder, ActionHistory history, GamePlayStateManager states)
    : PopUp<BoosterIntroInGamePopupArguments>
{
    private const float ArrowY = 2.23f; // above the button
    private const float BubbleInStreet = 0.75f, BubbleTip = 0.35f; // on the lane, clear of the cars in their places
    private const float Hedge = 0.5f;
    private const float SideRoom = 0.35f;
    private const float BubbleAt = 0.3f, PopSeconds = 0.35f;

    /// <summary>Deeper than behind other pop-ups: only one thing counts now.</summary>
    private const float Darkness = 0.8f;

    private const float Beyond = 40; // larger than any window

    private const float Nod = 0.25f, NodSeconds = 0.35f;

    private readonly GameObject _arrow = new GameObject("Arrow").With(Icon("icons/arrow-down", 1.5f));
    private GameObject _bubble = null!;
    private Image[] _dusk = [];
    private InputBlock? _touches;

    /// <summary>Shuffle is; all others are about cars in the holder.</summary>
    private bool IsAboutBoard => Arguments.Booster == CurrencyType.Shuffle;

    /// <summary>Undo takes back the car that was tapped last, which may have come in before another; the others begin at the right end.</summary>
    private int CarInHolder => Arguments.Booster == CurrencyType.Undo && history.GetLastUndoableAction()?.BoardItem is { } last
        ? last.InstanceId
        : holder.GetStackItems()[^1].InstanceId;

    private BoosterButton Button => screen.Boosters.GetBoosterButton(Arguments.Booster);

    protected override UIElement Build()
    {
        var button = Transform.ToLocal(Button.Transform.Position);
        var board = new BoardPositionManager();
        float street = SeenAt(board.AreaMin).Y;
        _dusk = IsAboutBoard
            ? DuskAround(street, SeenAt(board.AreaMax).Y + Hedge)
            : DuskAround(SeenAt(board.AreaMin - new Vector3(0, HolderGround.RoadHeight, 0)).Y, street);

        var text = Text(TextOf(Arguments.Booster));
        var size = BubbleSize(text.Size);
        float tipX = IsAboutBoard ? 0 : SeenAt(holder.GetBoardItemPosition(CarInHolder)).X;
        float most = (View.X - size.X) / 2 - SideRoom;
        float x = Math.Clamp(tipX, -most, most);
        float y = street + (IsAboutBoard ? -BubbleTip - size.Y / 2 : size.Y / 2 - BubbleInStreet);
        _bubble = new GameObject("Bubble").At(x, y).With(Bubble(text, isTipBelow: !IsAboutBoard, tipX - x));
        var overlay = Room(0, 0);
        overlay.Object.Add([.. _dusk.Select(dusk => dusk.Object)]).Add(_arrow.At(button.X, button.Y + ArrowY), _bubble);
        return overlay;
    }

    protected override void OnShow()
    {
        Dimmer.IsEnabled = false; // it would darken all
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
        var motion = Sequence.On(panel);
        foreach (var dusk in _dusk)
            motion.Insert(0, dusk.SpriteRenderer.FadeTo(Darkness, PopUpMotion.DimIn).From(0));
        return motion
            .Insert(BubbleAt, _bubble.ScaleTo(1, PopSeconds).From(Vector3.Zero).With(Ease.OutBack))
            .Insert(0, _arrow.ScaleTo(1, PopSeconds).From(Vector3.Zero).With(Ease.OutBack));
    }

    /// <summary>Leaves light between two heights.</summary>
    private static Image[] DuskAround(float low, float high) => [Dusk(high + Beyond / 2), Dusk(low - Beyond / 2)];

    private static Image Dusk(float y)
    {
        var dusk = Sliced("ui/white", 2 * Beyond, Beyond);
        dusk.SpriteRenderer.Color = Color.Hex(0x26134F);
        dusk.Object.At(0, y);
        return dusk;
    }

    /// <summary>Where a place on the ground is seen on the screen.</summary>
    private Vector3 SeenAt(Vector3 place) => Transform.ToLocal(InterfacePlane.Over(place));

    private static string TextOf(CurrencyType booster) => booster switch
    {
        CurrencyType.Undo => "Tap Undo to reverse last move!",
        CurrencyType.Shuffle => "Tap Shuffle to rearrange cars!",
        CurrencyType.SuperUndo => "Tap Super Undo to relocate 3 cars!",
        _ => "Tap Magnet to \n auto-match cars!",
    };
}
