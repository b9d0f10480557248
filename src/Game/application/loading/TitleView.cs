using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Loading;

/// <summary>The game's name in letters of its own: they stand on a hill, and the two in the middle look at the player.</summary>
public sealed class TitleView : Component, IFrameHook
{
    private const string Before = "Wexm", Behind = "r";
    private const float LetterSize = 2.5f, EyeSize = 1.38f, EyeY = -0.25f;

    /// <summary>Neighbours' outlines run into each other by this much.</summary>
    private const float Kerning = -0.15f;

    private const float HillRadius = 15, PopSeconds = 0.42f, PopDelay = 0.06f;
    private const float BlinkSeconds = 0.14f, ShortestLook = 2, LongestLook = 5;

    private static readonly TextLook Outlines = new(LetterSize, TextLook.Outlined(0xA2480F, 0xA2480F, 0.085f));
    private static readonly TextLook Faces = new(LetterSize, TextLook.Plain(0xFFE58A));

    private readonly List<GameObject> _letters = [];
    private readonly List<Image> _eyes = [];
    private float _untilBlink = ShortestLook;

    public static GameObject Create()
    {
        var view = new TitleView();
        List<UIElement> parts = [.. Before.Select(Letter), view.Eye(), view.Eye(), .. Behind.Select(Letter)];
        float width = parts.Sum(part => part.Size.X) + Kerning * (parts.Count - 1), x = -width / 2;
        var title = new GameObject("Title").With(view);
        foreach (var part in parts)
        {
            float middle = x + part.Size.X / 2, angle = middle / HillRadius;
            var letter = new GameObject("Letter").At(middle, HillRadius * (MathF.Cos(angle) - 1)).With(part);
            letter.Transform.LocalEulerAngles = new Vector3(0, 0, -angle * 180 / MathF.PI);
            view._letters.Add(letter);
            title.Add(letter);
            x += part.Size.X + Kerning;
        }

        return title;
    }

    public void OnFrame(float seconds)
    {
        _untilBlink -= seconds;
        if (_untilBlink < -BlinkSeconds)
            _untilBlink = float.Lerp(ShortestLook, LongestLook, World.Current.Random.NextSingle());
        foreach (var eye in _eyes)
            eye.SpriteRenderer.Sprite = Art.Get(_untilBlink < 0 ? "scene/title-eye/asleep" : "scene/title-eye");
    }

    protected override void OnEnabled()
    {
        for (int i = 0; i < _letters.Count; i++)
            _letters[i].ScaleTo(1, PopSeconds).From(Vector3.Zero).With(Ease.OutBack).After(i * PopDelay).Lasting();
    }

    /// <summary>All outlines lie below all faces, or they would cut into their neighbours.</summary>
    private static Label Letter(char letter)
    {
        var face = Kit.Text(letter.ToString(), Faces);
        face.Renderer.Order = 1;
        return Kit.Text(letter.ToString(), Outlines).With(face);
    }

    private BasicUIElement Eye()
    {
        var eye = Kit.Picture("scene/title-eye", EyeSize);
        eye.SpriteRenderer.Order = 1;
        _eyes.Add(eye);
        var place = Kit.Room(EyeSize, EyeSize);
        place.Object.Add(new GameObject("Eye").At(0, EyeY).With(eye));
        return place;
    }
}
