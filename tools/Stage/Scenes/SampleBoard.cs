using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;

namespace Stage.Scenes;

/// <summary>A whole play screen that stands still but for one car: what the board looks like, and what a frame of it costs.</summary>
public sealed class SampleBoard : IStageScene
{
    private const float Cell = 1.28f;
    private const string Colors = "rbygvopntm"; // as in level texts

    private static readonly string[] Map =
    [
        "# r y # v p #",
        "g . b # v r p",
        "? o m . n o ?",
        "t b # # # y n",
        "p v G N T . y",
        "# O . . . G #",
        "B . . # . . V",
        "Y . P # . . .",
    ];

    public void Build(Scene scene)
    {
        scene.Add(new GameObject("camera").At(0, 0, -65).With(new Camera { IsOrthographic = false, Lean = 0.27f }));
        var board = scene.Add(new GameObject("board").At(-3 * Cell, -2.79f + Cell / 2).Scaled(Cell));
        // Half of what the window shows, in cells: scenery fills whatever is left beside the board.
        float half = MathF.Max(4.3f, 7.5f * World.Current.Screen.Aspect);
        var outline = new BoardOutline((int)-half - 3, -1, (int)half + 9, Map.Length - 1, (x, y) => y < 0 || (x is >= 0 and < 7 && At(x, y) != '#'));
        board.Add(BoardGround.New(
            outline, new Vector2(3 - half, -0.5f), new Vector2(3 + half, 10f), WallStyle.Hedge, Vector2.Zero,
            Garden.Tree(new(-0.7f, 7.4f), 0.48f), Garden.Tree(new(6.9f, 2.3f), 0.44f), Garden.Tree(new(7f, 7.2f), 0.4f),
            Garden.Lavender(new(7f, 4.6f)), Garden.Lavender(new(6.9f, 5.2f)), Garden.Lavender(new(-0.95f, 5.2f)), Garden.Lavender(new(-1, 4.6f)),
            Garden.Lavender(new(3, 1)), Garden.Lavender(new(3, 0.05f)), Garden.Lavender(new(2.3f, 4)), Garden.Lavender(new(3.7f, 4)),
            Garden.Lavender(new(3, 6.95f)), Garden.Parasol(new(-0.95f, 1.95f))));
        for (int y = 0; y < Map.Length; y++)
            for (int x = 0; x < 7; x++)
                if (Item(At(x, y)) is { } item)
                    board.Add(item.At(x, y));

        var holder = scene.Add(new GameObject("holder").At(0, -2.79f).Scaled(Cell));
        holder.Add(HolderGround.New(half * 2, 5.4f, WallStyle.Hedge));
        foreach (var (place, type) in new[] { (0, BasicCarType.Red), (1, BasicCarType.Red), (2, BasicCarType.Turquoise) })
            holder.Add(Car(type, true).At(HolderGround.Bay(place).X, HolderGround.Bay(place).Y + 0.05f).Scaled(1.1f));
        Drive(holder, Car(BasicCarType.Red, true));
        AddInterface(scene);
    }

    private static char At(int x, int y) => Map[Map.Length - 1 - y][x * 2];

    private static GameObject? Item(char letter) => letter switch
    {
        '.' or '#' => null,
        '?' => new GameObject("box").With(new MeshRenderer { Mesh = QuestionBoxMesh.Parcel })
            .Add(new GameObject().At(0, 0, -QuestionBoxMesh.Top)
                .With(new TextRenderer { Text = "?", Size = 0.45f, Style = new() { Color = Color.Hex(0xFFF3D6) } })),
        _ => Car((BasicCarType)Colors.IndexOf(char.ToLowerInvariant(letter)), char.IsUpper(letter)),
    };

    private static GameObject Car(BasicCarType type, bool isAwake) => new GameObject("car").With(CarLook.New(type, isAwake));

    /// <summary>Along the lane and into its bay, with dust behind it, again and again.</summary>
    private static void Drive(GameObject holder, GameObject car)
    {
        var dust = new ParticleEffect
        {
            Sprites = [Art.Get("car/puff")], Rate = 14, Life = 0.6f, Size = (0.2f, 0.3f), Speed = (0.1f, 0.3f), Growth = t => 0.6f + 0.8f * t,
        };
        holder.Add(car.At(4.8f, -0.42f).Add(new GameObject("dust").At(0, 0.4f, -0.1f).With(
            new ParticleEmitter { Effect = dust, PlaysAtOnce = true, Layer = Layers.Air })));
        car.Transform.LocalEulerAngles = new Vector3(0, 0, -90);
        var bay = HolderGround.Bay(3);
        Sequence.On(car)
            .Append(car.MoveLocalXTo(bay.X + 0.5f, 0.9f))
            .Append(car.MoveLocalTo(new Vector3(bay, 0), 0.35f)).Join(car.TurnTo(0, 0.3f))
            .Append(car.PunchScale(new Vector3(0.06f, -0.08f, 0), 0.4f, 6)).AppendInterval(1)
            .Loop(-1);
    }

    private static void AddInterface(Scene scene)
    {
        Add("ui/counter", new(-3.75f, 8.72f), new(2.05f, 0.72f));
        Add("icons/clock", new(-4.72f, 8.76f), null, 1);
        Add("icons/clock/minute-hand", new(-4.72f, 8.76f), null, 2);
        Text("2:45", new(-3.62f, 8.72f), 0.46f, Color.Hex(0xFFF6E2));
        Add("ui/plate", new(0, 8.72f), new(3.1f, 1.24f));
        Text("Level 24", new(0, 8.78f), 0.56f, Color.Hex(0xFFF9E6), Color.Hex(0x143A7A));
        Add("ui/button-round", new(4.56f, 8.66f), null);
        Add("icons/nav-settings", new(4.56f, 8.70f), new(0.8f, 0.8f), 1);
        Add("ui/bar", new(0, -8.42f), new(MathF.Max(10.8f, 19.2f * World.Current.Screen.Aspect), 2.6f));
        string[] boosters = ["undo", "shuffle", "super-undo", "magnet"];
        for (int i = 0; i < boosters.Length; i++)
        {
            var at = new Vector2((i - 1.5f) * 2.48f, -8.38f);
            Add("ui/button-tile", at, new(1.96f, 1.86f), 1);
            Add($"icons/{boosters[i]}", at + new Vector2(0, 0.1f), null, 2);
            Add("ui/badge-count", at + new Vector2(0.8f, 0.82f), null, 3);
            Text($"{i + 1}", at + new Vector2(0.8f, 0.85f), 0.4f, Color.White, null, 4);
        }

        void Add(string sprite, Vector2 place, Vector2? size, int order = 0) => scene.Add(new GameObject(sprite).At(place.X, place.Y).With(
            new SpriteRenderer { Sprite = Art.Get(sprite), Size = size, Mode = SpriteMode.Sliced, Layer = Layers.Bars, Order = order }));

        void Text(string text, Vector2 place, float size, Color color, Color? outline = null, int order = 2) => scene.Add(
            new GameObject(text).At(place.X, place.Y).With(new TextRenderer
            {
                Text = text, Size = size, Style = new() { Color = color, Outline = outline, Drop = 0.07f }, Layer = Layers.Bars, Order = order,
            }));
    }
}
