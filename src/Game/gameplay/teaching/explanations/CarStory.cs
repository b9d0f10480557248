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
internal readonly record struct Moment(float At, int Column, float Y, float Scale = 1, bool IsAsleep = false);

/// <summary>The end of a board and the holder, on which cars drive again and again.</summary>
internal sealed class CarStory(float seconds)
{
    public const float SecondRow = 1.87f, FirstRow = 0.74f, Lane = -0.22f, Holder = -1.17f;

    private const float CarSize = 1.13f;
    private const float FirstColumn = -Kit.ContentWidth / 2 + 0.71f;

    private readonly Image _ground = Kit.Picture("scene/exit");
    private readonly Clip _clip = new Clip("Story", seconds).Looping();
    private int _count;

    /// <summary>Leaves only the three columns in the middle: nothing drives past the cars there.</summary>
    public CarStory BetweenHedges()
    {
        foreach (float column in (ReadOnlySpan<float>)[0.5f, 5.5f])
            _ground.With(Kit.Picture("scene/hedge"), FirstColumn + CarSize * column, (FirstRow + SecondRow) / 2);
        return this;
    }

    public CarStory Car(string paint, params Moment[] moments)
    {
        string name = $"Car {++_count}";
        var look = Kit.Icon($"car/car-{paint}", CarSize);
        var (awake, asleep) = (look.Sprite, Art.Get($"car/car-{paint}/asleep"));
        _ground.Object.Add(new GameObject(name).With(look));
        _clip.Part(name, ClipValue.X, Over(moment => FirstColumn + CarSize * moment.Column))
            .Part(name, ClipValue.Y, Over(moment => moment.Y))
            .Part(name, ClipValue.Scale, Over(moment => moment.Scale))
            .Part(name, Over(moment => moment.IsAsleep ? 1 : 0), (_, sleep) => look.Sprite = sleep > 0.5f ? asleep : awake);
        return this;

        Curve Over(Func<Moment, float> value) => Curve.Smooth([.. moments.Select(moment => (moment.At, value(moment)))]);
    }

    /// <summary>Three cars have met here, and are gone.</summary>
    public CarStory Burst(string paint, float at, int column, float y)
    {
        string name = $"Burst {++_count}";
        var marks = new ParticleEmitter
        {
            Effect = ParticleServiceConfig.Marks with { Sprites = [Art.Get("car/roof-marks/" + paint)] }, Layer = Layers.Flat,
        };
        _ground.Object.Add(new GameObject(name).At(FirstColumn + CarSize * column, y).With(marks));
        _clip.At(at, name);
        return this;
    }

    public Image Play()
    {
        var player = new ClipPlayer(_clip);
        player.Reached += name => _ground.Object.Find(name)!.Get<ParticleEmitter>()!.Play();
        _ground.Object.Add(player);
        player.Play(_clip.Name);
        return Kit.Window(_ground);
    }
}
