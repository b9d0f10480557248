using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Teaching;

/// <summary>Where a car of a story is at a time. Between two moments it drives.</summary>
/// <param name="Column">From the left.</param>
/// <param name="Y">One of the story's rows.</param>
internal readonly record struct Moment(float At, float Column, float Y, float Scale = 1, bool IsAsleep = false);

/// <summary>A piece of the street, seen from above, on which cars drive again and again.</summary>
/// <param name="scenery">The end of a board and the holder, if nothing else.</param>
internal sealed class CarStory(float seconds, string scenery = "scene/exit")
{
    public const float SecondRow = 1.87f, FirstRow = 0.74f, Lane = -0.22f, Holder = -1.17f;

    public const float CarSize = 1.13f;

    /// <summary>Seconds from the hop of three that match to their burst, and how high they hop.</summary>
    public const float Meeting = 0.36f, Hop = 0.35f;

    private const float FirstColumn = -Kit.ContentWidth / 2 + 0.71f;

    private readonly GameObject _things = new("Things");
    private readonly Clip _clip = new Clip("Story", seconds).Looping();
    private readonly Dictionary<string, Action> _calls = [];
    private int _count;

    /// <param name="column">Counts cells from the left.</param>
    public static float PlaceX(float column) => FirstColumn + CarSize * column;

    /// <summary>The end of a car that matches: all three hop, and swing into the middle one.</summary>
    public static Moment[] Meets(float at, float place, float middle, float row = Holder) =>
        [new(at, place, row), new(at + 0.2f, place, row + Hop), new(at + Meeting, middle, row + Hop), new(at + Meeting + 0.04f, middle, row + Hop, 0)];

    /// <summary>Leaves only the three columns in the middle: nothing drives past the cars there.</summary>
    public CarStory BetweenHedges()
    {
        foreach (float column in (ReadOnlySpan<float>)[0.5f, 5.5f])
            _things.Add(Kit.Picture("scene/hedge").Object.At(PlaceX(column), (FirstRow + SecondRow) / 2));
        return this;
    }

    public CarStory Car(string paint, params Moment[] moments)
    {
        var look = Kit.Icon($"car/car-{paint}", CarSize);
        var (awake, asleep) = (look.Sprite, Art.Get($"car/car-{paint}/asleep"));
        Thing(look, moments);
        _clip.Part(look.Object.Parent!.Name, Over(moments, moment => moment.IsAsleep ? 1 : 0), (_, sleep) => look.Sprite = sleep > 0.5f ? asleep : awake);
        return this;
    }

    /// <summary>Anything else that comes and goes, or only stands there.</summary>
    public CarStory Thing(UIElement look, params Moment[] moments)
    {
        string name = $"Thing {++_count}";
        _things.Add(new GameObject(name).With(look));
        _clip.Part(name, ClipValue.X, Over(moments, moment => PlaceX(moment.Column)))
            .Part(name, ClipValue.Y, Over(moments, moment => moment.Y))
            .Part(name, ClipValue.Scale, Over(moments, moment => moment.Scale));
        return this;
    }

    /// <summary>Three cars have met here, and are gone.</summary>
    public CarStory Burst(string paint, float at, float column, float y = Holder + Hop) => At(at, Marks(paint, column, y).Play);

    /// <summary>What a burst throws, for whoever calls it.</summary>
    public ParticleEmitter Marks(string paint, float column, float y = Holder + Hop)
    {
        var marks = new ParticleEmitter
        {
            Effect = ParticleServiceConfig.Marks with { Sprites = [Art.Get("car/roof-marks/" + paint)] }, Layer = Layers.Flat,
        };
        _things.Add(new GameObject("Marks").At(PlaceX(column), y).With(marks));
        return marks;
    }

    public CarStory At(float seconds, Action call)
    {
        string name = $"Call {_calls.Count}";
        _calls.Add(name, call);
        _clip.At(seconds, name);
        return this;
    }

    /// <param name="isCut">For what comes from beyond the picture or flies that far.</param>
    public Image Play(bool isCut = false)
    {
        var player = new ClipPlayer(_clip);
        player.Reached += name => _calls[name]();
        _things.Add(player);
        player.Play(_clip.Name);
        if (isCut)
            return Kit.Window(scenery, Art.Get(scenery).Size, 0, _things);
        var ground = Kit.Picture(scenery);
        ground.Object.Add(_things);
        return Kit.Window(ground);
    }

    private static Curve Over(Moment[] moments, Func<Moment, float> value) =>
        Curve.Smooth([.. moments.Select(moment => (moment.At, value(moment)))]);
}
