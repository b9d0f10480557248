/*
 * Checks by calculation that cars can be told apart, by their paint and by the marks on their
 * roofs. The first test paints each type bright and blocked, turns the colours into what a kind of
 * eye sees and measures the distances. The second reads the marks' pixels from their art page and
 * compares light with dark over each paint. Both go through Linear, as light can only be mixed and
 * weighed in linear values.
 */
using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;

namespace Game.Tests.Gameplay.Board;

public sealed class CarPaintTests
{
    /// <summary>About twice what can just be told apart side by side.</summary>
    private const float Apart = 0.045f;

    /// <summary>What eyes without one kind of cones make of red, green and blue light.</summary>
    private static readonly Dictionary<string, Vector3[]> Eyes = new()
    {
        ["usual"] = [Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ],
        ["no red"] = [new(0.1523f, 1.0526f, -0.2049f), new(0.1145f, 0.7863f, 0.0992f), new(-0.0039f, -0.0481f, 1.0520f)],
        ["no green"] = [new(0.3673f, 0.8606f, -0.2280f), new(0.2801f, 0.6725f, 0.0474f), new(-0.0118f, 0.0429f, 0.9689f)],
        ["no blue"] = [new(1.2555f, -0.0767f, -0.1788f), new(-0.0784f, 0.9308f, 0.1476f), new(0.0047f, 0.6914f, 0.3039f)],
    };

    [Theory]
    [InlineData("usual")]
    [InlineData("no red")]
    [InlineData("no green")]
    [InlineData("no blue")]
    public void Cars_of_two_colours_never_look_alike_with_faces_or_without(string eyes)
    {
        float blocked = new BoardItemVisualConfig().DisableCarDarkPercentage;
        // Types below 0 are left out. The others come in twice, at full brightness and at the
        // blocked one.
        var looks = Enum.GetValues<BasicCarType>().Where(type => type >= 0).SelectMany(type => new[] { 1, blocked }.Select(value =>
        {
            var car = new MeshRenderer();
            CarLook.Paint(car, CarPaints.Of(type), value);
            return (Name: $"{type}, {value}", Type: type, Seen: Seen(car.Color, Eyes[eyes]));
        })).ToList();

        // The comparison of types takes each pair of colours in one order only and skips a car
        // beside its own blocked look, which may be close. A bright car is still compared with a
        // blocked one of another colour.
        Assert.DoesNotContain(
            looks.SelectMany(one => looks.Select(other => (one, other))),
            pair => pair.one.Type < pair.other.Type && Vector3.Distance(pair.one.Seen, pair.other.Seen) < Apart);
    }

    /// <summary>Between what is light and what is dark on a roof. Who can't tell the colours reads the marks, on sleepers too.</summary>
    [Fact]
    public void Marks_stand_out_from_their_roofs()
    {
        // The page of the red mark serves for the marks of all paints, so they have to lie on the
        // same page.
        var page = (ArtPage)CarPaints.Of(BasicCarType.Red).Mark.Page;
        byte[] pixels = new byte[page.Width * page.Height * 4];
        // The page hands out its rows in strips and in several sizes; only level 0 is kept. On a
        // page 100 wide, a strip with top 2 goes to byte 2 * 100 * 4 = 800.
        page.Read((level, top, width, _, rows) =>
        {
            if (level == 0)
                rows.CopyTo(pixels, top * width * 4);
        });

        Assert.All(Enum.GetValues<BasicCarType>().Where(type => type >= 0).Select(CarPaints.Of), paint =>
        {
            Assert.True(Contrast(paint.Mark, paint.Base) >= 2.7f, paint.Name);
            Assert.True(Contrast(paint.Mark, paint.Blocked) >= 2.7f, $"{paint.Name}, blocked and without a face");
        });

        // Contrast as the web guidelines reckon it. Light parts of 0.5 and dark ones of 0.15 give
        // 0.55 / 0.2 = 2.75, just enough for the limit of 2.7.
        float Contrast(Sprite mark, Color paint)
        {
            var lights = new List<float>();
            for (int y = mark.Y; y < mark.Y + mark.Height; y++)
                for (int x = mark.X; x < mark.X + mark.Width; x++)
                {
                    var dot = pixels.AsSpan(4 * (y * page.Width + x), 4);
                    // The pixel's colour is already multiplied by its alpha, so only the paint
                    // needs a weight: alpha 51 is 0.2 and lets 0.8 of the roof through.
                    float bare = 1 - dot[3] / 255f;
                    lights.Add(0.2126f * Linear(dot[0] / 255f + bare * paint.R) + 0.7152f * Linear(dot[1] / 255f + bare * paint.G)
                        + 0.0722f * Linear(dot[2] / 255f + bare * paint.B));
                }

            lights.Sort();
            // Takes the values a tenth from either end, so a few stray pixels decide nothing: of
            // 200 sorted ones, numbers 20 and 180.
            return (lights[lights.Count * 9 / 10] + 0.05f) / (lights[lights.Count / 10] + 0.05f);
        }
    }

    /// <summary>A place in a space (OKLab) in which equal distances look equally large.</summary>
    private static Vector3 Seen(Color color, Vector3[] eyes)
    {
        var light = new Vector3(Linear(color.R), Linear(color.G), Linear(color.B));
        // The eyes' rows can lead out of the range: pure red gives the "no red" eye a blue of
        // -0.0039, which becomes 0.
        light = Vector3.Clamp(new(Vector3.Dot(eyes[0], light), Vector3.Dot(eyes[1], light), Vector3.Dot(eyes[2], light)), Vector3.Zero, Vector3.One);
        var cones = new Vector3(
            MathF.Cbrt(Vector3.Dot(light, new(0.4122f, 0.5363f, 0.0514f))),
            MathF.Cbrt(Vector3.Dot(light, new(0.2119f, 0.6807f, 0.1074f))),
            MathF.Cbrt(Vector3.Dot(light, new(0.0883f, 0.2817f, 0.6300f))));
        return new(
            Vector3.Dot(cones, new(0.2105f, 0.7936f, -0.0041f)),
            Vector3.Dot(cones, new(1.9780f, -2.4286f, 0.4506f)),
            Vector3.Dot(cones, new(0.0259f, 0.7828f, -0.8087f)));
    }

    /// <summary>
    /// From a stored sRGB value to linear light, straight near black and a power above: 0.5 becomes
    /// about 0.214.
    /// </summary>
    private static float Linear(float part) => part <= 0.04045f ? part / 12.92f : MathF.Pow((part + 0.055f) / 1.055f, 2.4f);
}
