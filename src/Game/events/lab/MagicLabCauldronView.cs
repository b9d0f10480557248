using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.MagicLab;

/// <summary>The pot with its pipes. Whatever is cooked in it has the colour of the stage. Places are those on the drawing of the pot.</summary>
public sealed class MagicLabCauldronView : Component
{
    private const float Scale = 0.84f, HatchY = 2.84f;
    private const float FootX = 450, FootY = 610, DrawingX = 450, DrawingY = 330;

    private static readonly Vector2[] Rim = [new(262, 238), new(352, 262), new(450, 270), new(548, 262), new(638, 238)];
    private static readonly Vector2[] Lights = [new(300, 330), new(330, 420), new(600, 330), new(570, 420)];

    private readonly List<(Image Image, string Name, string Part)> _painted = [];
    private readonly GameObject _pot = new GameObject("Pot").At(0, (400 - FootY) / 100);
    private readonly GameObject _hatch = new("Hatch"), _bubbles, _arrow;
    private readonly List<GameObject> _lambParents = [], _missionLambs = [];
    private readonly ParticleEmitter _foam = new() { Layer = Layers.Flat }, _smoke = new() { Layer = Layers.Flat }, _burst = new() { Layer = Layers.Flat };
    private readonly Fire _fire = new();
    private string _paint = "green";

    public MagicLabCauldronView()
    {
        const float HingeX = 376;
        new GameObject("Cauldron").At(0, HatchY).Scaled(Scale).Add(_pot).Add(this);
        Put(Kit.Picture("events/lab/still"), DrawingX, DrawingY);
        Paint("brew", 450, 196, part: "/surface");
        _bubbles = Paint("brew", 450, 196, part: "/bubbles");
        Paint("pointer", 450, 548);
        Paint("flask-top", 118, 150);
        Paint("flask-low", 130, 410);
        Paint("flask-right", 788, 300);
        Place(_hatch, HingeX, 400);
        _hatch.Add(Paint("hatch", 450, 400).At((450 - HingeX) / 100, 0));
        foreach (var place in Rim)
        {
            Put(Kit.Picture("events/lab/lamp-off"), place.X, place.Y);
            _lambParents.Add(Paint("lamp", place.X, place.Y));
        }

        foreach (var place in Lights)
        {
            Put(Kit.Picture("events/lab/lamp-off"), place.X, place.Y).Scaled(0.8f);
            _missionLambs.Add(Put(Kit.Picture("events/lab/task-lamp"), place.X, place.Y));
        }

        Place(new GameObject("Foam").With(_foam), 450, 190);
        Place(new GameObject("Smoke").With(_smoke), 450, 170);
        Place(new GameObject("Burst").With(_burst), 450, 190);
        Object.Add(_fire.Object.At(0, -2));
        _arrow = Paint("arrow", 450, 56);
        SetCauldronType(1);
    }

    /// <summary>All takes the colour of this stage.</summary>
    public void SetCauldronType(int stageId)
    {
        _paint = MagicLabLook.PaintOf(stageId);
        foreach (var (image, name, part) in _painted)
            image.Sprite = Art.Get($"events/lab/{name}-{_paint}{part}");
        _lambParents.ForEach(lamp => lamp.SetActive(true));
        _foam.Effect = new ParticleEffect
        {
            Sprites = [Art.Get("events/lab/bubble-" + _paint)], Rate = 2.2f, Life = (0.9f, 1.5f), Size = (0.12f, 0.3f), Area = new Vector2(1.5f, 0.1f),
            Speed = (0.5f, 0.9f), Direction = (-12, 12), Colors = new Gradient((0, Color.White), (1, Color.White)), Growth = Pop,
        };
        _smoke.Effect = new ParticleEffect
        {
            Sprites = [Art.Get("events/lab/smoke-" + _paint)], Burst = 7, Life = (0.7f, 0.9f), Size = (1, 1.5f), Area = new Vector2(1.9f, 0.5f),
            Speed = (1, 2.6f),
            Direction = (-70, 70), Growth = life => 1 + life,
        };
        _foam.Play();

        // They swell and are gone.
        static float Pop(float life) => life < 0.85f ? Math.Min(1, life * 4) + life * 0.2f : 1.3f * (1 - life) / 0.15f;
    }

