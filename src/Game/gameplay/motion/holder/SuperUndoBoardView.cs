using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Motion.Holder;

/// <summary>
/// The places of the Super Undo row, in front of the holder. Each car there has a mat, and now and then they hop: a tap brings them back.
/// </summary>
public sealed class SuperUndoBoardView : Component, IFrameHook
{
    public const float PlaceY = -5f;

    /// <summary>Its lower end looks out from under the car.</summary>
    private const float MatY = PlaceY - 0.1f;

    private const float UnrollSeconds = 0.3f, BeckonEvery = 3.2f, FirstBeckon = 1.4f, BeckonHop = 0.5f, BeckonDelay = 0.12f;

    private static readonly Vector2 MatSize = new(1.08f, 1.32f);

    private readonly List<GameObject> _mats = [];
    private int _shown;
    private float _untilBeckon;

    /// <summary>The parked cars of the board in play.</summary>
    public IReadOnlyList<SuperUndoItem> Parked { get; set; } = [];

    public float YLowerLimit { get; init; } = -4.45f;

    public float YUpperLimit { get; init; } = -4.55f;

    /// <summary>Below 1 while the row is longer than the holder: its cars then stand closer together, and all within reach.</summary>
    private float Closeness => (HolderRules.StackCapacity - 1f) / (Math.Max(HolderRules.StackCapacity, Parked.Count) - 1);

    public Vector3 GetPosition(int place) => StackView.PositionInRow(place * Closeness, PlaceY) + Transform.Position;

    public void OnFrame(float seconds)
    {
        if (_shown != Parked.Count)
            ShowMats();
        if (_shown == 0 || (_untilBeckon -= seconds) > 0)
            return;
        _untilBeckon = BeckonEvery;
        for (int i = 0; i < Parked.Count; i++)
            Parked[i].BoardItem.GetComponent<IBoardItemVisual>()?.Hop(BeckonHop, i * BeckonDelay);
    }

    private void ShowMats()
    {
        for (int i = _mats.Count; i < Parked.Count; i++)
        {
            var place = StackView.PositionInRow(i * Closeness, MatY);
            _mats.Add(new GameObject("Mat").At(place.X, place.Y).With(new SpriteRenderer
            {
                Sprite = Art.Get("board/mat"), Size = MatSize, Layer = Layers.Marks,
            }));
            Object.Add(_mats[i]);
        }

        for (int i = Math.Min(_shown, Parked.Count); i < Math.Max(_shown, Parked.Count); i++)
            _mats[i].ScaleYTo(i < Parked.Count ? 1 : 0, UnrollSeconds).From(i < Parked.Count ? 0 : 1)
                .With(i < Parked.Count ? Ease.OutBack : Ease.InQuad).Lasting();
        for (int i = 0; i < Parked.Count; i++)
        {
            _mats[i].MoveLocalXTo(StackView.PositionInRow(i * Closeness, MatY).X, UnrollSeconds).Lasting();
            _mats[i].ScaleXTo(Closeness, UnrollSeconds).Lasting();
        }

        (_shown, _untilBeckon) = (Parked.Count, FirstBeckon);
    }
}
