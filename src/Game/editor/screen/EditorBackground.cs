using System.Numerics;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>The picture that the author draws after shines faintly through the slabs.</summary>
public sealed class EditorBackground : Component
{
    private const float Faint = 0.3f;
    private const int LongestSide = 8192; // a photo straight from the phone

    private TextureViewer _viewer = null!;

    public required Image Image { get; init; }

    public required Vector2 Room { get; init; }

    protected override void OnCreated()
    {
        Image.SpriteRenderer.Alpha = Faint;
        Image.SpriteRenderer.Order = EditorOrder.Background;
        _viewer = new TextureViewer { Image = Image, Room = Room };
        Object.With(Image).With(_viewer);
        _viewer.LoadTextureByPath(null);
        SignalBus.Get<BackgroundChangedSignal>().Subscribe(Show);
    }

    private void Show(string path)
    {
        var picture = TextureUtil.LoadPNG(path, LongestSide);
        _viewer.LoadTextureByPath(picture);
        if (picture is null)
            SignalBus.Get<InformTextSignal>().Invoke("But it is no picture");
    }
}
