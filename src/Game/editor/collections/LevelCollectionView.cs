using Engine.Content;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;
using static Modules.Infrastructure.Kit;

namespace Modules.LevelEditor;

/// <summary>A name in a list; the chosen one is lit.</summary>
public abstract class NameView
{
    private readonly Image _plate = Sliced("ui/row", 2.14f / 0.5f, 0.64f / 0.5f);
    private readonly Label _label = Fitted("", new TextLook(0.64f, TextLook.Plain(0x4B3A78)), 3.6f, Engine.Rendering.TextAlignment.Left);

    public void SetText(string text) => _label.Text = text;

    public string GetText() => _label.Text;

    public void Select() => _plate.Sprite = Art.Get("ui/row-own");

    public void Deselect() => _plate.Sprite = Art.Get("ui/row");

    /// <summary>As a row of a list that shows other names in it while it scrolls.</summary>
    public RowOf<string> ToRow(Func<string> selected, Action<string> clicked)
    {
        var button = PictureButton(_plate.With(_label, 0.1f, 0.04f), () => clicked(GetText()));
        return new(button, name =>
        {
            SetText(name);
            if (name == selected())
                Select();
            else
                Deselect();
        });
    }
}

public sealed class LevelCollectionView : NameView;

public sealed class LevelView : NameView;
