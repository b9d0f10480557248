using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Flies every shuffled car to its new cell, all in one swing.</summary>
public sealed class ShuffleWhirlpoolAnimationHandler(ShuffleAnimationConfig config, BoosterSigns signs) : IFrameUpdate
{
    private const float ShadowFadeSeconds = 0.15f;

    private readonly List<Vector3> _originalPositions = [];
    private readonly List<Vector3> _targetPositions = [];
    private IReadOnlyList<ShuffleAnimationItemModel> _models = [];
    private Action? _onCompleteAction;
    private float _elapsedTime;
    private GameObject? _signs;

    public bool IsShuffling { get; private set; }

    public void StartShuffleAnimation(IReadOnlyList<ShuffleAnimationItemModel> models, Action onComplete)
    {
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorShuffle);
        SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.Shuffle);
        (_models, _onCompleteAction, _elapsedTime) = (models, onComplete, 0);
        _originalPositions.Clear();
        _targetPositions.Clear();
        foreach (var model in models)
        {
            _originalPositions.Add(model.BoardItem.BoardItemView!.Transform.Position);
            _targetPositions.Add(model.To.WorldPosition);
            var visual = model.BoardItem.GetComponent<IBoardItemVisual>();
            visual?.ShadowFade(config.ShadowAlpha, ShadowFadeSeconds);
            visual?.Hush();
        }

        if (models.Count > 0)
            _signs = signs.ShowShuffle(Middle(), config.InOutBackDuration);
        IsShuffling = true;
    }

    /// <summary>The board ends: the cars stay where they are, and nobody is told.</summary>
    public void Stop()
    {
        if (_signs is not null)
            BoosterSigns.End(_signs);
        _signs = null;
        IsShuffling = false;
        _onCompleteAction = null;
        _models = [];
    }

    public void FrameUpdate(float elapsedSeconds)
    {
        if (!IsShuffling)
            return;
        _elapsedTime += elapsedSeconds;
        float t = MathF.Min(1, _elapsedTime / config.InOutBackDuration);
        float progress = config.ProgressAt(t), height = config.HeightCurve.At(t);
        for (int i = 0; i < _models.Count; i++)
            _models[i].BoardItem.BoardItemView!.Transform.Position = t == 1
                ? _targetPositions[i]
                : Vector3.Lerp(_originalPositions[i], _targetPositions[i], progress) with { Z = -height * config.HeightOf(_models[i].From.BoardPosition) };
        if (t == 1)
            Land();
    }

    private void Land()
    {
        for (int i = 0; i < _models.Count; i++)
        {
            var car = _models[i].BoardItem;
            car.GetComponent<IBoardItemVisual>()?.ShadowFade(1, ShadowFadeSeconds);
            var way = _targetPositions[i] - _originalPositions[i];
            if (car.BoardItemView is BasicCarBoardItemView view && way.Length() is > 0.00001f and var length)
                view.BodyTransform.Object
                    .PunchRotation(new Vector3(way.Y, 0, -way.X) / length * config.SitTweenStrength, config.SitTweenDuration, config.Vibrato, config.Elasticity)
                    .With(Ease.InOutSine);
        }

        var onComplete = _onCompleteAction;
        Stop();
        onComplete?.Invoke();
    }

    private Vector3 Middle() => _targetPositions.Aggregate(Vector3.Zero, static (sum, place) => sum + place) / _targetPositions.Count;
}
