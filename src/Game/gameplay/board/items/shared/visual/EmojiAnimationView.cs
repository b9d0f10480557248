using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>
/// A car's face and its life on the spot: awake it breathes and blinks; it naps, wakes with a hop and peeps when somebody knocks. All
/// of it is worked out here frame by frame, so that no tween needs to be kept alive for it.
/// </summary>
/// <param name="seed">Cars with different ones don't breathe in step.</param>
public sealed class EmojiAnimationView(int seed) : Component, ILifeHook
{
    private const float BreathLength = 1.6f, Breath = 0.02f;
    private const int BreathSteps = 3;
    private const int MostSnoozes = 5;
    private const float BlinkLength = 0.11f, PeepLength = 0.55f, HopLength = 0.24f;

    /// <summary>Seen from above, this lift looks like a hop of 0.06 cells.</summary>
    private const float WakeHeight = 0.22f;

    /// <summary>Beside its roof. A snore drifts less far than <see cref="SnoreReach"/>, and others begin farther away.</summary>
    private static readonly Vector3 SnorePlace = new(0.32f, 0.4f, -0.5f);
    private const float SnoreReach = 0.5f;

    private readonly Random _random = new(seed);
    private Vector3 _place;
    private float _time;
    private float _untilAwake;
    private float _untilNext;
    private float _blink;
    private float _peep;
    private float _hop;
    private float _hopHeight;
    private bool _isAwake;

    public required MeshRenderer Face { get; init; }

    /// <summary>Without moods it has no face.</summary>
    public bool HasMoods { get; init; } = true;

    /// <summary>Shared by all cars: what rises from those that nap.</summary>
    public ParticleEmitter? Snoozes { get; init; }

    public bool IsAwake => _isAwake || _untilAwake > 0;

    /// <summary>Opens its eyes with a hop. A car that is awake goes on as it was.</summary>
    public void EmojiCollectible(float delay = 0)
    {
        if (IsAwake)
            return;
        _untilAwake = delay;
        if (delay <= 0)
            WakeUp();
    }

    public void EmojiNonCollectible()
    {
        _isAwake = false;
        (_untilAwake, _blink, _peep, _hop) = (0, 0, 0, 0);
        _time = _random.NextSingle() * BreathLength;
        _untilNext = 0.4f + 9 * _random.NextSingle();
        Transform.LocalPosition = Vector3.Zero;
        Transform.LocalScale = Vector3.One;
        Show();
    }

    /// <summary>There is no time for a hop: the car starts.</summary>
    public void WakeAtOnce()
    {
        _hop = 0;
        Transform.LocalPosition = Vector3.Zero;
        if (_isAwake)
            return;
        WakeUp();
        _hop = 0;
    }

    /// <summary>All cars are lifted: nothing may go on snoring where they were.</summary>
    public void Hush() => Snoozes?.StopAndClear();

    public void CloseEyes(float seconds) => _blink = seconds;

    /// <summary>Somebody tapped a car that can't leave.</summary>
    public void Peep() => (_peep, _untilNext) = (PeepLength, Math.Max(_untilNext, 2));

    public void Hop(float height, float delay = 0) => (_hopHeight, _hop) = (height, HopLength + delay);

    /// <summary>Only the end of a board takes a car that still naps; no snoring hangs over the next one.</summary>
    public void Leave()
    {
        if (!IsAwake)
            Snoozes?.StopAndClear();
    }

    /// <summary>Hides the car's face with all that carries it.</summary>
    public void DisableEmoji() => Object.SetActive(false);

    public void OnFrame(float seconds)
    {
        _time += seconds;
        _untilNext -= seconds;
        _blink -= seconds;
        _peep -= seconds;
        if (_untilAwake > 0 && (_untilAwake -= seconds) <= 0)
            WakeUp();
        if (_untilNext <= 0)
            DoSomething();
        if (_isAwake)
            Breathe(); // sleepers lie quite still: dozens of them cost nothing then
        Lift(seconds);
        Show();
    }

    private void WakeUp()
    {
        (_isAwake, _untilAwake, _peep) = (true, 0, 0);
        if (Snoozes is { Count: > 0 })
            Snoozes.ClearAround(Transform.Position + SnorePlace, SnoreReach);
        Hop(WakeHeight);
        _untilNext = 1 + 4 * _random.NextSingle();
        Show();
    }

    private void DoSomething()
    {
        if (_isAwake)
        {
            _blink = BlinkLength;
            _untilNext = 3 + 3 * _random.NextSingle();
            return;
        }

        var before = _place;
        _place = Transform.Position;
        if (_place != before)
            return; // a snore would stay behind a car that moves, so it waits until the car stands

        _untilNext = 7 + 6 * _random.NextSingle();
        if (Snoozes is not { Count: < MostSnoozes })
            return;
        Snoozes.Transform.Position = _place + SnorePlace;
        Snoozes.Emit(1);
    }

    /// <summary>In steps that are smaller than a pixel: nobody sees them, and most pictures need no new drawing of the car.</summary>
    private void Breathe()
    {
        float breath = Breath / 2 * MathF.Round(BreathSteps * MathF.Sin(_time * MathF.Tau / BreathLength)) / BreathSteps;
        Transform.LocalScale = new Vector3(1 + breath, 1 - breath * 0.5f, 1 + 3 * breath);
    }

    private void Lift(float seconds)
    {
        if (_hop <= 0)
            return;
        _hop = Math.Max(0, _hop - seconds);
        float t = Math.Min(1, _hop / HopLength);
        Transform.LocalPosition = new Vector3(0, 0, -4 * _hopHeight * t * (1 - t));
    }

    private void Show() => Face.Mesh = CarMeshes.Of(this switch
    {
        { HasMoods: false } => CarFace.None,
        { _isAwake: true } => _blink > 0 ? CarFace.Blinking : CarFace.Awake,
        _ => _peep > 0 ? CarFace.Peeping : CarFace.Asleep,
    });
}
