/*
 * Signals only store a request or a touch; the late frame hook then takes one step a frame: it
 * closes the open bubble, opens the requested one or moves it along with its thing. Opening
 * measures the content, picks a side, pushes the body into the view and builds the objects. The
 * root of the bubble lies on the tip and the body is its child, so following and scaling touch
 * only the root. A bubble is open exactly while _open is set, and _bubble is set and cleared
 * together with it.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Tooltips;

/// <summary>Shows one bubble at a time. It stays inside the view, follows the thing it points at, and goes with the next touch.</summary>
public sealed class ToolbarService : Component, ILateFrameHook
{
    private ToolbarModel? _requested;
    private ToolbarModel? _open;
    private GameObject? _bubble;
    /// <summary>
    /// Taken from the thing's position to get the tip: zero for a bubble that stands above, the
    /// model's height for one that hangs.
    /// </summary>
    private Vector3 _below;
    private bool _isTouched;

    public ToolbarConfig Config { get; init; } = new();

    public bool IsToolBarOpen => _open is not null;

    public object? Requester => _open?.Requester;

    /// <summary>
    /// Request and touch are cleared at the end whichever branch ran, so neither carries over into
    /// a later frame. A touch counts only while a bubble is open.
    /// </summary>
    public void OnLateFrame(float seconds)
    {
        // A request that meets an open bubble is dropped: the touch that made it has closed the bubble.
        if (_open is not null && (_isTouched || !_open.SpawnPositionTransform.Object.IsActiveInScene))
            CloseToolBar();
        else if (_open is null && _requested is not null)
            ShowToolbar(_requested);
        else if (_open is not null)
            Follow(_open.SpawnPositionTransform);
        (_requested, _isTouched) = (null, false);
    }

    public void CloseToolBar()
    {
        // With no bubble open this does nothing, so callers need not ask first.
        _bubble?.Destroy();
        (_bubble, _open) = (null, null);
    }

    protected override void OnCreated()
    {
        SignalBus.Get<OpenToolBarSignal>().Subscribe(SetToolbarModel);
        SignalBus.Get<UIElementTouchDownSignal>().Subscribe(OnTouched);
    }

    /// <summary>
    /// Of several requests within a frame the last one is shown.
    /// </summary>
    private void SetToolbarModel(ToolbarModel model) => _requested = model;

    private void OnTouched() => _isTouched = true;

    /// <summary>Not beyond the end of a list that scrolls.</summary>
    private void Follow(Transform thing)
    {
        var place = thing.Position - _below;
        // While the thing stands still, the mask isn't asked again.
        if (place == _bubble!.Transform.Position)
            return;
        _bubble.Transform.Position = place;
        if (!MaskGroup.Allows(thing.Object, thing.Position))
            CloseToolBar();
    }

    private void ShowToolbar(ToolbarModel model)
    {
        // Without content _open stays null, and the request is gone at the end of the frame.
        if (Content(model) is not { } content)
            return;
        var tip = Object.Transform.ToLocal(model.SpawnPositionTransform.Position);
        var size = Kit.BubbleSize(content.Size);
        float above = size.Y + Config.ConstantArrowHeight;
        // A bubble that is meant to stand above hangs all the same if its upper edge would pass
        // the top of the view.
        bool isAbove = !model.DownwardsToolbar && tip.Y + above < Kit.View.Y / 2 - Config.OutOfScreenOffsetFactor;
        // How far the body's centre may lie from the middle of the view. With a view 10 wide, an
        // offset of 0.2 and a body 4 wide it is 2.8: a tip at 4 gets a body at 2.8. The zero keeps
        // the clamp's bounds in order for a body wider than the view, which is then centred.
        float most = Math.Max(0, Kit.View.X / 2 - Config.OutOfScreenOffsetFactor - size.X / 2);
        float middle = Math.Clamp(tip.X, -most, most);
        float side = Math.Max(0, size.X / 2 - Config.TipMargin);
        // The arrow makes up for the shift of the body, but keeps the margin to its sides: in the
        // example it sits at 1.2, where up to 1.25 is allowed.
        var body = Kit.Bubble(content, isAbove, Math.Clamp(tip.X - middle, -side, side));
        _bubble = new GameObject("Tooltip bubble").With(new SortingGroup { Layer = Layers.Above, StandsAlone = true });
        // Placed relative to the tip, so that the bubble grows out of the point it shows when the
        // root is scaled.
        _bubble.Add(new GameObject("Body").At(middle - tip.X, (isAbove ? 1 : -1) * (size.Y / 2 + Config.ConstantArrowHeight)).With(body));
        Object.Add(_bubble);
        _below = new Vector3(0, isAbove ? 0 : model.Height, 0);
        _bubble.Transform.Position = model.SpawnPositionTransform.Position - _below;
        _bubble.ScaleTo(1, Config.ToolbarWithTextScaleDuration).From(new Vector3(Config.StartScale)).With(Ease.OutBack);
        _open = model;
    }

    /// <summary>The sentence, and below it the rewards with a plus between them. None where there is nothing to tell.</summary>
    private Flow? Content(ToolbarModel model)
    {
        var text = model.Text is { Length: > 0 } ? Kit.Text(model.Text) : null;
        var rewards = model.RewardModel?.Rewards ?? [];
        if (text is null && rewards.Count == 0)
            return null;
        // Five and more stand in two rows, the longer one above.
        int inRow = rewards.Count <= Config.MostInRow ? rewards.Count : Math.Min(Config.MostInRow, (rewards.Count + 1) / 2);
        // Five rewards give rows of three and two, seven give four and three. Chunk throws on a
        // size of zero, hence at least one when there is only text.
        return Kit.Column(0.2f, [text, .. rewards.Chunk(Math.Max(1, inRow)).Select(Row)]);
    }

    private UIElement Row(RewardModel[] rewards)
    {
        var row = Kit.Room(rewards.Length * Config.XDistanceBetweenContents, Config.YDistanceBetweenContents);
        for (int i = 0; i < rewards.Length; i++)
        {
            // Centred around zero: three rewards 1.5 apart stand at -1.5, 0 and 1.5, and the
            // pluses halfway, at -0.75 and 0.75.
            float x = (i - (rewards.Length - 1) / 2f) * Config.XDistanceBetweenContents;
            row.With(CurrencyPictures.Create(rewards[i], Config.ContentSize, TextLook.Body with { Size = 0.46f }), x, 0.2f);
            if (i > 0)
                row.With(Kit.Icon("ui/plus-sign", 0.32f), x - Config.XDistanceBetweenContents / 2, 0.2f);
        }

        return row;
    }
}
