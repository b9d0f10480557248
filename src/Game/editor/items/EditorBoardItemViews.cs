using System.Globalization;
using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.LevelEditor;

public sealed class EditorBasicCarView() : EditorBoardItemView(BoardItemType.BasicCar)
{
    private Image _car = null!;
    private Image _key = null!;

    public override void Build()
    {
        Group();
        _car = EditorPictures.Car(BasicCarType.Red);
        _key = Icon("icons/key-red", 0.5f);
        Object.With(_car).Add(new GameObject("Key").At(0.22f, -0.22f).With(_key));
        _key.Show(false);
    }

    public void SetCarType(BasicCarType carType) => _car.Sprite = Art.Get(EditorPictures.NameOf(carType));

    /// <summary>0: the car carries none.</summary>
    public void SetKey(int keyId)
    {
        bool isKnown = keyId >= 1 && keyId <= KeyPaints.Count;
        if (isKnown)
            _key.Sprite = Art.Get(EditorPictures.NameOfKey(keyId));
        _key.Show(isKnown);
    }
}

public sealed class EditorQuestionMarkBoardItemView() : EditorBoardItemView(BoardItemType.QuestionMark)
{
    private Image _hidden = null!;
    private Image _key = null!;

    public override void Build()
    {
        Group();
        _hidden = EditorPictures.Car(BasicCarType.Black);
        _key = Icon("icons/key-red", 0.34f);
        Object.With(EditorPictures.Box(_hidden).With(_key, -0.26f, -0.26f));
        _key.Show(false);
    }

    public void SetHidden(BasicCarType carType, int keyId)
    {
        _hidden.Sprite = Art.Get(EditorPictures.NameOf(carType));
        bool isKnown = keyId >= 1 && keyId <= KeyPaints.Count;
        if (isKnown)
            _key.Sprite = Art.Get(EditorPictures.NameOfKey(keyId));
        _key.Show(isKnown);
    }
}

/// <summary>Plates on its roof count what waits inside, and the cells under its curtain.</summary>
public sealed class EditorTunnelBoardItemView() : EditorBoardItemView(BoardItemType.Tunnel)
{
    private static readonly string[] Parts = ["shadow", "under", "eave", "roof"];

    private readonly List<Image> _parts = [];
    private Label _carCountView = null!;
    private Label _boxCountView = null!;
    private Label _curtainCountView = null!;

    public override void Build()
    {
        Group();
        foreach (string part in Parts)
        {
            _parts.Add(Picture("board/tunnel/" + part));
            Object.Add(new GameObject(part).With(_parts[^1]));
        }

        var plates = Room(0, 0);
        _carCountView = plates.Digit(-0.29f, 0.2f, 0x2E77D0, 0x163F7E);
        _boxCountView = plates.Digit(0, 0.2f, 0xC97F45, 0x7A4522);
        _curtainCountView = plates.Digit(0.29f, 0.2f, 0xD6486A, 0x7A1838);
        Object.With(plates);
        SetDirection(BoardPosition.Down);
    }

    /// <summary>Each part is turned first and then lifted, so that its roof stays on top.</summary>
    public void SetDirection(BoardPosition direction)
    {
        float angle = MathF.Atan2(direction.x, -direction.y) * 180 / MathF.PI;
        foreach (var part in _parts)
        {
            part.Transform.LocalEulerAngles = new Vector3(0, 0, angle);
            part.Transform.LocalPosition = new Vector3(part.Sprite!.Lift, 0);
        }
    }

    public void SetCount(int carCount, int boxCount, int curtainCount)
    {
        _carCountView.Text = carCount.ToString(CultureInfo.InvariantCulture);
        _boxCountView.Text = boxCount.ToString(CultureInfo.InvariantCulture);
        _curtainCountView.Text = curtainCount.ToString(CultureInfo.InvariantCulture);
    }
}

public sealed class EditorCrossroadBoardItemView() : EditorBoardItemView(BoardItemType.Crossroad)
{
    private Image _street = null!;
    private Label _carCountView = null!;
    private Label _boxCountView = null!;

    public override void Build()
    {
        Group();
        _street = Picture("editor/side-street", 1);
        Object.With(_street);
        var plates = Room(0, 0);
        _carCountView = plates.Digit(-0.16f, 0.24f, 0x2E77D0, 0x163F7E);
        _boxCountView = plates.Digit(0.16f, 0.24f, 0xC97F45, 0x7A4522);
        Object.With(plates);
    }

    /// <summary>On the right side of the board the street comes from the right.</summary>
    public void SetDirection(BoardPosition place) => _street.SpriteRenderer.FlipX = place.x > 0;

    public void SetCount(int carCount, int boxCount)
    {
        _carCountView.Text = carCount.ToString(CultureInfo.InvariantCulture);
        _boxCountView.Text = boxCount.ToString(CultureInfo.InvariantCulture);
    }
}

public sealed class EditorBarrierBoardItemView() : EditorBoardItemView(BoardItemType.Barrier)
{
    public override void Build()
    {
        Group();
        Object.With(Picture("board/barrier"));
    }
}
