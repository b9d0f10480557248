using System.Globalization;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.CanyonRoad;

/// <summary>What stands below the rocks: how far the player is, how many are there with him, a sentence, and the button that goes on.</summary>
public sealed class CanyonRoadFoot : Component
{
    private const float CountersY = -7.1f, SignY = -8.3f, ButtonY = -8.2f, RoomForButton = 1.7f;
    private const int Steps = CanyonRoadService.TopStep, Players = 100;

    private readonly CanyonRoadAnimationConfig _config = CanyonRoadAnimationConfig.Default;
    private readonly GameObject _above = new("Above");
    private readonly GameObject _counters = new("Counters");
    private readonly CounterView _stepCount = Amount("icons/canyon-steps", $"0/{Steps}", 0.8f, 2.9f);
    private readonly CounterView _userCount = Amount("events/race/people", $"0/{Players}", 0.8f, 3.3f);
    private readonly Label _info = OnSign("");

    public static TextStyle SignStyle { get; } = TextLook.Plain(0x5E1F35);

    public CanyonRoadFoot()
    {
        _counters.Add(_stepCount.Object.At(-2.1f, CountersY), _userCount.Object.At(2.1f, CountersY));
        new GameObject("Foot").With(new LowerEdgeKeeper()).With(this).Add(
            _above.Add(_counters, Sliced("events/race/sign", 9.6f, 1.2f).With(_info, 0, 0.05f).Object.At(0, SignY)));
    }

    public string Info
    {
        set => _info.Text = value;
    }

    /// <summary>Nobody counts who has fallen.</summary>
    public bool HasCounters
    {
        set => _counters.SetActive(value);
    }

    /// <summary>The driftwood sign bears one line.</summary>
    private static Label OnSign(string text) => Text(text, new TextLook(0.5f, SignStyle), 8.7f);

    public void Show(int step, int users) => (_stepCount.Text, _userCount.Text) = (StepText(step), UserText(users));

    /// <summary>Counts up to this rock.</summary>
    public Sequence StepCountTextSequence(int step) =>
        Count(_stepCount, step - 1, step, _config.StepCountTextChangeDuration, StepText);

    /// <summary>Counts down to those who are left.</summary>
    public Sequence UserCountTextSequence(int from, int to) =>
        Count(_userCount, from, to, _config.UserCountTextChangeDuration, UserText);

    /// <summary>The others make room for it.</summary>
    public void ShowButton(string label, Action pressed)
    {
        _above.At(0, RoomForButton);
        Object.Add(MainButton(label, pressed).Object.At(0, ButtonY));
    }

    private static string StepText(int step) => string.Create(CultureInfo.InvariantCulture, $"{step}/{Steps}");

    private static string UserText(int users) => string.Create(CultureInfo.InvariantCulture, $"{users}/{Players}");

    private Sequence Count(CounterView counter, int from, int to, float seconds, Func<int, string> textOf)
    {
        var text = counter.Label.Object;
        return Sequence.On(text)
            .Append(text.ScaleTo(_config.UserCountScaleInTarget, _config.UserCountScaleInDuration).With(Ease.OutQuad))
            .AppendCall(() => counter.Label.Renderer.Style = Lit)
            .Append(Tween.Number(from, to, seconds, now => counter.Text = textOf((int)MathF.Round(now)), text))
            .AppendCall(() => Object.Add(Scatter(1.6f).At(counter.Transform.LocalPosition.X, CountersY + _above.Transform.LocalPosition.Y)))
            .Append(text.ScaleTo(1, _config.UserCountScaleOutDuration).With(Ease.OutBack))
            .AppendCall(() => counter.Label.Renderer.Style = TextLook.Counter.Style);
    }

    private static readonly TextStyle Lit = TextLook.Plain(0xFFE36A);
}
