using System.Globalization;
using System.Numerics;
using Engine.Content;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.MagicLab;

/// <summary>Leads to the page of a stage.</summary>
public sealed class MagicLabStageButton : UIElement
{
    private const float Width = 1.92f, Height = 1.02f;

    private static readonly TextLook
        Unlocked = new(0.42f, TextLook.Plain(0xF4ECFF)), Selected = new(0.42f, TextLook.Outlined(0xFFFFFF, 0x9C3F12)),
            Locked = new(0.42f, TextLook.Plain(0x9A86CE));

    private readonly Image _plate = Kit.Sliced("events/lab/tab", Width, Height);
    private readonly Label _name;
    private readonly GameObject _lock = Kit.Icon("icons/padlock", 0.42f).Object.At(0.74f, 0.38f);

    public MagicLabStageButton(int stageId, Action pressed)
    {
        StageId = stageId;
        _name = Kit.Text("Stage " + stageId.ToString(CultureInfo.InvariantCulture), Unlocked, Width - 0.3f);
        _plate.With(_name, 0, 0.04f);
        _plate.Object.Add(_lock);
        new GameObject("Stage button").With(Kit.PictureButton(_plate, pressed)).Add(this);
    }

    public override Vector2 Size => new(Width, Height);

    public int StageId { get; }

    public void Show(bool isSelected, bool isLocked)
    {
        _lock.SetActive(isLocked);
        _plate.Sprite = Art.Get(isSelected ? "events/lab/tab-now" : isLocked ? "events/lab/tab-shut" : "events/lab/tab");
        _name.Renderer.Style = (isSelected ? Selected : isLocked ? Locked : Unlocked).Style;
    }
}
