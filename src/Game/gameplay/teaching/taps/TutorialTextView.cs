using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Teaching;

/// <summary>What a lesson says, in a bubble over the board.</summary>
public sealed class TutorialTextView : Component
{
    private const float PopAfter = 0.3f, PopSeconds = 0.35f;

    private readonly SortingGroup _group = new();

    /// <summary>Above the veil, titles included.</summary>
    public const int Lit = Layers.Bars + 2;

    public static TutorialTextView Create(string text, float size, Vector2 place, float tipX)
    {
        var view = new TutorialTextView();
        new GameObject("Words").With(view).With(view._group).Add(new GameObject("Bubble").At(place.X, place.Y)
            .With(Kit.Bubble(Kit.Text(text, TextLook.Body with { Size = size }), tipX: tipX))).SetActive(false);
        return view;
    }

    public void ShowTutorialText()
    {
        Transform.LocalPosition = Vector3.Zero;
        _group.Layer = Lit;
        Object.SetActive(true);
        foreach (var bubble in Object.Children)
            bubble.ScaleTo(1, PopSeconds).From(0).With(Ease.OutBack).After(PopAfter).Lasting();
    }

    public void HideTutorialText() => Object.SetActive(false);

    /// <summary>The lesson is over. The words stay, below whatever opens.</summary>
    public void SetSortOrderToDefault() => _group.Layer = Layers.Flat;

    public Transform GetTextTransform() => Transform;

    public bool IsActive() => Object.IsActive;
}
