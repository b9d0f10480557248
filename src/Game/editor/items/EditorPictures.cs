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
        var car = Car(QueuedCars.Find(model)?.BasicCarType ?? BasicCarType.Black);
        return model is QuestionMarkBoardItemModel ? Box(car) : car;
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
        carrier.With(Dot(0.3f, face, lip).With(number, 0, 0.03f), x, y);
        return number;
    }

    /// <summary>A round plate with its lip.</summary>
    public static Image Dot(float size, int face, int lip) =>
        Picture("editor/dot", size).Tinted(lip).With(Picture("editor/dot", size * 0.97f).Tinted(face), 0, size * 0.08f);

    public static Image Tinted(this Image image, int color, float alpha = 1)
    {
        image.SpriteRenderer.Color = Color.Hex(color).WithAlpha(alpha);
        return image;
    }
}
