using System.Numerics;
using Engine.Animation;
using Modules.Contexts.GamePlay.Motion;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Smoke that goes round the corner with the car's tail.</summary>
public sealed partial class CarSkidMarkLineService
{
    private const float SmokeRadius = 1.25f, SmokeSeconds = 0.08f, SmokeReleaseSeconds = 1.5f;

    /// <param name="position">Where the turn begins.</param>
    /// <param name="direction">The way before the turn and the way after it.</param>
    public void PlaySmokeParticle(Vector3 position, SkidMarkSumDirection direction)
    {
        NLogger.Log($"smoke direction: {direction}");
        float start = GetStartAngleForDirection(direction), turn = GetAngleIncrementForDirection(direction);
        if (turn == 0 || ContextsContainer.Get<IParticleService>().GetAvailableParticleType(ParticleType.CarSmoke, SmokeReleaseSeconds) is not { } smoke)
            return;
        var center = position - OnCircle(start);
        Move(0);
        smoke.Play();
        Tween.Number(0, 1, SmokeSeconds, Move, smoke);

        void Move(float part) => smoke.Transform.Position = center + OnCircle(start + turn * part);
    }

    /// <summary>Where on its circle the turn begins, in degrees from the right, counter-clockwise.</summary>
    private static float GetStartAngleForDirection(SkidMarkSumDirection direction) => direction switch
    {
        SkidMarkSumDirection.UpRight or SkidMarkSumDirection.DownRight => 180,
        SkidMarkSumDirection.RightDown or SkidMarkSumDirection.LeftDown => 90,
        SkidMarkSumDirection.RightUp or SkidMarkSumDirection.LeftUp => 270,
        _ => 0,
    };

    /// <summary>A quarter to the left or to the right; 0 where there is no turn.</summary>
    private static float GetAngleIncrementForDirection(SkidMarkSumDirection direction) => direction switch
    {
        SkidMarkSumDirection.UpLeft or SkidMarkSumDirection.LeftDown or SkidMarkSumDirection.DownRight or SkidMarkSumDirection.RightUp => 90,
        SkidMarkSumDirection.UpRight or SkidMarkSumDirection.RightDown or SkidMarkSumDirection.DownLeft or SkidMarkSumDirection.LeftUp => -90,
        _ => 0,
    };

    private static Vector3 OnCircle(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return SmokeRadius * new Vector3(cos, sin, 0);
    }
}
