using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.Application.Player;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Motion;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Tyre marks on the ground, where cars take a sharp corner. All of them are made once.</summary>
public sealed partial class CarSkidMarkLineService(CarSkidMarkLineConfig config) : Component, IInitializable
{
    private readonly List<SkidMarkLineRendererView> _lineRendererViews = [];
    private readonly Random _random = new(1);
    private IPlayerService _playerService = null!;

    public void Initialize()
    {
        _playerService = ContextsContainer.Get<IPlayerService>();
        foreach (var type in config.SkidTypes)
            for (int i = 0; i < config.PoolSizeForOneTypeSkid; i++)
            {
                var view = SkidMarkLineRendererView.New(type, config);
                Object.Add(view.Object);
                _lineRendererViews.Add(view);
            }
    }

    public void PlaySkidMarkLine(Vector3 position, SkidMarkSumDirection direction, float velocity, Quaternion rotation)
    {
        if (_playerService.GetLevel() < FirstLevels.FirstFromHome)
            return; // the lesson keeps the ground clean
        var length = config.UseLongLines && velocity > config.VelocityMidPoint ? SkidMarkLengthType.Long : SkidMarkLengthType.Short;
        if (GetSkidLineForDirectionAndSpeed(direction, length) is not { } view)
            return;
        view.Transform.Position = position with { X = position.X + Offset(config.RandomOffsetX), Y = position.Y + Offset(config.RandomOffsetY) };
        view.Transform.Rotation = rotation == default ? Quaternion.Identity : rotation;
        view.Play();
    }

    public SkidMarkLineRendererView? GetSkidLineForDirectionAndSpeed(SkidMarkSumDirection direction, SkidMarkLengthType lengthType)
    {
        foreach (var view in _lineRendererViews)
            if (view.Direction == direction && view.LengthType == lengthType && !view.Object.IsActive)
                return view;
        return null;
    }

    public void DisableAllSkids()
    {
        foreach (var view in _lineRendererViews)
            view.Hide();
    }

    private float Offset(float range) => (_random.NextSingle() * 2 - 1) * range;
}

/// <summary>The ground as driving cars know it.</summary>
public sealed class CarSurroundings(BoardPositionInfoProvider positions, CarSkidMarkLineService skidMarks, IParticleService particles) : ICarSurroundings
{
    public bool IsPositionInElevatorArea(Vector3 worldPosition) => positions.IsPositionInElevatorArea(worldPosition);

    public void PlaySkidMarkLine(Vector3 position, SkidMarkSumDirection direction, float velocity, Quaternion rotation)
    {
        skidMarks.PlaySkidMarkLine(position, direction, velocity, rotation);
        particles.PlayAvailableParticleTypeAt(ParticleType.CarSmoke, position);
    }
}