    /// <summary>Nothing is to be poured here.</summary>
    public void HideArrow() => _arrow.SetActive(false);

    /// <summary>One lamp for each finished task.</summary>
    public void SetMissionLambsActive(int completedMissionCount)
    {
        for (int i = 0; i < _missionLambs.Count; i++)
            _missionLambs[i].SetActive(i < completedMissionCount);
    }

    /// <summary>It simmers, then boils over, and trembles more and more until the hatch opens.</summary>
    public Tween PlayCauldronChange()
    {
        const float Seconds = 5.7f, Trembles = 20, Most = 0.045f, BubblesGrow = 0.5f, FireGrows = 0.45f, Foam = 70, Boils = 4.4f;
        float foam = 0;
        return Sequence.On(this)
            .InsertCall(Boils, () => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.ProgressBarFill))
            .Insert(0, Tween.Number(0, 1, Seconds, time =>
            {
                float heat = time < 1 ? time * time * time : 0, tremble = Most * heat * MathF.Sin(time * Trembles * MathF.Tau);
                _pot.Transform.LocalScale = new Vector3(1 + tremble, 1 - tremble, 1);
                _bubbles.Scaled(1 + BubblesGrow * heat);
                _fire.Object.Scaled(1 + FireGrows * heat);
                for (; foam < Foam * heat; foam++)
                    _foam.Emit(1);
            }, this));
    }

    /// <summary>Ends what <see cref="PlayCauldronChange"/> began.</summary>
    public void CalmDown()
    {
        foreach (var part in (GameObject[])[_pot, _bubbles, _fire.Object])
            part.Scaled(1);
    }

    /// <summary>A lamp that is dark runs around among those of the tasks.</summary>
    public Tween PlayMissionLambs()
    {
        const int Steps = 42;
        const float Interval = 0.14f;
        return Tween.Number(0, Steps, Steps * Interval, time =>
        {
            for (int i = 0; i < _missionLambs.Count; i++)
                _missionLambs[i].SetActive(time < Steps && i != (int)time % _missionLambs.Count);
        }, this);
    }

    /// <summary>The lamps on the rim blink in turn.</summary>
    public Tween PlayLambColorChange()
    {
        const int Steps = 21;
        const float Interval = 0.28f;
        return Tween.Number(0, Steps, Steps * Interval, time =>
        {
            for (int i = 0; i < _lambParents.Count; i++)
                _lambParents[i].SetActive(time < Steps && (i is 0 or 2) == ((int)time % 2 == 0));
        }, this);
    }

    /// <summary>It turns open, and shut again when the chest has left.</summary>
    public Tween PlayHatch()
    {
        const float Turn = 0.25f, Stay = 1.3f;
        return Sequence.On(this)
            .InsertCall(0, () => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.CurtainOpenSound))
            .Insert(0, _hatch.ScaleXTo(-0.35f, Turn).With(Ease.InOutSine))
            .Insert(Turn + Stay, _hatch.ScaleXTo(1, Turn).With(Ease.OutBack));
    }

    public void PlayStageSmoke() => _smoke.Play();

    /// <summary>The arrow dives into the brew, <paramref name="change"/> gives the pot its new colour, and the next arrow comes from above.</summary>
    public Tween PlayArrowChange(Action change)
    {
        const float Dive = 0.2f, Deep = 1.1f, High = 1.4f, Drop = 0.35f;
        var place = _arrow.Transform.LocalPosition;
        return Sequence.On(this)
            .Insert(0, _arrow.MoveLocalYTo(place.Y - Deep, Dive).With(Ease.InQuad))
            .Insert(0, _arrow.ScaleTo(0.3f, Dive).With(Ease.InQuad))
            .InsertCall(Dive, () =>
            {
                change();
                PlayColorChangeFx();
                _arrow.At(place.X, place.Y + High).Scaled(0);
            })
            .Insert(Dive + 0.01f, _arrow.MoveLocalYTo(place.Y, Drop).With(Ease.OutBack))
            .Insert(Dive + 0.01f, _arrow.ScaleTo(1, Drop).With(Ease.OutQuad));
    }

    /// <summary>A potion runs into the brew, which splashes.</summary>
    /// <param name="side">-1: from the left, 1: from the right.</param>
    public void PlayCauldronPourFx(int side)
    {
        const float Grow = 0.2f, Stay = 0.2f, Thin = 0.15f;
        var stream = Kit.Picture("events/lab/stream-" + _paint);
        var place = new GameObject("Stream").At(side * 0.92f, 4.05f);
        Object.Add(place.Add(stream.Object.At(0.05f, -0.83f)));
        place.Transform.LocalScale = new Vector3(-side, 0, 1);
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorTunnelSpawn);
        Sequence.On(place)
            .Append(place.ScaleYTo(1.15f, Grow).With(Ease.InQuad))
            .AppendCall(() => _bubbles.PunchScale(new Vector3(0.2f, 0.35f, 0), 0.5f))
            .AppendInterval(Stay)
            .Append(place.ScaleXTo(0, Thin))
            .AppendCall(place.Destroy);
    }

    protected override void OnEnabled()
    {
        const float Swing = 8, Seconds = 0.9f;
        _arrow.Transform.LocalEulerAngles = new Vector3(0, 0, -Swing);
        Sequence.On(_arrow)
            .Append(_arrow.TurnTo(new Vector3(0, 0, Swing), Seconds).With(Ease.InOutSine))
            .Loop(-1, LoopMode.BackAndForth).Lasting();
    }

    /// <summary>Bubbles of the new colour shoot out of the pot.</summary>
    private void PlayColorChangeFx()
    {
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorTunnelSpawn);
        _burst.Effect = new ParticleEffect
        {
            Sprites = [Art.Get("events/lab/bubble-" + _paint)], Burst = 26, Life = (0.5f, 0.8f), Size = (0.25f, 0.6f), Area = new Vector2(1.4f, 0.1f),
            Speed = (3, 7), Direction = (-60, 60), Gravity = new Vector2(0, -11), Growth = life => 1 - life * life,
        };
        _burst.Play();
        _bubbles.PunchScale(new Vector3(0.3f, 0.5f, 0), 0.5f);
    }

    private GameObject Paint(string name, float x, float y, string part = "")
    {
        var image = Kit.Picture($"events/lab/{name}-{_paint}{part}");
        _painted.Add((image, name, part));
        return Put(image, x, y);
    }

    private GameObject Put(Image image, float x, float y) => Place(image.Object, x, y);

    private GameObject Place(GameObject thing, float x, float y)
    {
        _pot.Add(thing.At((x - FootX) / 100, (FootY - y) / 100));
        return thing;
    }

    /// <summary>Its flames lick to one side and the other.</summary>
    private sealed class Fire : Component, ILifeHook
    {
        private const float Flicker = 0.15f;

        private readonly Image _flames = Kit.Picture("events/lab/fire");
        private float _time;

        public Fire() => new GameObject("Fire").Add(_flames.Object).Add(this);

        public void OnFrame(float seconds)
        {
            _time += seconds;
            bool isOther = (int)(_time / Flicker) % 2 == 1;
            _flames.SpriteRenderer.FlipX = isOther;
            _flames.Object.Transform.LocalScale = new Vector3(1, isOther ? 1.08f : 1, 1);
        }
    }
}
