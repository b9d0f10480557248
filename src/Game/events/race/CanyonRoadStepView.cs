using System.Globalization;
using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Tooltips;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.CanyonRoad;

/// <summary>
/// One rock with its cushion, which gives way like a spring when somebody lands on it or leaves it, and all who sit there with it. The
/// first one is the beach, the last one has the gate.
/// </summary>
public sealed class CanyonRoadStepView : Component, IFrameHook
{
    private const int Last = CanyonRoadService.TopStep;

    /// <summary>The heights of the cushions; the rock below each stands in the water.</summary>
    private static readonly Vector2[] Anchors =
    [
        new(0, -5.4f), new(-2.06f, -4.22f), new(2, -3.24f), new(-1.94f, -2.26f), new(1.88f, -1.28f), new(-1.82f, -0.3f), new(1.76f, 0.68f),
        new(-1.7f, 1.66f), new(1.64f, 2.64f), new(-1.58f, 3.62f), new(0, 4.6f),
    ];

    private static readonly string[] Cushions = ["turquoise", "yellow", "pink"];

    private readonly CanyonRoadAnimationConfig _config = CanyonRoadAnimationConfig.Default;
    private readonly int _step;
    private readonly GameObject _rock = new("Rock");
    private readonly GameObject _seats = new("Seats");
    private readonly ToolbarButton? _toolbarButton;
    private GameObject? _cushion;
    private CanyonRoadStone? _stone;
    private float _press, _speed;

    public CanyonRoadStepView(int step, bool hasTooltip)
    {
        _step = step;
        _rock.With(new SortingGroup { Layer = Layers.Flat, Order = Last - step });
        if (step == 0)
            _rock.Add(Picture("events/race/start", 6.6f).Object.At(0, -0.1f));
        else
            BuildRock();
        new GameObject("Step").At(Anchors[step].X, Anchors[step].Y).With(this).Add(_rock, _seats);
        if (hasTooltip)
            _rock.Add((_toolbarButton = ToolbarButton.Create(new Vector2(2.6f, 1.5f), 0.5f, Object)).Object.At(0, -0.4f));
    }

    /// <summary>Who sits here belongs below it, and sinks with the rock.</summary>
    public GameObject Seats => _seats;

    public static Vector2 AnchorOf(int step) => Anchors[step];

    /// <summary>Where the rock meets the water.</summary>
    public static float WaterOf(int step) => step == 0 ? Anchors[0].Y - 0.7f : -6.05f + 0.69f * step;

    public static float ScaleOf(int step) => step == Last ? 1.03f : 0.99f - 0.03f * step;

    public void MarkAsCurrentStep(int playerCount) => Tell($"There are {playerCount} players in the challenge");

    public void MarkAsOtherStep() => Tell("Pass levels on your first try to progress to the next steps!");

    public void MarkAsFinalStep() => Tell("Winners will share the grand prize equally!");

    public void LockTooltip() => _toolbarButton?.ToggleToolbarInteraction(false);

    /// <summary>Somebody lands (1) or pushes himself off (less than 0).</summary>
    public void Press(float force)
    {
        const float Push = 3.4f, Most = 5;
        _speed = Math.Clamp(_speed + force * Push, -Most, Most);
    }

    public void OnFrame(float seconds)
    {
        const float Stiffness = 420, Damping = 13, StillBelow = 0.002f, Deepest = 0.32f, Widens = 0.36f, SeatsFollow = 0.62f;
        if (_cushion is null || _press == 0 && _speed == 0)
            return;
        float step = Math.Min(seconds, 1 / 30f);
        _speed += (-Stiffness * _press - Damping * _speed) * step;
        _press = Math.Clamp(_press + _speed * step, -Deepest, Deepest);
        if (Math.Abs(_press) < StillBelow && Math.Abs(_speed) < StillBelow * 20)
            (_press, _speed) = (0, 0);
        _cushion.Transform.LocalScale = new Vector3(1 + _press * Widens, 1 - _press, 1);
        _seats.At(0, -_press * SeatsFollow);
    }

    /// <summary>The rock goes under: its foot stays in the water, its head comes down.</summary>
    public Sequence PlayStepFall()
    {
        var fall = Sequence.On(Object)
            .Insert(0, Object.MoveLocalYTo(Anchors[_step].Y + _config.StepFallHidePosition, _config.StepFallDuration).With(Ease.InQuad));
        if (_stone is { } stone)
            fall.Insert(0, Tween.Number(0, -_config.StepFallHidePosition / ScaleOf(_step), _config.StepFallDuration, stone.Sink, stone).With(Ease.InQuad));

        foreach (var renderer in _rock.GetAllBelow<Renderer>())
            fall.Insert(_config.StepFallDuration / 2, renderer.FadeTo(0, _config.StepFadeDuration));
        return fall.AppendCall(() => _rock.SetActive(false));
    }

    private void BuildRock()
    {
        const float TopAboveCushion = 0.38f, CushionFoot = -0.71f, CushionMiddle = 0.59f, PlateY = -0.66f, PlateBelowTop = -0.92f;
        float scale = ScaleOf(_step), height = (Anchors[_step].Y - WaterOf(_step)) / scale + TopAboveCushion;
        _stone = new CanyonRoadStone(height);
        var scaled = new GameObject("Scaled").Scaled(scale).Add(_stone.Object.At(0, TopAboveCushion));
        if (_step == Last)
            scaled.Add(Gate());
        else
            scaled.Add(_cushion = new GameObject("Cushion").At(0, CushionFoot)
                .Add(Picture($"events/race/cushion-{Cushions[_step % Cushions.Length]}").Object.At(0, CushionMiddle)));
        _rock.Add(scaled, Plate(_step).At(0, _step == Last ? PlateBelowTop : PlateY));
    }

    private static GameObject Gate() => new GameObject("Top").Add(
        Picture("events/race/gate", 2.7f).Object.At(0, 1.36f), Icon("chests/chest-4", 1.2f).Object.At(0, 0.38f));

    private static GameObject Plate(int step)
    {
        const float Size = 0.5f;
        return new GameObject("Number").Scaled(Size).With(Sliced("ui/plate", 1.75f, 1.3f)
            .With(Text(step.ToString(CultureInfo.InvariantCulture), TextLook.Title with { Size = 0.84f }), 0, 0.06f));
    }

    private void Tell(string text) => _toolbarButton?.SetToolbarModel(text, null);
}
