/*
 * Defines the concrete tools of the shelf, the arrows for elevator layers and the text with the
 * total. A tool does no drawing itself: its click sends a signal, and the lighting in ToolButton
 * answers a separate one. Counts come the other way, as signals that the car buttons and the total
 * subscribe to when they are created.
 */
using System.Globalization;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>Draws cars of one colour, and counts those on the board.</summary>
public sealed class DrawCarItemInputButton(BasicCarType basicCarType) : ToolButton(EditorInputType.DrawBasicCar)
{
    public override void OnClick() => SignalBus.Get<DrawBasicCarInputSignal>().Invoke(basicCarType);

    /// <summary>
    /// A colour missing from the dictionary shows 0, so the sender may leave out colours that have
    /// no cars.
    /// </summary>
    public void UpdateCarAmounts(Dictionary<BasicCarType, int> carAmounts) =>
        Caption.Text = carAmounts.GetValueOrDefault(basicCarType).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The car buttons share one tool, so the colour has to match too; otherwise they would all
    /// light up together.
    /// </summary>
    protected override bool IsInHand(EditorInputType inHand, BasicCarType color) => base.IsInHand(inHand, color) && color == basicCarType;

    protected override void OnCreated()
    {
        // The base call subscribes the button to tool changes. Without it the counts would still
        // arrive, but the plate would never light up.
        base.OnCreated();
        SignalBus.Get<UpdateCarAmountsSignal>().Subscribe(UpdateCarAmounts);
    }
}

public sealed class DrawWallInputButton() : ToolButton(EditorInputType.DrawWall)
{
    public override void OnClick() => SignalBus.Get<DrawWallInputSignal>().Invoke();
}

public sealed class DrawQuestionMarkInputButton() : ToolButton(EditorInputType.DrawQuestionMark)
{
    public override void OnClick() => SignalBus.Get<DrawQuestionMarkInputSignal>().Invoke();
}

public sealed class DrawTunnelInputButton() : ToolButton(EditorInputType.DrawTunnel)
{
    public override void OnClick() => SignalBus.Get<DrawTunnelInputSignal>().Invoke();
}

public sealed class DrawCrossroadInputButton() : ToolButton(EditorInputType.DrawCrossroad)
{
    public override void OnClick() => SignalBus.Get<DrawCrossroadInputSignal>().Invoke();
}

public sealed class DrawElevatorInputButton() : ToolButton(EditorInputType.DrawElevator)
{
    public override void OnClick() => SignalBus.Get<DrawElevatorInputSignal>().Invoke();
}

/// <summary>Shows what a tunnel or a crossroad releases.</summary>
public sealed class OpenDetailsInputButton() : ToolButton(EditorInputType.OpenDetailsForBoardItem)
{
    public override void OnClick() => SignalBus.Get<OpenDetailsInputSignal>().Invoke();
}

/// <summary>Shows the layers of an elevator.</summary>
public sealed class OpenDetailsForOverBoardItemButton() : ToolButton(EditorInputType.OpenDetailsForOverBoardItem)
{
    /// <summary>
    /// Sends a signal of its own, apart from that of OpenDetailsInputButton, so the two ways of
    /// opening details stay separate tools and light up separately.
    /// </summary>
    public override void OnClick() => SignalBus.Get<OpenDetailsOverBoardItemInputSignal>().Invoke();
}

public sealed class RemoveBoardItemInputButton() : ToolButton(EditorInputType.RemoveBoardItem)
{
    public override void OnClick() => SignalBus.Get<RemoveBoardItemInputSignal>().Invoke();
}

/// <summary>Leafs through the layers of the open elevator; the tool in hand stays.</summary>
public sealed class ElevatorLayerSelectButton(ElevatorLayerDirection direction) : Button
{
    /// <summary>
    /// Derives from Button and not from ToolButton: it has no tool to put in hand and no plate to
    /// light, and only passes its direction on.
    /// </summary>
    public override void OnSelectSuccess() => SignalBus.Get<ElevatorLayerSelectSignal>().Invoke(direction);
}

/// <summary>All cars on the board.</summary>
public sealed class TotalCountText : Component
{
    public required Label Text { get; init; }

    /// <summary>
    /// Replaces the text with the count it is given; nothing is added up here, so the sender has to
    /// pass the full total each time.
    /// </summary>
    public void SetTotalBoardItemCount(int count) => Text.Text = count.ToString(CultureInfo.InvariantCulture);

    protected override void OnCreated() => SignalBus.Get<TotalBoardItemChangedSignal>().Subscribe(SetTotalBoardItemCount);
}
