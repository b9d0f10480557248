/*
 * Forms the common base of the shelf's tools: looks, click and light. Dress has to run before the
 * button receives signals, because Light writes to the plate made there. A click calls OnClick of
 * the concrete tool, while the light follows ToolChangedSignal alone.
 */
using System.Numerics;
using Engine.Content;
using Engine.Input;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.LevelEditor;

/// <summary>A tile on the shelf. It is lit while its tool is in hand, however that came there.</summary>
public abstract class ToolButton(EditorInputType tool) : Button
{
    private static readonly Vector2 PlateSize = new(0.97f, 1.12f);

    private Image _plate = null!;

    protected Label Caption { get; private set; } = null!;

    public abstract void OnClick();

    /// <summary>Gives it its looks.</summary>
    public GameObject Dress(UIElement picture, string name, TextLook look)
    {
        // Made larger by 1/0.6 and then scaled by 0.6, so the plate ends at PlateSize with a
        // border drawn at 0.6 of its usual thickness.
        _plate = Sliced("ui/row", PlateSize.X / 0.6f, PlateSize.Y / 0.6f);
        Caption = Text(name, look, PlateSize.X - 0.16f);
        Caption.Renderer.ShrinkTo = 0.5f;
        Face = new GameObject("Face").Add(new GameObject("Plate").Scaled(0.6f).With(_plate))
            .Put(0, 0.17f, picture).Put(0, 0.25f - PlateSize.Y / 2, Caption);
        OnSelectSuccessEvent += OnClick;
        return new GameObject(GetType().Name).With(new BoxCollider2D { Size = PlateSize }).Add(Face).With(this);
    }

    /// <summary>
    /// Overridden where the tool alone does not identify the button, as with the car colours.
    /// </summary>
    protected virtual bool IsInHand(EditorInputType inHand, BasicCarType color) => inHand == tool;

    protected override void OnCreated()
    {
        base.OnCreated();
        SignalBus.Get<ToolChangedSignal>().Subscribe(Light);
    }

    private void Light(EditorInputType inHand, BasicCarType color) => _plate.Sprite = Art.Get(IsInHand(inHand, color) ? "ui/row-own" : "ui/row");
}
