using System.Numerics;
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
    public void Cars_of_two_colours_never_look_alike_awake_or_asleep(string eyes)
    {
        float asleep = new BoardItemVisualConfig().DisableCarDarkPercentage;
        var looks = Enum.GetValues<BasicCarType>().Where(type => type >= 0).SelectMany(type => new[] { 1, asleep }.Select(value =>
        {
            var car = new MeshRenderer();
            CarLook.Paint(car, CarPaints.Of(type), value);
            return (Name: $"{type}, {value}", Type: type, Seen: Seen(car.Color, Eyes[eyes]));
        })).ToList();

        Assert.DoesNotContain(
            looks.SelectMany(one => looks.Select(other => (one, other))),
            pair => pair.one.Type < pair.other.Type && Vector3.Distance(pair.one.Seen, pair.other.Seen) < Apart);
    }

    /// <summary>A place in a space (OKLab) in which equal distances look equally large.</summary>
    private static Vector3 Seen(Color color, Vector3[] eyes)
    {
        var light = new Vector3(Linear(color.R), Linear(color.G), Linear(color.B));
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

    private static float Linear(float part) => part <= 0.04045f ? part / 12.92f : MathF.Pow((part + 0.055f) / 1.055f, 2.4f);
}
