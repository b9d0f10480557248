using Engine.Rendering;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.LevelEditor;

/// <summary>What is drawn on the sheet and on the shelves beside it. Cells are one unit wide.</summary>
internal static class EditorPictures
{
    private static readonly TextLook DigitLook = new(0.26f, TextLook.Plain(0xFFFFFF));

    public static string NameOf(BasicCarType type) => type == BasicCarType.Black ? "editor/car-open" : $"car/car-{type}";

    public static string NameOfKey(int keyId) => $"icons/key-{KeyPaints.Of(keyId).Name}";

    public static Image Car(BasicCarType type) => Picture(NameOf(type), 1);

    /// <summary>As it waits in a queue.</summary>
    public static Image Of(BoardItemModel model)
    {
        var car = QueuedCars.Find(model);
        return model is QuestionMarkBoardItemModel ? Box(Car(car?.BasicCarType ?? BasicCarType.Black)) : Car(car?.BasicCarType ?? BasicCarType.Black);
    }

    /// <summary>A box tells what it hides.</summary>
    public static Image Box(Image car)
    {
        car.Object.Scaled(0.52f);
        return Picture("board/question-box").With(car, 0.24f, -0.2f);
    }

    /// <summary>A number on a round plate.</summary>
    public static Label Digit(this UIElement carrier, float x, float y, int face, int lip)
    {
        var number = Text("0", DigitLook);
        carrier.With(Tinted(Picture("editor/dot", 0.3f), lip).With(Tinted(Picture("editor/dot", 0.29f), face), 0, 0.025f).With(number, 0, 0.03f), x, y);
        return number;
    }

    public static Image Tinted(this Image image, int color, float alpha = 1)
    {
        image.SpriteRenderer.Color = Color.Hex(color).WithAlpha(alpha);
        return image;
    }
}
