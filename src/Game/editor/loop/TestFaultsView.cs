using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>What is wrong with the board under test, to be read as long as it is played: below the way back, or beside it on the lawn.</summary>
public sealed class TestFaultsView : Component, IScalable
{
    private const int MostAtTop = 3;
    private const float WidthOnLawn = 5.4f;
    private const float Gap = 0.2f;
    private const float TextSize = 0.4f, TextSizeOnLawn = 0.32f;
    private static readonly Vector2 Padding = new(0.5f, 0.55f);

    private readonly Image _bubble = Kit.Sliced("ui/bubble", 1, 1);
    private readonly Label _text = Kit.Text("", EditorLooks.Small, alignment: TextAlignment.Left);

    public required IReadOnlyList<string> Faults { get; init; }

    public bool IsScalable => true;

    public void Scale(Vector3 scaleRatio)
    {
        bool isAtTop = ReturnToEditorSceneButton.IsAtTop(scaleRatio);
        var shown = Faults.Take(isAtTop ? MostAtTop : 1).Select(static fault => char.ToUpperInvariant(fault[0]) + fault[1..] + ".").ToList();
        string more = shown.Count < Faults.Count ? $"{(isAtTop ? "\n\n" : " ")}And {Faults.Count - shown.Count} more." : "";
        var back = ReturnToEditorSceneButton.Plate;
        float width = isAtTop ? back.X : WidthOnLawn;
        _text.Renderer.Size = isAtTop ? TextSize : TextSizeOnLawn;
        _text.Renderer.Box = new Vector2(width - Padding.X, 0);
        _text.Text = string.Join("\n\n", shown) + more;
        var size = new Vector2(width, _text.Size.Y + Padding.Y);
        _bubble.SpriteRenderer.Size = size;
        var way = isAtTop ? new Vector2(0, -(back.Y + size.Y) / 2 - Gap) : new Vector2((back.X + width) / 2 + Gap, -Gap);
        Transform.LocalPosition = new Vector3(ReturnToEditorSceneButton.PlaceOf(scaleRatio) + way, 0);
    }

    protected override void OnCreated()
    {
        _text.Renderer.Wraps = true;
        Object.Add(_bubble.Object, _text.Object.At(0, 0.05f)); // the bubble has a thick lower edge
    }
}
